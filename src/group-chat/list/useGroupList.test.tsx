/*
 * Checks that the hook loads again after a failure once the session is confirmed, and only then.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { useGroupList } from './useGroupList'

test('groups refused while the session was in doubt come once it has proved good', async () => {
  const session = useUserStore.getState()
  session.setAuth({ id: 7 }, 'token')
  let isRefused = true
  // The promise for /users/me never settles, so no answer from there can decide about the session
  // before confirmAuth does.
  const backend = answer({
    'GET /chat-groups': () =>
      isRefused ? json(refusal(401, 'Unauthorized'), 401) : [{ id: 3, name: 'Lanterns' }],
    'GET /chat-groups/recommendations': [],
    'GET /users/me': () => new Promise(() => {}),
  })
  const { result } = renderHook(() => useGroupList({ isAuthenticated: true, unavailable: '' }))
  await waitFor(() => expect(result.current.error?.message).toBe('Unauthorized'))

  isRefused = false
  act(() => session.confirmAuth({ id: 7 }))
  await waitFor(() => expect(result.current.mine).toHaveLength(1))
  const asked = backend.mock.calls.length
  // The groups have come and the error is gone, so another confirmation must not cause a request.
  act(() => session.confirmAuth({ id: 7 }))
  expect(backend.mock.calls).toHaveLength(asked)
})
