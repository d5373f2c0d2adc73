import { userIdOf } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { postAuthor } from './postAuthor'
import type { CommunityPost } from './postTypes'

/** `postAuthor` for what is drawn: one's own posts follow a new name and picture, however old the list. */
export function usePostAuthor(post: CommunityPost) {
  const author = postAuthor(post)
  const me = useUserStore((session) =>
    author.id && userIdOf(session) === author.id ? session.user : null,
  )
  if (!me) return author
  const { name, avatar } = postAuthor({ author: me })
  return { ...author, name: name || author.name, avatar: avatar || author.avatar }
}
