/*
 * Runs the pure permission rules through tables of records, from the remaining wait to the mode of
 * a refusal and the written time. The clock is a fixed `now` that is passed in, so no fake timers
 * are needed.
 */
import { expect, test } from 'vitest'
import {
  formatCountdownClock,
  formatPostUnlockTime,
  getPostUnlockRemainingSeconds,
  isPostAgreementRequired,
  refusalModeOf,
} from './postPermission'

const now = Date.parse('2026-01-10T12:00:00Z')
const hour = 3_600_000
const at = (time: number) => new Date(time).toISOString()

// A readable registration goes first: 2 hours ago leaves 22 of 24, although `unlockAt` says one.
// An unreadable one gives way to `unlockAt`, then to the seconds.
test.each([
  [{ registeredAt: at(now - 2 * hour), unlockAt: at(now + hour) }, '22:00:00'],
  [{ registeredAt: 'soon', unlockAt: at(now + 30 * hour) }, '30:00:00'],
  [{ registeredAt: 'soon', remainingSeconds: 90 }, '00:01:30'],
  [{ registeredAt: at(now - 25 * hour), remainingSeconds: 90 }, '00:00:00'],
  [{}, '00:00:00'],
])('%j leaves %s to wait', (record, clock) => {
  const seconds = getPostUnlockRemainingSeconds({ ...record, receivedAt: now }, now)
  expect(formatCountdownClock(seconds)).toBe(clock)
})

// When the two spellings of the email flag disagree, the false one counts.
test.each([
  [{ agreementAccepted: true }, false],
  [{}, true],
  [{ agreementAccepted: true, emailBound: true, email_bound: false }, true],
  [{ agreementAccepted: true, remainingSeconds: 1 }, true],
])('%j leaves something to do: %s', (record, required) => {
  expect(isPostAgreementRequired({ ...record, receivedAt: now }, now)).toBe(required)
})

// A limit of 0 is no limit, so three posts don't use it up; only the reason decides then.
test.each([
  [{ canPost: true, dailyPostLimit: 1, dailyPostCount: 5 }, null],
  [{ canPost: false, dailyPostLimit: 1, dailyPostCount: 1 }, 'daily-limit'],
  [{ canPost: false, dailyPostLimit: 0, reason: 'DAILY_QUOTA' }, 'daily-limit'],
  [{ canPost: false, dailyPostLimit: 0, dailyPostCount: 3, reason: 'Paused' }, 'restricted'],
  [{}, 'restricted'],
])('%j means %s', (record, mode) => {
  expect(refusalModeOf(record)).toBe(mode)
})

test.each([
  ['zh-hans', '1月5日 9时07分'],
  ['jp', '1月5日 9時07分'],
  ['en', 'Jan 5, 9:07 AM'],
])('the time in %s is written %s', (locale, text) => {
  // Built from local parts, so the expected text holds in any time zone.
  const time = new Date(2026, 0, 5, 9, 7).getTime()
  // Some ICU data puts a narrow no-break space before AM.
  expect(formatPostUnlockTime(time, locale).replace(/\s/g, ' ')).toBe(text)
})
