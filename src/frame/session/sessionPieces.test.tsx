import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from '#/core/session/useUserStore'
import { useActivityFlags } from '#/data/activities/activityFlags'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { ActivityStatusLoader } from './ActivityStatusLoader'
import AuthRecoveryModal from './AuthRecoveryModal'
import { SessionSync } from './SessionSync'

const session = () => useUserStore.getState()
const setUid = vi.fn()

beforeEach(() => {
  act(() => session().clearAuth())
  setUid.mockClear()
  vi.stubGlobal('WebSDK', { setUid })
})

test('whoever signs in is read anew, once their coins, and the SDK hears of it', async () => {
  const balance = vi.fn(() => ({ balance: 5 }))
  answer({
    'GET /users/me': () => ({ id: 7, nickname: `fresh for ${session().accessToken}` }),
    'GET /users/7/credits/balance': balance,
  })
  renderAt('/en/creation', <SessionSync />)
  expect(setUid).toHaveBeenLastCalledWith('')

  act(() => session().setAuth({ id: 7 }, 'one'))
  await waitFor(() => expect(session().user?.nickname).toBe('fresh for one'))
  await waitFor(() => expect(session().creditsBalance).toBe('5'))
  expect(setUid).toHaveBeenLastCalledWith('7')

  act(() => session().setAuth({ id: 7 }, 'two'))
  await waitFor(() => expect(session().user?.nickname).toBe('fresh for two'))
  expect(balance).toHaveBeenCalledOnce()

  act(() => session().clearAuth())
  expect(setUid).toHaveBeenLastCalledWith('')
  act(() => session().setAuth({ id: 7 }, 'three'))
  await waitFor(() => expect(balance).toHaveBeenCalledTimes(2))
})

test('an answer for somebody who has left changes nothing', async () => {
  let respond = (_: unknown) => {}
  answer({
    'GET /users/me': () => new Promise((resolve) => (respond = resolve)),
    'GET /users/7/credits/balance': json(refusal(500, 'Down'), 500),
  })
  session().setAuth({ id: 7 }, 'one')
  renderAt('/en/creation', <SessionSync />)
  await waitFor(() => expect(respond).toHaveLength(1))
  act(() => session().clearAuth())
  await act(async () => respond({ id: 7 }))
  expect(session()).toMatchObject({ user: null, creditsBalance: null })
})

test('a slow first answer leaves alone what has been changed meanwhile', async () => {
  const replies: ((data: unknown) => void)[] = []
  const slow = () => new Promise((resolve) => replies.push(resolve))
  answer({ 'GET /users/me': slow, 'GET /users/7/credits/balance': slow })
  session().setAuth({ id: 7, nickname: 'Neo', preferredCountry: 'US' }, 'one')
  renderAt('/en/creation', <SessionSync />)
  await waitFor(() => expect(replies).toHaveLength(2))

  session().updateUser({ preferredCountry: 'JP' })
  answer({ 'GET /users/7/credits/balance': { balance: 900 } })
  await act(() => refreshCreditsBalanceFromApi(true))
  const old = { id: 7, nickname: 'Thomas', preferredCountry: 'US', balance: 5 }
  await act(async () => replies.forEach((reply) => reply(old)))
  await waitFor(() => expect(session().user?.nickname).toBe('Thomas'))
  expect(session()).toMatchObject({ creditsBalance: '900', user: { preferredCountry: 'JP' } })
})

function Flags() {
  const { signInEnabled, invitationEnabled } = useActivityFlags()
  return <output>{`${signInEnabled} ${invitationEnabled}`}</output>
}

test.each([
  [{ sign_in: true, invitation: true }, 'true true'],
  [{ signIn: true }, 'true false'],
  [{ sign_in: 'true', invitation: 1 }, 'false false'],
])('the activities %o are on: %s', async (status, expected) => {
  answer({ 'GET /activities/status': status })
  renderAt('/en/creation', [<ActivityStatusLoader key={1} />, <Flags key={2} />])
  await waitFor(() => expect(screen.getByRole('status').textContent).toBe(expected))
})

test('the way out of a session recovery is a fresh sign-in', () => {
  session().setAuth({ id: 7 }, 'one')
  useUIStore.getState().showAuthRecoveryModal()
  renderAt('/en/creation', <AuthRecoveryModal />)
  fireEvent.click(screen.getByRole('button', { name: 'Log in again' }))
  expect(session().isAuthenticated).toBe(false)
  expect(useUIStore.getState()).toMatchObject({
    isAuthRecoveryModalOpen: false,
    isLoginModalOpen: true,
    loginModalMode: 'login',
  })
})
