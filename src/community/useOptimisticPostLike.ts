import { useCallback } from 'react'
import { idOf } from '#/core/normalizeIdText'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { useTexts } from '#/core/language/texts'
import { toggleMark } from '#/data/engagement/toggleMark'
import { usePostEngagementStore } from '#/data/engagement/usePostEngagementStore'
import { likePost, unlikePost } from '#/data/posts/postApi'
import type { CommunityPost } from '#/data/posts/postTypes'
import { showFailure } from '#/ui/feedback'

export type SetPosts = (change: (posts: CommunityPost[]) => CommunityPost[]) => void

/**
 * Likes a post of a list, or takes the like back: shown at once, undone when the server refuses. It
 * is written into the list's own records, so that it is still there when the list is shown again.
 * The same function as long as `setPosts` is the same.
 */
export function useOptimisticPostLike(setPosts: SetPosts) {
  const t = useTexts('community.discovery.feed')
  return useCallback(
    async (post: CommunityPost) => {
      const id = idOf(post)
      if (!id || !mayMarkPosts()) return
      const answer = await toggleMark({
        kind: 'like',
        id,
        now: { isOn: Boolean(post.isLiked), count: Number(post.likesCount) || 0 },
        show: ({ isOn, count }) =>
          setPosts((posts) =>
            posts.map((item) =>
              idOf(item) === id ? { ...item, isLiked: isOn, likesCount: count } : item,
            ),
          ),
        // A viewer shows what was done in it before: that is over now.
        sharedKey: usePostEngagementStore.getState().patches[id] && id,
        send: (isOn) => (isOn ? likePost(id) : unlikePost(id)),
      })
      showFailure(answer, t('likeFailed'))
    },
    [setPosts, t],
  )
}
