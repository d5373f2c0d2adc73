import { useTexts } from '#/core/language/texts'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import styles from './AiToolListCard.module.css'

interface Props {
  title: string
  cover: string
  /** "Try now" unless given. */
  actionLabel?: string
  onClick: () => void
}

/** A tool of the list: its picture, its name and the button that opens it, whose reach is the card. */
export function AiToolListCard({ title, cover, actionLabel, onClick }: Props) {
  const t = useTexts('creation.common')
  return (
    <article className={styles.card}>
      <LazyMedia src={cover} loadingHeight={0} maxImageRetries={1} className={styles.cover} />
      <div className={styles.words}>
        <button type="button" className={styles.action} onClick={onClick}>
          {actionLabel ?? t('tryNow')}
        </button>
        <h3 className={styles.title}>{title}</h3>
      </div>
    </article>
  )
}
