import { useIsSending } from '#/core/requests/optimistic'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { useTexts } from '#/core/language/texts'
import { postAuthor } from '#/data/posts/postAuthor'
import type { CommunityPost } from '#/data/posts/postTypes'
import { toggleFollow, followKey } from '#/data/users/followMarks'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { UserAvatar } from '#/ui/people/UserAvatar'
import styles from './PostAuthorBar.module.css'

interface Props {
  /** Null until it has come. */
  post: CommunityPost | null
  /** Left out where no page of a person opens. */
  onOpenProfile?: (userId: string) => void
}

/** Who made the post, in the bar over it. */
export function PostAuthorBar({ post, onOpenProfile }: Props) {
  const t = useTexts('shortVideo')
  const isRestored = useAuthHydration()
  const ownId = useCurrentUserId()
  const { id, name, avatar } = postAuthor(post ?? {})
  const isOwn = id !== '' && id === ownId
  const isFollowing = Boolean(post?.author?.isFollowing)
  const isSending = useIsSending(followKey(id))

  return (
    <div className={styles.bar}>
      <button
        type="button"
        className={styles.author}
        disabled={!onOpenProfile || !id || isOwn}
        onClick={() => onOpenProfile?.(id)}
      >
        <UserAvatar src={avatar} name={name} alt="" className={styles.avatar} />
        <span className={styles.name}>{name || '—'}</span>
      </button>
      {isRestored && id && !isOwn && (
        <SteadyButton
          className={`${styles.follow} ${isFollowing ? styles.following : ''}`}
          resting={isSending}
          onClick={() => void (mayMarkPosts() && toggleFollow(id, isFollowing))}
        >
          {isFollowing ? t('following') || '已关注' : t('follow') || '关注'}
        </SteadyButton>
      )}
    </div>
  )
}
