import { userIdOf } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { postAuthor } from './postAuthor'
import type { CommunityPost } from './postTypes'

interface Author {
  id: string
  name: string
  avatar: string
}

/** The author of something old as they are called and look by now, which is known of oneself alone. */
export function useLatestAuthor<A extends Author | undefined>(author: A): A {
  const me = useUserStore((session) =>
    author?.id && userIdOf(session) === author.id ? session.user : null,
  )
  if (!me || !author) return author
  const { name, avatar } = postAuthor({ author: me })
  return { ...author, name: name || author.name, avatar: avatar || author.avatar }
}

/** `postAuthor` for what is drawn: one's own posts follow a new name and picture, however old the list. */
export const usePostAuthor = (post: CommunityPost) => useLatestAuthor(postAuthor(post))
