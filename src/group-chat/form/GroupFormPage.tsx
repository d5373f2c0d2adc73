import type { ReactNode } from 'react'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { KvButton } from '#/ui/controls/KvButton'
import type { useGroupForm } from './useGroupForm'
import styles from './GroupFormPage.module.css'

interface Props {
  locale: string
  title: string
  /** What sends the form with this id. */
  action: string
  formId: string
  form: ReturnType<typeof useGroupForm>
  onBack: () => void
  children: ReactNode
}

/** A group's form as a page of its own, over the one it was opened from. */
export function GroupFormPage({ locale, title, action, formId, form, onBack, children }: Props) {
  return (
    <div className={styles.page}>
      <MobilePageHeader
        locale={locale}
        title={title}
        isLayer
        onBack={onBack}
        className={styles.header}
        rightArea={
          <KvButton
            look="primary"
            type="submit"
            form={formId}
            small
            busy={form.isSending}
            disabled={form.isUploading}
          >
            {action}
          </KvButton>
        }
      />
      <div className={`${styles.scroller} overflow-y-auto`}>{children}</div>
    </div>
  )
}
