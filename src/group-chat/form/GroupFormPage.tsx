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
  /** Stands in a dialog, which has the title and the buttons. */
  embedded?: boolean
  children: ReactNode
}

/** A group's form as a page of its own, over the one it was opened from. */
export function GroupFormPage({ formId, form, embedded = false, children, ...props }: Props) {
  return (
    <div className={embedded ? undefined : styles.page}>
      {!embedded && (
        <MobilePageHeader
          locale={props.locale}
          title={props.title}
          isLayer
          onBack={props.onBack}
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
              {props.action}
            </KvButton>
          }
        />
      )}
      <div className={`${embedded ? styles.embedded : styles.scroller} overflow-y-auto`}>
        {children}
      </div>
    </div>
  )
}
