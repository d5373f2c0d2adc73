/*
 * Tests that a press wired to useOpenUserProfile leads to the right address or leaves people where
 * they are, and what is remembered of the room they leave. Each press goes through openFrom, which
 * mounts a page with one button, clicks it and reads the router's address. The stores outlive a
 * single test, so beforeEach resets them. The table at the end checks the path builders alone,
 * without rendering.
 */
import { act, fireEvent, screen } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from '#/core/session/useUserStore'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { renderAt } from '#/test/renderAt'
import { peekGroupChatScrollHandoff, recordGroupChatPlace } from './handoff/groupChatScrollHandoff'
import { buildPublicUserPath, buildUserProfilePath } from './paths/profilePaths'
import { useOpenUserProfile } from './useOpenUserProfile'

function Person({ id }: { id: unknown }) {
  const openProfile = useOpenUserProfile()
  return <button onClick={() => openProfile(id)}>open</button>
}

async function openFrom(address: string, id: unknown) {
  const { router, unmount } = renderAt(address, <Person id={id} />)
  await act(async () => void fireEvent.click(screen.getByRole('button')))
  const { pathname, search } = router.state.location
  // Without this the next openFrom of the same test would find two buttons, and getByRole would
  // throw.
  unmount()
  return pathname + search
}

beforeEach(() => {
  useUserStore.getState().clearAuth()
  useUIStore.setState({ isLoginPromptDrawerOpen: false })
  useGroupChatStore.setState({ viewingGroupId: null })
})

test("a guest is asked to sign in; nobody opens their own public page or nobody's", async () => {
  expect(await openFrom('/en/community', 7)).toBe('/en/community')
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)

  useUserStore.getState().setAuth({ id: '42' }, 'token')
  // The number 42 is the reader's own id '42' once both are text; the other values name nobody.
  for (const id of [42, 0, -1, ' ', null]) {
    expect(await openFrom('/en/community', id)).toBe('/en/community')
  }
  expect(await openFrom('/jp/community', ' 7 ')).toBe('/jp/personal/user?profileEntry=1&uid=7')
})

test('the room that is left is remembered, and only that', async () => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  const place = { row: '5', passed: 0 }
  recordGroupChatPlace(place)
  const saved = () => peekGroupChatScrollHandoff('9')
  await openFrom('/en/notifications', 7)
  // The checks for null come before the press that saves, since a handoff saved earlier could
  // still be found by them.
  expect(saved()).toBeNull()
  useGroupChatStore.setState({ viewingGroupId: '9' })
  await openFrom('/en/community', 7)
  expect(saved()).toBeNull()
  await openFrom('/en/notifications', 7)
  expect(saved()).toMatchObject(place)
})

// The title of each case is the built path. An own id of ' 12 ' still matches 12, and a uid in the
// query gives way to the id that is passed: '1' becomes 9.
test.each([
  [buildUserProfilePath('en', 12, ' 12 '), '/en/personal?profileEntry=1'],
  [buildUserProfilePath('en', undefined, 12), '/en/personal?profileEntry=1'],
  [buildUserProfilePath('en', 12, null), '/en/personal/user?profileEntry=1&uid=12'],
  [buildPublicUserPath('en', 0), '/en/personal/user'],
  [buildPublicUserPath('en', 42, { subPath: '/following' }), '/en/personal/user/following?uid=42'],
  [
    buildPublicUserPath('en', 9, { query: { uid: '1', tab: 'a b' } }),
    '/en/personal/user?uid=9&tab=a+b',
  ],
])('%s', (path, expected) => expect(path).toBe(expected))
