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
export async function readPostMarks(id: string): Promise<(MarkChange | null)[]> {
  const answer = await getPostById(id)
  const post = answer.data
  if (!post) return isInDoubt(answer) ? [null] : []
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
    if (idOf(post) !== change.id) return post
    if (change.kind !== 'edit') return { ...post, ...patchOf(change) }
    const { content } = change
    return { ...post, content, caption: post.caption && content }
  }
  return postAuthor(post).id === change.id
    ? { ...post, author: { ...post.author, isFollowing: change.isOn } }
    : post
}

/**
 * Takes the posts out of a list that their author has deleted, or keeps from all others by now: a
 * list of one's own (`isOwn`) still has these.
 */
export function usePostDeletions<P extends { id?: RecordId }>(
  setPosts: SetPosts<P>,
  keptAt?: number,
  isOwn = false,
) {
  useMarkChanges((change) => {
    const isHidden = change.kind === 'edit' && !change.isPublic && !isOwn
    if (change.kind !== 'deletion' && !isHidden) return
    setPosts((posts) => posts.filter((post) => idOf(post) !== change.id))
  }, keptAt)
}

/** For a list whose figures stay as they were loaded: it hears only what authors do to their posts. */
export function usePostEdits<P extends CommunityPost>(setPosts: SetPosts<P>, keptAt?: number) {
  usePostDeletions(setPosts, keptAt)
  useMarkChanges((change) => {
    if (change.kind === 'edit') setPosts((posts) => posts.map((post) => withMark(post, change)))
  }, keptAt)
}

/**
 * Keeps the posts of a list as people last marked them and their authors, wherever that was done, with
 * their latest words and without those that `usePostDeletions` takes out.
 */
export function usePostMarks<P extends CommunityPost>(
  setPosts: SetPosts<P>,
  keptAt?: number,
  isOwn?: boolean,
) {
  usePostDeletions(setPosts, keptAt, isOwn)
  useMarkChanges(
    (change) => setPosts((posts) => posts.map((post) => withMark(post, change))),
    keptAt,
  )
}
