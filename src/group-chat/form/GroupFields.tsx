import { ChevronDown } from 'lucide-react'
import { useId, type ReactNode } from 'react'
import type { GroupChatLabels } from '../groupChatLabels'
import { DropdownMenu } from '#/ui/layers/DropdownMenu'
import { GroupAvatarField } from './GroupAvatarField'
import type { useGroupForm } from './useGroupForm'
import styles from './GroupFields.module.css'

const LONGEST_NAME = 40
const LONGEST_DESCRIPTION = 500

interface Props {
  form: ReturnType<typeof useGroupForm>
  labels: GroupChatLabels
  locale: string
  /** What there is to know before the name is changed. */
  nameHint?: string
  isNameLocked?: boolean
}

/** The cards of everything that a group's owner decides. */
export function GroupFields({ form, labels, locale, nameHint, isNameLocked = false }: Props) {
  const { fields, change, nameError } = form
  const descriptionId = useId()
  const modes = { automatic: labels.automaticReview, admin: labels.adminReview }
  const mode = modes[fields.reviewMode]
  return (
    <>
      <Card title={labels.groupInfo} error={nameError} hint={nameHint}>
        <div className={styles.info}>
          <GroupAvatarField form={form} labels={labels} locale={locale} />
          <input
            className={styles.name}
            value={fields.name}
            maxLength={LONGEST_NAME}
            placeholder={labels.namePlaceholder}
            aria-label={labels.namePlaceholder}
            aria-invalid={nameError !== ''}
            disabled={isNameLocked}
            onChange={({ target }) => change({ name: target.value })}
          />
        </div>
      </Card>
      <Card title={<label htmlFor={descriptionId}>{labels.descriptionTitle}</label>}>
        <textarea
          id={descriptionId}
          className={styles.description}
          value={fields.description}
          maxLength={LONGEST_DESCRIPTION}
          placeholder={labels.descriptionPlaceholder}
          onChange={({ target }) => change({ description: target.value })}
        />
      </Card>
      <Card title={labels.reviewTitle}>
        <DropdownMenu
          label={`${labels.reviewTitle}: ${mode}`}
          className={styles.mode}
          entries={(['automatic', 'admin'] as const).map((reviewMode) => ({
            key: reviewMode,
            label: modes[reviewMode],
            onSelect: () => change({ reviewMode }),
          }))}
        >
          {mode}
          <ChevronDown size={18} aria-hidden />
        </DropdownMenu>
      </Card>
    </>
  )
}

interface CardProps {
  title: ReactNode
  error?: string
  hint?: string
  children: ReactNode
}

function Card({ title, error, hint, children }: CardProps) {
  return (
    <section className={styles.card}>
      <header className={styles.header}>
        <h2 className={styles.title}>{title}</h2>
        {error && (
          <p role="alert" className={styles.error}>
            {error}
          </p>
        )}
      </header>
      {hint && <p className={styles.hint}>{hint}</p>}
      {children}
    </section>
  )
}
