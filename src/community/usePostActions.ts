import { useCallback } from 'react'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { useTexts } from '#/core/language/texts'
import { postAuthor } from '#/data/posts/postAuthor'
import type { SetPosts } from '#/data/posts/postMarks'
import type { CommunityPost } from '#/data/posts/postTypes'
import { toggleFollow } from '#/data/users/followMarks'
import { showFailure } from '#/ui/feedback'
import { useOptimisticPostLike } from './useOptimisticPostLike'

/** What people do to the posts of a list. The same functions at every drawing. */
export function usePostActions(setPosts: SetPosts, keptAt?: number) {
  const t = useTexts('community.discovery.feed')

  /** Shown on every post of that person once the server has agreed. */
  const follow = useCallback(
    async (post: CommunityPost) => {
      if (!mayMarkPosts()) return
      const isFollowing = Boolean(post.author?.isFollowing)
      const answer = await toggleFollow(postAuthor(post).id, isFollowing, true)
      showFailure(answer, t(isFollowing ? 'unfollowFailed' : 'followFailed'))
    },
    [t],
  )
  return { toggleLike: useOptimisticPostLike(setPosts, keptAt), toggleFollow: follow }
}

export type PostActions = ReturnType<typeof usePostActions>
