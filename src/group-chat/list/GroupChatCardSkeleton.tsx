import styles from './GroupChatCard.module.css'

/** Keeps the place of a group that is on its way. */
export const GroupChatCardSkeleton = ({ mine = false }) => (
  <div
    className={`${styles.card} ${mine ? styles.mine : styles.recommended} ${styles.skeleton}`}
    aria-hidden
  >
    <span className={styles.disc} />
    <div className={styles.words}>
      <span className={styles.bar} />
      <span className={styles.bar} />
    </div>
    {!mine && <span className={styles.pill} />}
  </div>
)
