import { expect, test } from 'vitest'
import { currentUserId, sameUser } from './currentUser'
import { useUserStore } from './useUserStore'

const { setAuth, clearAuth } = useUserStore.getState()

test.each([
  ['has a new session', () => setAuth({ id: '7' }, 'new'), true],
  ['has signed out', clearAuth, false],
  ['has made way for another', () => setAuth({ id: 8 }, 'other'), false],
  ['only has a sign-in under way', () => useUserStore.setState({ isAuthenticated: false }), false],
])('someone who %s meanwhile', (_, happens, expected) => {
  setAuth({ id: 7 }, 'old')
  const isSameUser = sameUser()
  happens()
  expect(isSameUser()).toBe(expected)
})

test('a guest stays the same until somebody signs in', () => {
  clearAuth()
  const isSameUser = sameUser()
  expect([currentUserId(), isSameUser()]).toEqual(['', true])
  setAuth({ id: 7 }, 'token')
  expect([currentUserId(), isSameUser()]).toEqual(['7', false])
})
