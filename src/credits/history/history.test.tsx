/*
 * Tests how rows of the history are read and put into words, then the page itself with a failing
 * backend and for a guest.
 */
import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { readTransactions } from './creditsTransaction'
import CreditsHistoryPage from './CreditsHistoryPage'
import { amountText, dateText } from './transactionTexts'

// Each test starts as a guest; one that needs a user signs in itself.
beforeEach(() => useUserStore.getState().clearAuth())

// The type decides the sign and the amount gives only the size, so -30 as a reward reads +30. The
// type is trimmed and its case ignored, and a blank one gives no sign. An amount that comes as
// text is not converted and reads as a dash.
test.each([
  [{ amount: 1500, type: 'CONSUME' }, '-1,500'],
  [{ amount: -30, type: ' consume ' }, '-30'],
  [{ amount: -30, type: 'REWARD' }, '+30'],
  [{ amount: -1500, type: ' ' }, '1,500'],
  [{ amount: '30', type: 'CONSUME' }, '—'],
])('an amount of %j reads %s', (row, text) => {
  expect(amountText(readTransactions([row])[0]!, 'en').text).toBe(text)
})

test('the time is found under many names, and rows without an id stay apart', () => {
  // `paidTime` is found by its ending, while `updatedAt` fits no pattern. The blank `timestamp` is
  // passed over for `createdAt`.
  const rows = [
    { updatedAt: 'x', paidTime: ' 2024-05-01T10:20:30Z ' },
    { timestamp: ' ', createdAt: '2024-05-01T10:20:31Z' },
    {},
  ]
  const read = readTransactions({ data: rows }, 20)
  expect(read.map(({ time }) => time)).toEqual(['2024-05-01T10:20:30Z', '2024-05-01T10:20:31Z', ''])
  // The third row has neither id nor time: 20 rows before it plus place 2 give 22.
  expect(read[2]!.id).toBe('row-22')
  expect(readTransactions({ data: 'none' })).toEqual([])
})

test('a time with microseconds gives the same minute, and no time gives nothing', () => {
  const minute = dateText('2024-05-01T10:20:30.123Z', 'en')
  expect(minute).toMatch(/05\/01\/2024/)
  expect(dateText('2024-05-01T10:20:30.123456Z', 'en')).toBe(minute)
  expect(dateText('soon', 'en')).toBe('')
})

// The failure must not pass for an empty history, so the words for one are checked to be absent.
// The two requests are the failed one and the retry.
test('a history that does not come says so and can be asked for again', async () => {
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  let isDown = true
  const asked = answer({
    'GET /user-points/transactions': () =>
      isDown ? json(refusal(500, ''), 500) : [{ id: 1, description: 'Poster', amount: 9 }],
  })
  renderAt('/en/credits/history', <CreditsHistoryPage />)
  await screen.findByText('Failed to load. Please try again.')
  expect(screen.queryByText('No spending records yet')).toBeNull()
  isDown = false
  await userEvent.click(screen.getByRole('button', { name: 'Retry' }))
  await screen.findByText('Poster')
  expect(asked).toHaveBeenCalledTimes(2)
})

test('guests cause no request', async () => {
  const asked = answer({})
  renderAt('/en/credits/history', <CreditsHistoryPage />)
  await screen.findByText('Not signed in')
  expect(asked).not.toHaveBeenCalled()
})
