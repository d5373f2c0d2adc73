import { useCallback } from 'react'
import { optimistic } from '#/core/requests/optimistic'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { useTexts } from '#/core/language/texts'
import { followUser, unfollowUser } from '#/data/creators/followApi'
import { postAuthor } from '#/data/posts/postAuthor'
import type { CommunityPost } from '#/data/posts/postTypes'
import { showFailure } from '#/ui/feedback'
import { useOptimisticPostLike, type SetPosts } from './useOptimisticPostLike'

/** What people do to the posts of a list. The same functions as long as `setPosts` is the same. */
export function usePostActions(setPosts: SetPosts) {
  const t = useTexts('community.discovery.feed')

  /** Shown on every post of that person once the server has agreed. */
  const toggleFollow = useCallback(
    async (post: CommunityPost) => {
      if (!mayMarkPosts()) return
      const { id } = postAuthor(post)
      const isFollowing = !post.author?.isFollowing
      const answer = await optimistic({
        key: `follow:${id}`,
        apply: () => {},
        send: () => (isFollowing ? followUser(id) : unfollowUser(id)),
        undo: () => {},
      })
      if (!answer.success) {
        return showFailure(answer, t(isFollowing ? 'followFailed' : 'unfollowFailed'))
      }
      setPosts((posts) =>
        posts.map((item) =>
          postAuthor(item).id === id ? { ...item, author: { ...item.author, isFollowing } } : item,
        ),
      )
    },
    [setPosts, t],
  )
  return { toggleLike: useOptimisticPostLike(setPosts), toggleFollow }
}

export type PostActions = ReturnType<typeof usePostActions>
