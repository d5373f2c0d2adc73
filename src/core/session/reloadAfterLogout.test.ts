import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { reloadAfterLogout } from './reloadAfterLogout'
import { useUserStore } from './useUserStore'

const reload = vi.fn()
let stop: () => void

beforeEach(() => {
  reload.mockClear()
  vi.spyOn(window.location, 'reload').mockImplementation(reload)
  useUserStore.getState().clearAuth()
  stop = reloadAfterLogout()
})
afterEach(() => stop())

const ann = { user: { id: 1 }, accessToken: 'T1' }
const newer = { user: { id: 1 }, accessToken: 'T2' }
const bob = { user: { id: 2 }, accessToken: 'T3' }

test.each([
  ['nobody', ann, null, true],
  ['somebody else', ann, bob, true],
  ['a newer session', ann, newer, true],
  ['the same session', ann, ann, false],
  ['somebody, as a guest', null, ann, false],
])('a page that comes back to %s', (_, before, now, loadsAnew) => {
  if (before) useUserStore.getState().setAuth(before.user, before.accessToken)
  window.dispatchEvent(new Event('pagehide'))
  localStorage.setItem('user-storage', JSON.stringify({ state: now ?? {} }))
  const comeBack = (persisted: boolean) =>
    window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted }))
  comeBack(false)
  expect(reload).not.toHaveBeenCalled()
  comeBack(true)
  expect(reload).toHaveBeenCalledTimes(loadsAnew ? 1 : 0)
  expect(localStorage.getItem('user-storage')).toContain(now?.accessToken ?? 'state')
  // What the page shows until then is nobody's.
  const isHidden = loadsAnew && now?.user.id !== 1
  expect(useUserStore.getState().isAuthenticated).toBe(before !== null && !isHidden)
})
