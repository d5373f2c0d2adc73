/*
 * Runs the like hook on a list of one post that lives in React state, with `answer` standing in
 * for the backend and mocks for the toasts. A tap goes through the hook to the list's `setPosts`,
 * and each test reads back the heart and the count that would be drawn. The user store and the
 * engagement store are shared by all the tests, so the sign-in is renewed before each one.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { useCallback, useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import {
  syncPostEngagementPatch,
  usePostEngagementStore,
} from '#/data/engagement/usePostEngagementStore'
import type { SetPosts } from '#/data/posts/postMarks'
import type { CommunityPost } from '#/data/posts/postTypes'
import { answer, json, refusal } from '#/test/answer'
import { setAppMessage } from '#/ui/feedback'
import { useOptimisticPostLike } from './useOptimisticPostLike'

const toasts = { success: vi.fn(), error: vi.fn(), info: vi.fn(), warning: vi.fn() }
beforeEach(() => {
  vi.clearAllMocks()
  setAppMessage(toasts)
  useUserStore.getState().setAuth({ id: 1 }, 'token')
})

/** A list of one post. */
function draw(post: CommunityPost) {
  const { result } = renderHook(() => {
    const [posts, setPosts] = useState([post])
    // `useCallback` keeps the setter the same at every drawing, as the hook expects of a list.
    const toggle = useOptimisticPostLike(useCallback<SetPosts>((change) => setPosts(change), []))
    return { post: posts[0]!, like: () => toggle(posts[0]!) }
  })
  return {
    // `void` drops the promise, so `act` ends before the server has answered and `shown` can see
    // the early state.
    like: () => act(() => void result.current.like()),
    shown: () => [Boolean(result.current.post.isLiked), result.current.post.likesCount],
  }
}

test('a like shows at once and is kept; a second tap meanwhile does nothing', async () => {
  const backend = answer({ 'POST /posts/5/like': null })
  const { like, shown } = draw({ id: 5, likesCount: 4 })
  like()
  expect(shown()).toEqual([true, 5])
  like()
  // Lets the pending answer arrive: the count must still be 5 afterwards, neither taken back nor
  // raised to 6 by the second tap.
  await act(async () => {})
  expect(shown()).toEqual([true, 5])
  expect(backend).toHaveBeenCalledOnce()
})

test.each([
  ['Too fast', 'Too fast'],
  ['', 'Could not update like'],
])('a refusal in the words "%s" takes it back and says "%s"', async (words, told) => {
  answer({ 'POST /posts/5/unlike': () => json(refusal(409, words), 409) })
  const { like, shown } = draw({ id: 5, isLiked: true, likesCount: 1 })
  like()
  expect(shown()).toEqual([false, 0])
  await waitFor(() => expect(shown()).toEqual([true, 1]))
  // A refusal without words falls back to the hook's own text.
  expect(toasts.error.mock.calls).toEqual([[told]])
})

test('who takes a like back in a list does not find it again in the viewer', async () => {
  answer({ 'POST /posts/5/unlike': null })
  const shared = () => usePostEngagementStore.getState().patches['5']
  // A patch that exists already makes the hook pass `isShared` as true, so the toggle has to
  // update it too: 5 likes become 4.
  syncPostEngagementPatch('5', { isLiked: true, likesCount: 5 })
  const { like } = draw({ id: 5, isLiked: true, likesCount: 5 })
  like()
  await act(async () => {})
  expect(shared()).toEqual({ isLiked: false, likesCount: 4 })
})

test('a guest is asked to sign in, and nothing changes', () => {
  useUserStore.getState().clearAuth()
  const { like, shown } = draw({ id: 5, likesCount: 4 })
  like()
  expect(useUIStore.getState().isLoginModalOpen).toBe(true)
  expect(shown()).toEqual([false, 4])
})
