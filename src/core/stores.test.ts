/*
 * Drives the user store and the UI store through their actions and checks what survives a reload,
 * a second tab and a browser that refuses storage. Assertions look either at the state in memory
 * or at the raw `user-storage` record, because the two part ways once another tab has written.
 * Both stores are module singletons, so `reload` has to imitate a fresh page by resetting them and
 * reading localStorage again.
 */
import { renderHook } from '@testing-library/react'
import { describe, expect, test, vi } from 'vitest'
import { useAuthHydration } from './session/useAuthHydration'
import { useUIStore } from './useUIStore'
import { currentUserId } from './session/currentUser'
import { isSignedIn, useUserStore } from './session/useUserStore'

/** What a reload does: the stores read their records anew. */
function reload(records: Record<string, string> = {}) {
  for (const [key, value] of Object.entries(records)) localStorage.setItem(key, value)
  // The persist middleware writes on every `setState`, so the two resets below overwrite the
  // records with initial values. The copy is put back before rehydrating; without it every reload
  // would look signed out.
  const kept = { ...localStorage }
  // `true` replaces the whole state instead of merging, so no field of the old session lingers.
  useUserStore.setState(useUserStore.getInitialState(), true)
  useUIStore.setState(useUIStore.getInitialState(), true)
  for (const [key, value] of Object.entries(kept)) localStorage.setItem(key, value as string)
  // Not awaited: the state is read right below, which relies on storage that answers
  // synchronously.
  void useUserStore.persist.rehydrate()
  void useUIStore.persist.rehydrate()
  return useUserStore.getState()
}

test('a session outlives a reload, and a sign-out leaves nothing of it', () => {
  useUserStore.getState().setAuth({ id: 7, nickname: 'Mia' }, 'T1')
  useUserStore.getState().updateUser({ avatar: 'a.png' })
  useUserStore.getState().setCreditsBalance('1,200')
  expect(isSignedIn(reload())).toBe(true)
  // The id went in as the number 7 and comes out as text.
  expect(currentUserId()).toBe('7')
  expect(useUserStore.getState()).toMatchObject({
    user: { nickname: 'Mia', avatar: 'a.png' },
    creditsBalance: '1,200',
  })

  sessionStorage.setItem('oauth_next_path', '/en/publish')
  useUserStore.getState().clearAuth()
  expect(sessionStorage.getItem('oauth_next_path')).toBeNull()
  expect(localStorage.getItem('user-storage')).not.toContain('T1')
  expect(isSignedIn(reload())).toBe(false)
})

describe('another tab', () => {
  const stored = () =>
    (JSON.parse(localStorage.getItem('user-storage')!) as { state: { accessToken: unknown } }).state
  /** What another tab does: it signs the second account in, or only the first one out. */
  const elsewhere = (accessToken: string | null) =>
    localStorage.setItem(
      'user-storage',
      JSON.stringify({ state: { accessToken, isAuthenticated: accessToken !== null } }),
    )

  // This tab still holds T1 while the record says T2 or null. Neither the new balance nor the
  // sign-out may write over a record that now belongs to another session.
  test.each(['T2', null])('has stored %s, and nothing of this tab undoes it', (theirs) => {
    useUserStore.getState().setAuth({ id: 1 }, 'T1')
    elsewhere(theirs)
    useUserStore.getState().setCreditsBalance('5')
    expect(stored()).toMatchObject({ accessToken: theirs })
    useUserStore.getState().clearAuth()
    expect(stored()).toMatchObject({ accessToken: theirs })
  })

  test('has signed the same person in again: a dead session leaves that, logging out does not', () => {
    // The stored id is the text '1' while `setAuth` gets the number 1; both must count as one
    // person for `clearAuth` to wipe T2.
    const again = () =>
      localStorage.setItem(
        'user-storage',
        JSON.stringify({ state: { user: { id: '1' }, accessToken: 'T2', isAuthenticated: true } }),
      )
    useUserStore.getState().setAuth({ id: 1 }, 'T1')
    again()
    useUserStore.getState().expireAuth()
    expect(stored()).toMatchObject({ accessToken: 'T2' })
    // `expireAuth` ended this tab's session, so it signs in anew before the second half.
    useUserStore.getState().setAuth({ id: 1 }, 'T1')
    again()
    useUserStore.getState().clearAuth()
    expect(stored()).toMatchObject({ accessToken: null })
  })

  // T1 is the token this tab already had, T3 a new one. Signing in claims the record in both
  // cases, and later writes such as the balance reach it again.
  test.each(['T1', 'T3'])('gives way to a sign-in of this one with %s', (token) => {
    useUserStore.getState().setAuth({ id: 1 }, 'T1')
    elsewhere('T2')
    useUserStore.getState().setAuth({ id: 1 }, token)
    useUserStore.getState().setCreditsBalance('5')
    expect(stored()).toMatchObject({ accessToken: token, creditsBalance: '5' })
  })
})

// The balance hangs on the user id, not on the token: T2 with id 1 keeps '5', id 2 resets it to
// null.
test('the coins of one person are not shown to the next', () => {
  const { setAuth, setCreditsBalance } = useUserStore.getState()
  setAuth({ id: 1 }, 'T1')
  setCreditsBalance('5')
  setAuth({ id: 1 }, 'T2')
  expect(useUserStore.getState().creditsBalance).toBe('5')
  setAuth({ id: 2 }, 'T3')
  expect(useUserStore.getState().creditsBalance).toBeNull()
})

test('a token without the flag is a sign-in in progress', () => {
  useUserStore.setState({ accessToken: 'T1', isAuthenticated: false })
  expect(isSignedIn(useUserStore.getState())).toBe(false)
  expect(currentUserId()).toBe('')
})

// The last record is well formed but carries version 1, and is refused like the broken ones.
test.each([
  '{broken',
  'null',
  '[]',
  '{"state":5}',
  '{"state":{"accessToken":"T1","isAuthenticated":true},"version":1}',
])('a stored session that cannot be read counts as none: %s', (record) => {
  expect(isSignedIn(reload({ 'user-storage': record }))).toBe(false)
  // Hydration must still count as finished, or whatever waits for it would wait forever.
  expect(renderHook(useAuthHydration).result.current).toBe(true)
})

test('a browser that refuses storage keeps the session in memory', () => {
  const refuse = () => {
    throw new DOMException('Denied', 'SecurityError')
  }
  vi.stubGlobal('localStorage', {
    getItem: refuse,
    setItem: refuse,
    removeItem: refuse,
    clear: () => {},
  })
  useUserStore.getState().setAuth({ id: 1 }, 'T1')
  expect(currentUserId()).toBe('1')
  useUserStore.getState().clearAuth()
  expect(currentUserId()).toBe('')
})

test('fields of a user nobody has are dropped', () => {
  useUserStore.getState().updateUser({ avatar: 'a.png' })
  expect(useUserStore.getState().user).toBeNull()
})

test('a reload keeps the sidebar as it was and closes every overlay', () => {
  const ui = useUIStore.getState()
  // One toggle turns the default true into false, so false after the reload can only come from the
  // record.
  ui.toggleSidebar()
  ui.showLoginPromptDrawer()
  // Also closes the drawer opened just before.
  ui.showLoginModal({ expired: true })
  expect(useUIStore.getState()).toMatchObject({
    isLoginPromptDrawerOpen: false,
    loginModalMode: 'login',
    loginModalExpired: true,
  })
  reload()
  expect(useUIStore.getState()).toMatchObject({
    isSidebarOpen: false,
    isLoginModalOpen: false,
    loginModalExpired: false,
  })
})
