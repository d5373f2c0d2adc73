import { fireEvent, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { renderAt } from '#/test/renderAt'
import { setAppMessage } from '#/ui/feedback'
import { AiGenerateButtonBar } from './AiGenerateButtonBar'

const toasts = { success: vi.fn(), error: vi.fn(), info: vi.fn(), warning: vi.fn() }
beforeEach(() => {
  vi.clearAllMocks()
  setAppMessage(toasts)
  useUserStore.getState().clearAuth()
})

const button = () => screen.getByRole<HTMLButtonElement>('button', { name: /^Generat/ })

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
  }
  const onClick = vi.fn()
  renderAt('/en', <AiGenerateButtonBar {...props} onClick={onClick} />)
  fireEvent.click(button())
  const isShort = outcome === 'asks for coins'
  expect(onClick).toHaveBeenCalledTimes(outcome === 'starts' ? 1 : 0)
  expect(toasts.warning).toHaveBeenCalledTimes(isShort ? 1 : 0)
  if (isShort) expect(await screen.findByRole('button', { name: 'Top up' })).toBeTruthy()
})
