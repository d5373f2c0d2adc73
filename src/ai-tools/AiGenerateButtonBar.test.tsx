/*
 * Presses the generate button in the states that decide between starting a run, asking for coins
 * and doing nothing. Each test puts a session and a balance into the user store, sets what the
 * balance request answers, renders the bar and counts the calls of `onClick` and of the warning
 * toast. The later tests cover coins or prices that change between the rendering, the press and
 * the answer.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { setAppMessage } from '#/ui/feedback'
import { AiGenerateButtonBar } from './AiGenerateButtonBar'

const toasts = { success: vi.fn(), error: vi.fn(), info: vi.fn(), warning: vi.fn() }
// The store and the mocks outlive a test, so the session and the counted calls of the one before
// are cleared here.
beforeEach(() => {
  vi.clearAllMocks()
  setAppMessage(toasts)
  useUserStore.getState().clearAuth()
})

/**
 * Matches the beginning, because the name of the button goes on with the price.
 */
const button = () => screen.getByRole<HTMLButtonElement>('button', { name: /^Generat/ })

// `coins` is the stored balance, null for a guest. 12 coins for a price of 12 are enough, 11 are
// not. With 0 coins an incomplete form still starts, since `inactive` is looked at before the
// balance.
test.each([
  ['a guest, whom the caller asks to sign in', 'starts', null, { pointsCost: 50 }],
  ['exactly enough coins', 'starts', '12', { pointsCost: 12 }],
  ['one coin too few', 'asks for coins', '11', { pointsCost: 12 }],
  ['too few coins and an incomplete form', 'starts', '0', { pointsCost: 12, inactive: true }],
  ['nothing to pay', 'starts', '0', {}],
  ['a run under way', 'does nothing', '99', { loading: true }],
  ['nothing to run', 'does nothing', '99', { disabled: true, inactive: true }],
])('with %s a press %s', async (_, outcome, coins, props) => {
  if (coins !== null) {
    useUserStore.getState().setAuth({ id: 1 }, 'token')
    useUserStore.getState().setCreditsBalance(coins)
    // The same number as in the store, so that the refresh on mounting does not turn the case into
    // another.
    answer({ 'GET /users/1/credits/balance': { balance: coins } })
  }
  const onClick = vi.fn()
  renderAt('/en', <AiGenerateButtonBar {...props} onClick={onClick} />)
  fireEvent.click(button())
  const isShort = outcome === 'asks for coins'
  // The drawer comes only after the balance has been read once more, so this waits. The other
  // outcomes are settled within the click itself and can be counted at once.
  if (isShort) expect(await screen.findByRole('button', { name: 'Top up' })).toBeTruthy()
  expect(onClick).toHaveBeenCalledTimes(outcome === 'starts' ? 1 : 0)
  expect(toasts.warning).toHaveBeenCalledTimes(isShort ? 1 : 0)
})

// Only `Date` is faked: the real timers go on, which the waiting in `findByText` needs. The stored
// 3 has to give way to the 50 that mounting reads.
test('whoever enters the form sees the coins that they have by now', async () => {
  // Long after the tests before this one have read theirs.
  vi.useFakeTimers({ now: Date.now() + 60_000, toFake: ['Date'] })
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  useUserStore.getState().setCreditsBalance('3')
  answer({ 'GET /users/1/credits/balance': { balance: 50 } })
  renderAt('/en', <AiGenerateButtonBar />)
  await screen.findByText('Remaining 50 coins')
})

// In the first case the new reading, 50, covers the price of 12. In the second the reading fails,
// and the press goes through for the backend to decide.
test.each([
  ['were given back since', { balance: 50 }],
  ['nobody can tell', () => json(refusal(503, 'Busy'), 503)],
])('nobody is sent to top up whose coins %s', async (_, balance) => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  const onClick = vi.fn()
  // Not yet read, the coins count as none.
  renderAt('/en', <AiGenerateButtonBar pointsCost={12} onClick={onClick} />)
  answer({ 'GET /users/1/credits/balance': balance })
  // Nothing has been awaited so far, so the button still counts no coins and has to read them
  // before it calls `onClick`.
  fireEvent.click(button())
  await waitFor(() => expect(onClick).toHaveBeenCalledOnce())
  expect(toasts.warning).not.toHaveBeenCalled()
})

test('a press that changes the price, since it takes the focus from a field, shows the new one only', () => {
  const onClick = vi.fn()
  function Form() {
    const [cost, setCost] = useState(5)
    return (
      <>
        <input onBlur={() => setCost(80)} />
        <AiGenerateButtonBar pointsCost={cost} onClick={onClick} />
      </>
    )
  }
  renderAt('/en', <Form />)
  // The order of a real press: the pointer comes down at a price of 5, the field loses the focus
  // and sets 80, then the click arrives. 5 differs from 80, so this click only shows the new
  // price.
  fireEvent.pointerDown(button())
  fireEvent.blur(screen.getByRole('textbox'))
  fireEvent.click(button())
  expect(onClick).not.toHaveBeenCalled()
  expect(button().textContent).toContain('Costs 80 coins')
  // The second press begins and ends at 80 and starts the run.
  fireEvent.pointerDown(button())
  fireEvent.click(button())
  expect(onClick).toHaveBeenCalledOnce()
})

test('a price that changes while the coins are read is not paid unseen', async () => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  const onClick = vi.fn()
  let release = () => {}
  // Holds the answer back until `release`, so that the price can change in between. 99 coins cover
  // both 5 and 80: only the comparison of the prices can stop the run.
  const read = new Promise((resolve) => (release = () => resolve({ balance: '99' })))
  answer({ 'GET /users/1/credits/balance': () => read })
  function Form() {
    const [cost, setCost] = useState(5)
    return (
      <>
        <button onClick={() => setCost(80)}>Longer</button>
        <AiGenerateButtonBar pointsCost={cost} onClick={onClick} />
      </>
    )
  }
  renderAt('/en', <Form />)
  fireEvent.click(button())
  fireEvent.click(screen.getByRole('button', { name: 'Longer' }))
  release()
  // The price is hidden while the button is busy; seeing it again means that the reading is over.
  await waitFor(() => expect(button().textContent).toContain('Costs 80 coins'))
  expect(onClick).not.toHaveBeenCalled()
})

test('after a lost answer too few coins may be those that it has cost', () => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  answer({ 'GET /users/1/credits/balance': { balance: '2' } })
  const onClick = vi.fn()
  renderAt('/en', <AiGenerateButtonBar pointsCost={6} mayBePaid onClick={onClick} />)
  fireEvent.click(button())
  // 2 coins are fewer than 6, yet `mayBePaid` lets the press through before any balance is read,
  // so there is nothing to wait for.
  expect(onClick).toHaveBeenCalledOnce()
})
