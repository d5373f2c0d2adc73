import { useId } from 'react'
import { useTexts } from '#/core/language/texts'
import { PublishSectionTitle } from '#/publish/PublishSectionTitle'
import type { PublishForm } from '#/publish/publishForm'
import styles from './VisibilitySection.module.css'

type Visibility = PublishForm['visibility']

interface Props {
  value: Visibility
  onChange: (value: Visibility) => void
  /** Everybody must be able to see an entry to a competition. */
  isLocked: boolean
}

export function VisibilitySection({ value, onChange, isLocked }: Props) {
  const t = useTexts('publish')
  const titleId = useId()
  return (
    <section>
      <PublishSectionTitle id={titleId} title={t('visibilityTitle')} en="Visibility" />
      <div role="group" aria-labelledby={titleId} className={styles.bar}>
        {(['public', 'private'] as const).map((visibility) => (
          <button
            key={visibility}
            type="button"
            aria-pressed={visibility === value}
            disabled={isLocked}
            onClick={() => onChange(visibility)}
          >
            {t(visibility)}
          </button>
        ))}
      </div>
      {isLocked && <p className={styles.note}>{t('competitionVisibilityLocked')}</p>}
    </section>
  )
}
