import { useMemo } from 'react'
import { idOf } from '#/core/normalizeIdText'
import { optimistic } from '#/core/optimistic'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { useTexts } from '#/core/texts'
import { followUser, unfollowUser } from '#/data/creators/followApi'
import { toggleMark } from '#/data/engagement/toggleMark'
import { likePost, unlikePost } from '#/data/posts/postApi'
import { postAuthor } from '#/data/posts/postAuthor'
import type { CommunityPost } from '#/data/posts/postTypes'
import { showFailure } from '#/ui/feedback'

type SetPosts = (change: (posts: CommunityPost[]) => CommunityPost[]) => void

/**
 * What people do to the posts of a list. It is written into the list's own records, so that it is
 * still there when the list is shown again. The same functions as long as `setPosts` is the same.
 */
export function usePostActions(setPosts: SetPosts) {
  const t = useTexts('community.discovery.feed')
  return useMemo(
    () => ({
      /** Shown at once, taken back when the server refuses. */
      async toggleLike(post: CommunityPost) {
        if (!mayMarkPosts()) return
        const id = idOf(post)
        if (!id) return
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
          send: (isOn) => (isOn ? likePost(id) : unlikePost(id)),
        })
        showFailure(answer, t('likeFailed'))
      },

      /** Shown on every post of that person once the server has agreed. */
      async toggleFollow(post: CommunityPost) {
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
            postAuthor(item).id === id
              ? { ...item, author: { ...item.author, isFollowing } }
              : item,
          ),
        )
      },
    }),
    [setPosts, t],
  )
}

export type PostActions = ReturnType<typeof usePostActions>
