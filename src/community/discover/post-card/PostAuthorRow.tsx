import { useCurrentUserId } from '#/core/session/currentUser'
import type { CommunityPost } from '#/data/posts/postTypes'
import { usePostAuthor } from '#/data/posts/usePostAuthor'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import { UserAvatar } from '#/ui/people/UserAvatar'
import { FollowButton } from '../../FollowButton'
import type { PostActions } from '../../usePostActions'
import { formatPostDate } from './formatPostDate'
import type { CommunityPostCardLabels } from './usePostCardLabels'
import styles from './PostAuthorRow.module.css'

interface Props extends Pick<PostActions, 'toggleFollow'> {
  post: CommunityPost
  locale: string
  labels: CommunityPostCardLabels
}

/** Who made a post and when. It leads to that person's page, unless that is one's own. */
export function PostAuthorRow({ post, locale, labels, toggleFollow }: Props) {
  const author = usePostAuthor(post)
  const name = author.name.trim() || '—'
  const viewerId = useCurrentUserId()
  const isOther = Boolean(author.id) && author.id !== viewerId
  const openProfile = useOpenUserProfile()
  return (
    <div className={styles.row}>
      <button
        type="button"
        className={styles.author}
        disabled={!isOther}
        onClick={() => openProfile(author.id)}
      >
        <UserAvatar src={author.avatar} name={name} alt="" loading="lazy" className={styles.face} />
        <span className={styles.lines}>
          <bdi className={styles.name}>{name}</bdi>
          <span className={styles.date}>
            {labels.publishedAt} {formatPostDate(post.createdAt, locale)}
          </span>
        </span>
      </button>
      {isOther && (
        <FollowButton
          isFollowing={Boolean(post.author?.isFollowing)}
          labels={labels}
          name={name}
          onClick={() => void toggleFollow(post)}
        />
      )}
    </div>
  )
}
