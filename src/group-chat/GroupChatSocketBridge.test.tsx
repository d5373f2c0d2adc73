import { act, render } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { answer } from '#/test/answer'
import { FakeSocket } from '#/test/FakeSocket'
import GroupChatSocketBridge from './GroupChatSocketBridge'

test('whoever signs in again after a long sleep hears what they missed', async () => {
  vi.stubGlobal('WebSocket', FakeSocket)
  let unreadCount = 2
  answer({ 'GET /chat-groups': () => [{ id: 3, unreadCount }] })
  const store = useGroupChatStore.getState
  const signIn = (id: number, token: string) =>
    act(async () => {
      useUserStore.getState().setAuth({ id }, token)
      await vi.waitFor(() => expect(FakeSocket.all.at(-1)?.url).toContain(`token=${token}`))
      FakeSocket.all.at(-1)!.open()
    })
  render(<GroupChatSocketBridge />)
  await signIn(42, 'old')
  await vi.waitFor(() => expect(store().unreadCount).toBe(2))
  store().setDraft('3', 'Half a')

  unreadCount = 5
  await signIn(42, 'new')
  await vi.waitFor(() => expect(store().unreadCount).toBe(5))
  expect(store().listRefreshSeq).toBe(1)
  expect(store().rooms['3']?.draft).toBe('Half a')
  expect(FakeSocket.all.map(({ readyState }) => readyState)).toEqual([3, 1])

  act(() => useUserStore.getState().expireAuth())
  expect(store().unreadCount).toBe(0)
  await signIn(42, 'newer')
  expect(store().rooms['3']?.draft).toBe('Half a')

  await signIn(43, 'other')
  expect(store().rooms).toEqual({})
  act(() => useUserStore.getState().clearAuth())
  expect(FakeSocket.all.at(-1)!.readyState).toBe(3)
  vi.unstubAllGlobals()
})
