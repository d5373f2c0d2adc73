/*
 * Shows a follow button whose look and text come from isFollowing, which the parent owns. A press
 * calls toggleFollow only if mayMarkPosts agrees. While something is being sent under this user's
 * followKey, the button rests and its text says so, whatever isFollowing is.
 */
import { useIsSending } from '#/core/requests/optimistic'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { useTexts } from '#/core/language/texts'
import { toggleFollow, followKey } from '#/data/users/followMarks'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import styles from './FollowButton.module.css'

interface Props {
  userId: string
  isFollowing: boolean
}

export function FollowButton({ userId, isFollowing }: Props) {
  const t = useTexts('personal.home')
  const isSaving = useIsSending(followKey(userId))
  return (
    <SteadyButton
      className={`${styles.button} ${isFollowing ? styles.on : ''}`}
      resting={isSaving}
      onClick={() => void (mayMarkPosts() && toggleFollow(userId, isFollowing))}
    >
      {isSaving ? t('followSubmitting') : isFollowing ? t('unfollow') : t('follow')}
    </SteadyButton>
  )
}
