/*
 * Checks when the e-mail prompt opens, by mounting it for one user after another on a faked
 * profile answer. Each visit unmounts the prompt again, so the next one is decided by what was
 * stored: the week of the last question and the pending order.
 */
import { render, screen, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import {
  saveRechargePendingOrderRecord,
  setRechargePendingOrderOpen,
} from '#/data/credits/rechargePendingOrder'
import { answer } from '#/test/answer'
import EmailVerificationHomePrompt from './EmailVerificationHomePrompt'

/**
 * As long as the prompt's own week, so 100 * WEEK is the very start of week 100.
 */
const WEEK = 7 * 86_400_000

/** Somebody signs in and opens the home. */
async function visit(id: string, isAsked: boolean) {
  const backend = answer({ 'GET /users/me': { id, email: '' } })
  useUserStore.getState().setAuth({ id }, `token-${id}`)
  const { unmount } = render(<EmailVerificationHomePrompt key={id} userId={id} />)
  await waitFor(() => expect(backend).toHaveBeenCalled())
  if (isAsked) await screen.findByRole('dialog')
  // By now the dialog is loaded and would be there.
  else await new Promise((done) => setTimeout(done, 50))
  // Number turns true into 1 and false into 0: exactly one dialog, or none.
  expect(screen.queryAllByRole('dialog')).toHaveLength(Number(isAsked))
  unmount()
}

test('everybody is asked once a week on a device', async () => {
  const now = vi.spyOn(Date, 'now').mockReturnValue(100 * WEEK)
  await visit('7', true)
  await visit('8', true)
  await visit('7', false)
  now.mockReturnValue(101 * WEEK)
  await visit('7', true)
})

test('nobody is asked over the news of a payment', async () => {
  saveRechargePendingOrderRecord('9', { orderUUID: 'a', open: true })
  await visit('9', false)
  // The visit before stored no week, because the prompt returns before it writes one. So the same
  // user can still be asked now.
  setRechargePendingOrderOpen('9', false)
  await visit('9', true)
})
