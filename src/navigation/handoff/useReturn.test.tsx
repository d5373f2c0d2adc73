/*
 * Walks through a history of small screens and checks which visit each step finds. A screen takes
 * the number it was left with, or else the next free one, and shows "again" or "new" before it, so
 * one string tells both whether something was found and which. load() stands for a page load: it
 * imports the modules afresh, so that only session storage carries anything over from the page
 * before.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { createMemoryRouter, RouterProvider, useLocation } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import type * as Returns from './useReturn'
import type { useUserStore } from '#/core/session/useUserStore'

/**
 * Set by load(), since a static import would keep one module, and its memory, through all page
 * loads.
 */
let returns: typeof Returns
let session: typeof useUserStore
let visits = 0

/** Says which visit it is, and which one people have come back to. */
function Screen() {
  const { pathname } = useLocation()
  const left = returns.useReturn<{ visit: number }>(pathname)
  // The initial function runs once per mount, so the number stays the same when the screen is
  // drawn again.
  const [visit] = useState(() => left?.visit ?? ++visits)
  returns.useLeaving(pathname, () => ({ visit }))
  // As a profile does, whose person and posts are kept apart.
  returns.useLeaving(`posts of ${pathname}`, () => ({ visit }))
  return <p>{left ? `again ${visit}` : `new ${visit}`}</p>
}

/** Over a page that stays. */
function Layer() {
  // Closing takes the screen away without any step in the history.
  const [isOpen, setIsOpen] = useState(true)
  return (
    <>
      <button onClick={() => setIsOpen(!isOpen)} />
      {isOpen && <Screen />}
    </>
  )
}

/** A page load at the last of these entries of the tab's history. */
async function load(...paths: string[]) {
  vi.resetModules()
  returns = await import('./useReturn')
  session = (await import('#/core/session/useUserStore')).useUserStore
  // Each path's Screen has its own React key, so that a new one is mounted instead of the old one
  // keeping its number. The entries have fixed keys, so that the next load meets the same entries
  // again.
  const router = createMemoryRouter(
    [
      ...['/a', '/b', '/c'].map((path) => ({ path, element: <Screen key={path} /> })),
      { path: '/layer', element: <Layer /> },
    ],
    { initialEntries: paths.map((pathname) => ({ pathname, key: `entry ${pathname}` })) },
  )
  const { container } = render(<RouterProvider router={router} />)
  return {
    shown: () => container.textContent,
    async go(to: string | number) {
      // Both branches make the same call; the check lets TypeScript choose between the overloads
      // for an address and for a number of steps.
      await act(() => (typeof to === 'string' ? router.navigate(to) : router.navigate(to)))
      return container.textContent
    },
  }
}

beforeEach(() => {
  vi.useFakeTimers({ now: 0 })
  sessionStorage.clear()
  visits = 0
})

test('every step in the history finds what was left there, and a link leads to a new visit', async () => {
  const { go } = await load('/a')
  expect(await go('/b')).toBe('new 2')
  expect(await go('/a')).toBe('new 3')
  expect(await go('/b')).toBe('new 4')
  // The visits were /a 1, /b 2, /a 3 and /b 4. Each path comes up twice, so a record has to belong
  // to its history entry and not just to the path.
  expect([await go(-1), await go(-1), await go(-1)]).toEqual(['again 3', 'again 2', 'again 1'])
  expect(await go(1)).toBe('again 2')
})

test('seven steps lead back as well as one', async () => {
  const { go } = await load('/a')
  // The links make visits 2 to 8, so the first step back finds 7.
  for (const to of ['/b', '/c', '/b', '/c', '/b', '/c', '/b']) await go(to)
  for (const visit of [7, 6, 5, 4, 3, 2, 1]) expect(await go(-1)).toBe(`again ${visit}`)
})

test('a layer is found open again, but once it was closed it opens anew', async () => {
  const { go, shown } = await load('/layer')
  await go('/a')
  expect(await go(-1)).toBe('again 1')
  fireEvent.click(screen.getByRole('button'))
  fireEvent.click(screen.getByRole('button'))
  // Visit 2 was /a. The entry and the path are the same as before, yet what was found once is not
  // found again after closing.
  expect(shown()).toBe('new 3')
})

const signIn = (id: number) => session.getState().setAuth({ id }, 'token')
const nothing = () => {}

// /a is visit 1 and /b visit 2, so a return that finds nothing shows "new 3".
test.each<[string, () => void, string]>([
  ['soon', nothing, 'again 1'],
  ['after five minutes', () => vi.setSystemTime(300_001), 'new 3'],
  ['when their session has ended', () => session.getState().expireAuth(), 'new 3'],
  [
    'when they have signed in again',
    () => {
      session.getState().expireAuth()
      signIn(7)
    },
    'again 1',
  ],
  [
    'when they have logged out and in again',
    () => {
      // Unlike a session that merely ended, logging out discards the record, so the same person
      // does not find it either.
      session.getState().clearAuth()
      signIn(7)
    },
    'new 3',
  ],
  ['as somebody else', () => signIn(8), 'new 3'],
  ['when it is no longer so', () => returns.forgetLeft('/a'), 'new 3'],
  ['when something else is no longer so', () => returns.forgetLeft('/c'), 'again 1'],
])('who comes back %s', async (_when, meanwhile, found) => {
  const { go } = await load('/a')
  act(() => signIn(7))
  await go('/b')
  act(meanwhile)
  expect(await go(-1)).toBe(found)
})

test('who has signed in since finds what they left as a guest', async () => {
  const { go } = await load('/a')
  await go('/b')
  act(() => signIn(7))
  expect(await go(-1)).toBe('again 1')
})

test('a screen that outlives its person is found by nobody', async () => {
  const { go } = await load('/a')
  act(() => signIn(7))
  // The screen stays mounted throughout: what it shows stems from person 7, but it is left while 8
  // is signed in.
  act(() => session.getState().expireAuth())
  act(() => signIn(8))
  await go('/b')
  expect(await go(-1)).toBe('new 3')
})

test('the next page load finds it as well, but only once', async () => {
  const reload = (...paths: string[]) => {
    // Comes before the cleanup, because a real page that goes gets this event while its screens
    // are still mounted.
    window.dispatchEvent(new Event('pagehide'))
    cleanup()
    return load(...paths)
  }
  // The page opens at the last entry, so /b is visit 1 here, and the step back to /a leaves it
  // behind.
  const { go } = await load('/a', '/b')
  await go(-1)
  const second = await reload('/b', '/a')
  expect(await second.go(-1)).toBe('again 1')
  // The second load has already found what was left at /b, so the third starts there with a new
  // visit.
  const third = await reload('/b')
  expect(third.shown()).toMatch('new')
})
