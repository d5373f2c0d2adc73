/*
 * Draws a title and a description in a `status` region, which screen readers can announce without
 * moving the focus.
 */
import styles from './GroupChatMembershipNotice.module.css'

interface Props {
  title: string
  description: string
}

/** Stands where the composer was. */
export function GroupChatMembershipNotice({ title, description }: Props) {
  return (
    <div className={styles.notice} role="status">
      <p className={styles.title}>{title}</p>
      <p className={styles.description}>{description}</p>
    </div>
  )
}
