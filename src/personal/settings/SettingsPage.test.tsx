/*
 * Runs the settings page against faked backend answers and checks what guests, verified and
 * unverified people can do there. It also follows the ways out, logout and account deletion,
 * through failure and success, and the version row of the native app. `open` sets up the session
 * and the answers and renders the page, and most tests then press rows by their accessible names.
 * The session and UI stores outlive a single test, so they are reset before each one.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, json, refusal } from '#/test/answer'
import { fakeShell } from '#/test/fakeShell'
import { renderAt } from '#/test/renderAt'
import SettingsPage from './SettingsPage'

/**
 * The spaces around the name are there on purpose: the deletion dialog has to show it trimmed.
 */
const neo = { id: 7, username: ' neo ', email: 'neo@zion.test', emailVerified: true }
const button = (name: string | RegExp) => screen.getByRole('button', { name })

/**
 * Leaving out `user` signs neo in, whereas null opens the page as a guest. The session and the
 * answers are set before rendering, so that the first render already sees them.
 */
function open(routes: Parameters<typeof answer>[0] = {}, user: object | null = neo) {
  if (user) useUserStore.getState().setAuth(user, 'token', 's1')
  answer(routes)
  return renderAt(
    '/en/personal/settings',
    <NavigationTransitionProvider locale="en">
      <SettingsPage />
    </NavigationTransitionProvider>,
  )
}

beforeEach(() => {
  useUserStore.getState().clearAuth()
  useUIStore.getState().hideLoginPromptDrawer()
})

test('guests can read and choose, and are asked to sign in for the rest', async () => {
  const { router } = open({}, null)
  expect(screen.queryByText('Log out')).toBeNull()
  expect(screen.queryByText('Delete account')).toBeNull()
  expect(screen.queryByText('Version')).toBeNull()
  for (const name of ['Profile', /^Email/, /^Change password/]) {
    // Closed again before each press, so that every row has to open the drawer by itself.
    useUIStore.getState().hideLoginPromptDrawer()
    await userEvent.click(button(name))
    expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)
  }
  await userEvent.click(button('Feedback & Complaints'))
  const { pathname, search } = router.state.location
  expect(pathname + search).toBe('/en/personal/settings/feedback?from=settings')
})

test('a verified address is shown and opens the way to a new password', async () => {
  const { router } = open()
  // A row without an action is not a button, which is how the verified address shows that it
  // cannot be pressed.
  expect(screen.getByText('neo@zion.test').closest('button')).toBeNull()
  await userEvent.click(button('Change password'))
  expect(router.state.location.search).toBe('?mode=change')
})

test.each([/^Email/, 'Change password Bind an email to unlock'])(
  'without a verified address the row "%s" opens the way to verify one',
  async (row) => {
    // No email at all, so both rows lead to the same dialog. It is awaited because its code is
    // loaded on demand.
    open({}, { id: 7, username: 'neo' })
    await userEvent.click(button(row))
    await screen.findByRole('dialog')
  },
)

test('a failed logout is told, and signs out all the same', async () => {
  // The backend refuses with a 500. The failure is shown, but the local session must end
  // regardless.
  const { router } = open({ 'POST /auth/logout': () => json(refusal(500, 'Out of order'), 500) })
  await userEvent.click(button('Log out'))
  await screen.findByText('Out of order')
  await screen.findByText('Logged out successfully')
  expect(useUserStore.getState().isAuthenticated).toBe(false)
  expect(router.state.location.pathname).toBe('/en/personal')
})

test('a backend that hangs holds nobody up for more than ten seconds', async () => {
  open({ 'POST /auth/logout': () => new Promise(() => {}) })
  // Switched on before the click, so that the time limit of the logout runs on the fake clock.
  // `fireEvent` is used because `userEvent` waits on timers of its own and would hang here.
  vi.useFakeTimers()
  fireEvent.click(button('Log out'))
  // At 9 seconds the person is still signed in; one more second reaches the limit of 10 and ends
  // the session.
  await act(() => vi.advanceTimersByTimeAsync(9000))
  expect(useUserStore.getState().isAuthenticated).toBe(true)
  await act(() => vi.advanceTimersByTimeAsync(1000))
  expect(useUserStore.getState().isAuthenticated).toBe(false)
  vi.useRealTimers()
})

test('an account goes only with its password, as typed', async () => {
  const sent: unknown[] = []
  // The last key belongs to user 77. It begins like those of user 7 and must survive, so clearing
  // by a bare prefix would fail.
  const keys = ['publish_draft_v1_7', 'publish_draft_v1_7_edit', 'pending:7', 'publish_draft_v1_77']
  for (const key of keys) localStorage.setItem(key, '{}')
  const { router } = open({
    'DELETE /users/me': ({ body }: { body: { password: string } }) => {
      sent.push(body.password)
      // Two spaces are the right password here, so trimming it anywhere on the way would break the
      // test.
      return body.password === '  ' ? {} : json(refusal(400, 'The password is wrong'), 400)
    },
  })
  await userEvent.click(button('Delete account'))
  const field = await screen.findByLabelText<HTMLInputElement>('Account password')
  expect(screen.getByLabelText<HTMLInputElement>('Current username').value).toBe('neo')
  // The row on the page bears the same name as the button, hence the search within the dialog.
  const confirm = within(screen.getByRole('dialog')).getByRole('button', { name: 'Delete account' })
  // The confirm button is disabled while the field is empty, so the form is submitted directly to
  // reach the check behind it.
  fireEvent.submit(field.form!)
  await screen.findByText('Please enter your password')
  await userEvent.type(field, 'x')
  await userEvent.click(confirm)
  await screen.findByText('The password is wrong')
  // A refused password keeps the dialog, the typed text and the session, so that people can
  // correct it.
  expect(field.value).toBe('x')
  expect(useUserStore.getState().isAuthenticated).toBe(true)

  await userEvent.clear(field)
  await userEvent.type(field, '  ')
  await userEvent.click(confirm)
  await screen.findByText('Account deleted')
  // Two requests, not three: the empty try never reached the backend.
  expect(sent).toEqual(['x', '  '])
  // All that this device has kept for the person goes with the account.
  expect(keys.filter((key) => localStorage.getItem(key))).toEqual(['publish_draft_v1_77'])
  expect(useUserStore.getState().isAuthenticated).toBe(false)
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(router.state.location.pathname).toBe('/en/personal')
})

test('the app names its version, and a newer one when there is an address for it', async () => {
  // The shell reports its build as the text `105`, while the update request below must carry the
  // number 105.
  fakeShell({ answers: { 'App.getInfo': { version: '1.0.5', build: '105' } } })
  const asked = vi.fn(() => ({ hasUpdate: true, updateUrl: 'https://example.test/app.apk' }))
  open({ 'POST /apk/update': asked })
  await screen.findByText('v1.0.5')
  // The version and the news of an update arrive separately, so the second is waited for as well.
  await waitFor(() => expect(button(/New version/)).toBeTruthy())
  expect(asked).toHaveBeenCalledWith(
    expect.objectContaining({ body: { platform: 'android', currentVersionCode: 105 } }),
  )
})
