/*
 * Asks one question outside any rendered tree and takes the user store through a lost session, the
 * same user's return and another's sign-in.
 */
import { act, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { askToConfirm } from './askToConfirm'

test('a question is for the person it was put to, not for the next', async () => {
  const { setAuth, expireAuth } = useUserStore.getState()
  setAuth({ id: 7 }, 'a')
  const answer = askToConfirm({ title: 'Delete it?', okText: 'Yes', cancelText: 'No' })
  await screen.findByRole('dialog', { name: 'Delete it?' })
  act(expireAuth)
  act(() => setAuth({ id: 7 }, 'b'))
  expect(screen.queryByRole('dialog')).not.toBeNull()
  // Here `takeovers` changes, which answers false and unmounts the dialog without a press.
  act(() => setAuth({ id: 8 }, 'c'))
  expect(await answer).toBe(false)
  expect(screen.queryByRole('dialog')).toBeNull()
})
