import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { clientMeta, failure, type ApiResponse } from '#/core/http/apiResponse'
import { optimistic, useIsSending } from './optimistic'
import { useUserStore } from '#/core/session/useUserStore'

function change() {
  let settle: (answer: ApiResponse) => void = () => {}
  const parts = {
    key: 'like:1',
    apply: vi.fn(),
    undo: vi.fn(),
    send: vi.fn(() => new Promise<ApiResponse>((resolve) => (settle = resolve))),
  }
  return { ...parts, settle: (answer: ApiResponse) => settle(answer) }
}

test('a refused change is taken back, a second one waits for the first', async () => {
  const { result } = renderHook(() => useIsSending('like:1'))
  const like = change()
  const running = optimistic(like)
  expect(like.apply).toHaveBeenCalledOnce()
  expect((await act(() => optimistic(like))).error?.code).toBe(499)
  expect(result.current).toBe(true)
  expect(like.send).toHaveBeenCalledOnce()

  like.settle(failure(409, 'No'))
  expect((await act(() => running)).error?.message).toBe('No')
  expect(like.undo).toHaveBeenCalledOnce()
  expect(result.current).toBe(false)
})

test('an answer for another person changes nothing', async () => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  const like = change()
  const running = optimistic(like)
  useUserStore.getState().clearAuth()
  like.settle(failure(401, 'Expired'))
  expect((await running).error?.code).toBe(499)
  expect(like.undo).not.toHaveBeenCalled()
})

test('a change that went through stays', async () => {
  const like = change()
  const running = optimistic(like)
  like.settle({ success: true, data: null, meta: clientMeta() })
  expect((await running).success).toBe(true)
  expect(like.undo).not.toHaveBeenCalled()
})
