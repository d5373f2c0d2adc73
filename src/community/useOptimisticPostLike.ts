import { useCallback } from 'react'
import { idOf } from '#/core/normalizeIdText'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { useTexts } from '#/core/language/texts'
import { usePostEngagementStore } from '#/data/engagement/usePostEngagementStore'
import { togglePostLike, usePostMarks, type SetPosts } from '#/data/posts/postMarks'
import type { CommunityPost } from '#/data/posts/postTypes'
import { showFailure } from '#/ui/feedback'

/**
 * Likes a post of a list, or takes the like back: shown at once, undone when the server refuses. It
 * is written into the list's own records, so that it is still there when the list is shown again.
 * The same function at every drawing. `keptAt`: when the list was left, if it is an earlier one.
 */
export function useOptimisticPostLike(setPosts: SetPosts, keptAt?: number) {
  const t = useTexts('community.discovery.feed')
  usePostMarks(setPosts, keptAt)
  return useCallback(
    async (post: CommunityPost) => {
      const id = idOf(post)
      if (!id || !mayMarkPosts()) return
      const now = { isOn: Boolean(post.isLiked), count: Number(post.likesCount) || 0 }
      // A viewer shows what was done in it before: that is over now.
      const isShared = usePostEngagementStore.getState().patches[id] !== undefined
      showFailure(await togglePostLike(id, now, isShared), t('likeFailed'))
    },
    [t],
  )
}
