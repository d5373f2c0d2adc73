import styles from './MediaLoadFailedCard.module.css'

export function MediaLoadFailedCard({ title, prompt }: { title?: string; prompt?: string }) {
  return (
    <div className={styles.card}>
      <span className={styles.sign} aria-hidden>
        ⚠
      </span>
      <strong>{title}</strong>
      <p>{prompt}</p>
    </div>
  )
}
