import { SteadyButton } from '#/ui/controls/SteadyButton'
import styles from './FollowButton.module.css'

interface Props {
  isFollowing: boolean
  labels: { follow: string; following: string }
  /** Whom it is about, for those who only hear the button. */
  name: string
  isPending?: boolean
  onClick: () => void
}

export function FollowButton({ isFollowing, labels, name, isPending = false, onClick }: Props) {
  const text = isFollowing ? labels.following : labels.follow
  return (
    <SteadyButton
      className={`${styles.button} ${isFollowing ? styles.following : ''}`}
      aria-label={`${text} ${name}`}
      resting={isPending}
      onClick={onClick}
    >
      {text}
    </SteadyButton>
  )
}
