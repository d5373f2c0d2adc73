import { useTexts } from '#/core/language/texts'
import { KvButton } from '#/ui/controls/KvButton'
import styles from './ProfileUnavailable.module.css'

interface Props {
  text: string
  onBack: () => void
  /** Left out where another try cannot help. */
  onRetry?: () => void
}

/** Stands in place of a person who is not there, or cannot be shown now. */
export function ProfileUnavailable({ text, onBack, onRetry }: Props) {
  const t = useTexts('personal.home')
  return (
    <div className={styles.page}>
      <section className={styles.card}>
        <h1>{t('publicProfileUnavailable')}</h1>
        <p>{text}</p>
        <div className={styles.buttons}>
          <KvButton onClick={onBack}>{t('back')}</KvButton>
          {onRetry && (
            <KvButton look="primary" onClick={onRetry}>
              {t('retry')}
            </KvButton>
          )}
        </div>
      </section>
    </div>
  )
}
