import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer } from '#/test/answer'
import { useAroundFeed } from './useAroundFeed'

test('a follow stays that was given while the people are read for who has signed in', async () => {
  vi.stubGlobal('matchMedia', () => ({
    matches: true,
    addEventListener: () => {},
    removeEventListener: () => {},
  }))
  useUserStore.getState().clearAuth()
  const answers: (() => void)[] = []
  let isFollowing = false
  answer({
    'GET /users/recommend': () => {
      const people = [{ id: 9, isFollowing }]
      return new Promise((resolve) => answers.push(() => resolve(people)))
    },
    'POST /followers': () => (isFollowing = true),
  })
  const { result } = renderHook(useAroundFeed)
  const asked = (count: number) => waitFor(() => expect(answers).toHaveLength(count))
  const tell = (count: number) => act(async () => answers[count - 1]!())
  const shown = () => result.current.users.list.map((user) => user.isFollowing)
  await asked(1)
  await tell(1)
  act(() => useUserStore.getState().setAuth({ id: 1 }, 'token'))
  await asked(2)
  await act(async () => result.current.toggleFollow('9', false))
  expect(shown()).toEqual([true])
  await tell(2)
  await asked(3)
  expect(shown()).toEqual([true])
  await tell(3)
  expect(shown()).toEqual([true])
})
