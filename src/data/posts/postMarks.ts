import { isInDoubt } from '#/core/http/apiResponse'
import { idOf, type RecordId } from '#/core/normalizeIdText'
import { useMarkChanges, type Mark, type MarkChange } from '#/data/engagement/markChanges'
import { patchOf, toggleMark } from '#/data/engagement/toggleMark'
import { favoritePost, getPostById, likePost, unfavoritePost, unlikePost } from './postApi'
import { postAuthor } from './postAuthor'
import type { CommunityPost } from './postTypes'

export type SetPosts<P = CommunityPost> = (change: (posts: P[]) => P[]) => void

/** Whether a change is under way: `useIsSending(postLikeKey(id))`. */
export const postLikeKey = (id: string) => `like:${id}`
export const postFavoriteKey = (id: string) => `favorite:${id}`

/** `isShared` tells whether cards that read the shared patches follow it, too. */
export const togglePostLike = (id: string, now: Mark, isShared = true) =>
  toggleMark({
    kind: 'like',
    id,
    now,
    isShared,
    send: (isOn) => (isOn ? likePost : unlikePost)(id),
  })

export const togglePostFavorite = (id: string, now: Mark) =>
  toggleMark({
    kind: 'favorite',
    id,
    now,
    isShared: true,
    send: (isOn) => (isOn ? favoritePost : unfavoritePost)(id),
  })

/** For `useMarksAfterSignIn`. */
export async function readPostMarks(id: string): Promise<MarkChange[] | null> {
  const answer = await getPostById(id)
  const post = answer.data
  if (!post) return isInDoubt(answer) ? null : []
  const { isLiked, isFavorited, likesCount = 0, favoritesCount = 0 } = post
  const isFollowing = Boolean(post.author?.isFollowing)
  return [
    { kind: 'like', id, isOn: Boolean(isLiked), count: likesCount },
    { kind: 'favorite', id, isOn: Boolean(isFavorited), count: favoritesCount },
    { kind: 'follow', id: postAuthor(post).id, isOn: isFollowing },
  ]
}

/** The post as it is after a change; the very same one where that is about another. */
export function withMark<P extends CommunityPost>(post: P, change: MarkChange): P {
  if (change.kind !== 'follow') {
    return idOf(post) === change.id ? { ...post, ...patchOf(change) } : post
  }
  return postAuthor(post).id === change.id
    ? { ...post, author: { ...post.author, isFollowing: change.isOn } }
    : post
}

/** Takes the posts out of a list that their author has deleted; `usePostMarks` does so as well. */
export function usePostDeletions<P extends { id?: RecordId }>(
  setPosts: SetPosts<P>,
  keptAt?: number,
) {
  useMarkChanges(({ kind, id }) => {
    if (kind === 'deletion') setPosts((posts) => posts.filter((post) => idOf(post) !== id))
  }, keptAt)
}

/**
 * Keeps the posts of a list as people last marked them and their authors, wherever that was done, and
 * without those that they have deleted.
 */
export function usePostMarks<P extends CommunityPost>(setPosts: SetPosts<P>, keptAt?: number) {
  usePostDeletions(setPosts, keptAt)
  useMarkChanges(
    (change) => setPosts((posts) => posts.map((post) => withMark(post, change))),
    keptAt,
  )
}
