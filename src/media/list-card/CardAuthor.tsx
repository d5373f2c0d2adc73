import { useCurrentUserId } from '#/core/session/currentUser'
import type { CommunityPost } from '#/data/posts/postTypes'
import { usePostAuthor } from '#/data/posts/usePostAuthor'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import { UserAvatar } from '#/ui/people/UserAvatar'
import { listMediaCardAuthorClassName } from './listCardStyles'
import styles from './CardAuthor.module.css'

interface Props {
  post: CommunityPost
  /** Leads nowhere, such as on the page of that very person. */
  isFixed?: boolean
}

/** Who made it. The picture leads to other people's pages; one's own is a part of the card. */
export function CardAuthor({ post, isFixed }: Props) {
  const { id, name, avatar } = usePostAuthor(post)
  const viewerId = useCurrentUserId()
  const openProfile = useOpenUserProfile()
  const opens = !isFixed && id && id !== viewerId
  const picture = (
    <UserAvatar
      src={avatar}
      name={name}
      alt={name || 'author avatar'}
      loading="lazy"
      className={styles.avatar}
    />
  )
  return (
    <>
      {opens ? (
        <button
          type="button"
          className={styles.link}
          onClick={(event) => {
            event.stopPropagation()
            openProfile(id)
          }}
        >
          {picture}
        </button>
      ) : (
        picture
      )}
      <span className={listMediaCardAuthorClassName('waterfall', styles.name)}>
        <bdi>{name || '-'}</bdi>
      </span>
    </>
  )
}
