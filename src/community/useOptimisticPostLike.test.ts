import { act, renderHook, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { answer, json, refusal } from '#/test/answer'
import { setAppMessage } from '#/ui/feedback'
import { useOptimisticPostLike } from './useOptimisticPostLike'

const toasts = { success: vi.fn(), error: vi.fn(), info: vi.fn(), warning: vi.fn() }
const [onRequireAuth, onAccepted] = [vi.fn(), vi.fn()]
beforeEach(() => {
  vi.clearAllMocks()
  setAppMessage(toasts)
})

const post = {
  ...{ postId: '5', initialLiked: false, initialCount: 4, isAuthenticated: true },
  ...{ onRequireAuth, onAccepted, likeFailedMessage: 'Could not update like' },
}
const draw = (changes = {}) =>
  renderHook((props) => useOptimisticPostLike(props), { initialProps: { ...post, ...changes } })
type Card = ReturnType<typeof draw>['result']
const shown = ({ current }: Card) => [current.liked, current.likesCount]

test('a like shows at once, is kept when accepted, and the list hears of it', async () => {
  const backend = answer({ 'POST /posts/5/like': null })
  const { result, rerender } = draw()
  const stopPropagation = vi.fn()
  act(() => void result.current.toggleLike({ stopPropagation } as never))
  expect([...shown(result), result.current.submitting]).toEqual([true, 5, true])
  await act(() => result.current.toggleLike({ stopPropagation } as never))
  await waitFor(() => expect(result.current.submitting).toBe(false))
  expect(backend).toHaveBeenCalledOnce()
  expect(stopPropagation).toHaveBeenCalledTimes(2)
  expect(onAccepted.mock.calls).toEqual([[{ isLiked: true, likesCount: 5 }]])

  rerender(post)
  expect(shown(result)).toEqual([true, 5])
  rerender({ ...post, initialCount: 9 })
  expect(shown(result)).toEqual([false, 9])
})

test.each([
  ['Too fast', 'Too fast'],
  ['', 'Could not update like'],
])('a refusal in the words "%s" takes it back and says "%s"', async (words, told) => {
  answer({ 'POST /posts/5/unlike': () => json(refusal(409, words), 409) })
  const { result } = draw({ initialLiked: true, initialCount: 1 })
  act(() => void result.current.toggleLike())
  expect(shown(result)).toEqual([false, 0])
  await waitFor(() => expect(shown(result)).toEqual([true, 1]))
  expect(toasts.error.mock.calls).toEqual([[told]])
  expect(onAccepted).not.toHaveBeenCalled()
})

test('a guest is asked to sign in, and nothing changes', async () => {
  const { result } = draw({ isAuthenticated: false })
  await act(() => result.current.toggleLike())
  expect(onRequireAuth).toHaveBeenCalledOnce()
  expect(shown(result)).toEqual([false, 4])
})
