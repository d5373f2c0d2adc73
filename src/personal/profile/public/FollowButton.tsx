import { useIsSending } from '#/core/requests/optimistic'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { useTexts } from '#/core/language/texts'
import { followUser, unfollowUser } from '#/data/creators/followApi'
import { toggleMark } from '#/data/engagement/toggleMark'
import styles from './FollowButton.module.css'

interface Props {
  userId: string
  isFollowing: boolean
  onChange: (isFollowing: boolean) => void
}

export function FollowButton({ userId, isFollowing, onChange }: Props) {
  const t = useTexts('personal.home')
  const isSaving = useIsSending(`follow:${userId}`)
  const toggle = () => {
    if (!mayMarkPosts()) return
    void toggleMark({
      kind: 'follow',
      id: userId,
      now: { isOn: isFollowing, count: 0 },
      show: ({ isOn }) => onChange(isOn),
      send: (isOn) => (isOn ? followUser : unfollowUser)(userId),
    })
  }
  return (
    <button
      type="button"
      className={`${styles.button} ${isFollowing ? styles.on : ''}`}
      disabled={isSaving}
      onClick={toggle}
    >
      {isSaving ? t('followSubmitting') : isFollowing ? t('unfollow') : t('follow')}
    </button>
  )
}
