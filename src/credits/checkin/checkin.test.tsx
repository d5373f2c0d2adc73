/*
 * Tests the reading of the calendar, the next step and the reward as plain functions, on fixed
 * days of March 2026, and then the whole modal against prepared answers. The modal tests share the
 * user and UI stores, which are reset before each test. Their answers change with what was sent
 * before, so the order of requests matters in them.
 */
import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { formatShortDateTime } from '#/core/format/formatShortDateTime'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { answer, envelope, json, refusal } from '#/test/answer'
import { isDisabled } from '#/test/isDisabled'
import { renderAt } from '#/test/renderAt'
import DailyCheckinModal from '../DailyCheckinModal'
import type { CheckinRule } from './checkinApi'
import { nextStep, readCalendar, rewardOf } from './checkinCalendar'

/**
 * `more` is spread last, so a test can replace a field set here.
 */
const rule = (rule_type: string, days: number, reward_amount: number, more = {}): CheckinRule => ({
  is_active: 1,
  is_extra_reward: rule_type === 'daily' ? 0 : 1,
  rule_type,
  days,
  reward_amount,
  ...more,
})
/**
 * Day 7 has two rules, of which the larger counts and not the sum: 3 + 30 = 33. The last two must
 * bring nothing: day 30 lies beyond the 28 days, and `true` is not the number 1 that an active
 * rule needs.
 */
const rules = [
  rule('daily', 0, 3),
  rule('continuous', 7, 20),
  rule('continuous', 7, 30),
  rule('continuous', 28, 88),
  rule('continuous', 30, 500),
  rule('continuous', 5, 500, { is_active: true }),
]
/** 28 days from the first of a month; `signed` are numbers of days. */
const cycle = (signed: number[], chances = 1) => ({
  days: Array.from({ length: 28 }, (_, place) => ({
    date: `2026-03-${String(place + 1).padStart(2, '0')}`,
    is_signed_in: signed.includes(place + 1),
    has_special_reward: place === 9,
  })),
  continuous_days: signed.length,
  remaining_makeup_count: chances,
})
/**
 * Month 2 is March, as months count from 0. Half past midnight is a time at which the date in UTC
 * is still the day before for places east of Greenwich, so the day must be taken in local time.
 */
const on = (day: number) => new Date(2026, 2, day, 0, 30)

test('each day shows what it brings', () => {
  const { days } = readCalendar(cycle([]), rules, on(1))
  // Day 10 is special by the calendar's own flag, so its picture changes while its coins stay 3.
  // Day 28 has the last extra within the cycle, hence the sack and 3 + 88 = 91 coins.
  const shown = [1, 5, 7, 10, 28].map((day) => [days[day - 1]!.coins, days[day - 1]!.picture])
  expect(shown).toEqual([
    [3, 'gold-coin'],
    [3, 'gold-coin'],
    [33, 'gold-coin-pile'],
    [3, 'gold-coin-pile'],
    [91, 'gold-coin-sack'],
  ])
})

// Each null falls back by itself. With no days every streak rule lies beyond the cycle, so no
// extras are left either.
test('a cycle that has not begun has no days', () => {
  const answer = { days: null, continuous_days: null, remaining_makeup_count: null }
  expect(readCalendar(answer, rules, on(1))).toMatchObject({ days: [], streak: 0, chances: 0 })
})

// The missing daily amount counts as 0, and day 7 still gets its 20 from the streak.
test('a rule without an amount brings nothing', () => {
  const unpaid = [{ ...rule('daily', 0, 3), reward_amount: null }, rule('continuous', 7, 20)]
  const { days } = readCalendar(cycle([]), unpaid, on(1))
  expect([days[0]!.coins, days[6]!.coins]).toEqual([0, 20])
})

// Yesterday is looked at first: with days 1 and 3 signed, day 3 still asks to make up for day 2.
// On the first day yesterday is not in the cycle at all, so having no chances does not matter.
test.each([
  ['a new day', [1, 2], 3, 1, 'sign'],
  ['today done', [1, 2, 3], 3, 1, 'done'],
  ['yesterday missed', [1, 3], 3, 1, 'makeUp'],
  ['no chance left', [1, 3], 3, 0, 'noChance'],
  ['the first day', [], 1, 0, 'sign'],
])('%s', (_, signed, day, chances, step) => {
  expect(nextStep(readCalendar(cycle(signed, chances), rules, on(day)))).toBe(step)
})

// The first row has no total, so the parts are added: 3 + 20 = 23. A streak of 28 is both a
// rewarded one and the length of the cycle, so the cycle has to be checked first. All rows are
// read as make-ups, but only the streak of 2, which reaches nothing, is named as one.
test.each([
  [{ base_reward_points: 3, extra_reward_points: 20, continuous_days: 7 }, 'streakReached', 23],
  [
    {
      total_reward_points: 91,
      base_reward_points: 3,
      extra_reward_points: 88,
      continuous_days: 28,
    },
    'cycleCompleted',
    91,
  ],
  [{ base_reward_points: 3, extra_reward_points: 0, continuous_days: 2 }, 'makeupSuccess', 3],
])('the reward of %j', (record, kind, coins) => {
  const calendar = readCalendar(cycle([]), rules, on(1))
  expect(rewardOf({ success: true, record }, calendar, true)).toMatchObject({ kind, coins })
})

/** By the clock of the backend, whose answers are dated so; the one of this machine is far off. */
const localDate = (daysAgo: number) => {
  // `setDate` moves by local days, also across a month: in UTC, one day ago gives 2025-12-31. The
  // Swedish locale writes the year first, the form in which the calendar's dates are compared.
  const time = new Date('2026-01-01T00:00:00.000Z')
  time.setDate(time.getDate() - daysAgo)
  return time.toLocaleDateString('sv-SE')
}

// The stores outlive a test, and some tests leave the modal open or sign the user out.
beforeEach(() => {
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  useUIStore.getState().hideDailyCheckinModal()
})

// The calendar is answered from `signed`, so a reading after the check-in shows today as done.
// Yesterday stays unsigned throughout, which turns the button into the make-up.
test('opening checks in once; a refused make-up says why and can be tried again', async () => {
  const signed = new Set<string>()
  const calls: unknown[] = []
  answer({
    'GET /sign-in/rules': { rules },
    'GET /sign-in/calendar': () => ({
      days: [1, 0].map((ago) => ({
        date: localDate(ago),
        is_signed_in: signed.has(localDate(ago)),
      })),
      continuous_days: signed.size,
      remaining_makeup_count: 1,
    }),
    'POST /sign-in/sign': () => {
      calls.push('sign')
      signed.add(localDate(0))
      return { success: true, record: { total_reward_points: 3, continuous_days: 1 } }
    },
    'POST /sign-in/makeup': ({ body }: { body: { makeup_date: string } }) => {
      calls.push(body.makeup_date)
      return { success: false, message: 'Too late' }
    },
  })
  renderAt('/en', <DailyCheckinModal />)
  const { showDailyCheckinModal, hideDailyCheckinModal } = useUIStore.getState()
  act(showDailyCheckinModal)
  await screen.findByText('Earned 3 coins')
  await userEvent.click(screen.getByRole('button', { name: 'Got it' }))

  const makeUp = await screen.findByRole('button', { name: 'Make up now' })
  // The check-in counts as busy until the calendar has been read again, and the button rests until
  // then.
  await waitFor(() => expect(isDisabled(makeUp)).toBe(false))
  await userEvent.click(makeUp)
  await screen.findByText('Too late')
  expect(isDisabled(makeUp)).toBe(false)

  // A new opening may check in by itself again, but now today is signed. So `calls` gains only the
  // second make-up.
  act(hideDailyCheckinModal)
  act(showDailyCheckinModal)
  await userEvent.click(makeUp)
  expect(calls).toEqual(['sign', localDate(1), localDate(1)])
})

// The calendar is asked for three times: at the opening, after the sign-in, and by the second
// press. Only the third reading succeeds.
test('where the calendar did not come, the button asks for it again, and guests to sign in', async () => {
  useUserStore.getState().clearAuth()
  let isDown = true
  const calendar = vi.fn(() =>
    isDown ? json(refusal(503, 'Busy'), 503) : { days: [{ date: localDate(0) }] },
  )
  const sign = vi.fn(() => ({ success: true, record: { total_reward_points: 3 } }))
  answer({
    'GET /sign-in/rules': { rules },
    'GET /sign-in/calendar': calendar,
    'POST /sign-in/sign': sign,
  })
  renderAt('/en', <DailyCheckinModal />)
  act(useUIStore.getState().showDailyCheckinModal)
  const press = async () => userEvent.click(await screen.findByRole('button', { name: 'Check in' }))
  await screen.findByText('Busy')
  // The press of a guest ends at the sign-in prompt, before any request is sent.
  await press()
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)

  act(() => useUserStore.getState().setAuth({ id: 7 }, 'token'))
  await waitFor(() => expect(calendar).toHaveBeenCalledTimes(2))
  isDown = false
  // Without a calendar this press only loads one. The check-in then follows by itself, so `sign`
  // is called once and not a second time for the press.
  await press()
  await screen.findByText('Earned 3 coins')
  expect(sign).toHaveBeenCalledOnce()
})

// Both answers are failures although the day is signed by then. The calendar is read again after a
// failed check-in too, and that reading turns the button to its done state.
test.each([
  ['whose answer is lost', () => json(refusal(504, 'Nobody answers'), 504)],
  ['that another tab has made', () => ({ success: false, message: 'You have checked in already' })],
])('a check-in %s shows in the calendar', async (_, refuse) => {
  let isSigned = false
  answer({
    'GET /sign-in/calendar': () => ({
      days: [{ date: localDate(0), is_signed_in: isSigned }],
      continuous_days: Number(isSigned),
    }),
    'POST /sign-in/sign': () => {
      isSigned = true
      return refuse()
    },
  })
  renderAt('/en', <DailyCheckinModal />)
  act(useUIStore.getState().showDailyCheckinModal)
  await screen.findByRole('button', { name: 'Checked in' })
})

// An empty timestamp parses to NaN, and the hook falls back to this machine's clock. That is why
// the calendar's only day is made from `Date.now()` here and not from the fixed time of the other
// tests.
test('a time that nobody can read keeps nobody from checking in', async () => {
  const today = formatShortDateTime(Date.now()).slice(0, 10)
  const calendar = envelope({ days: [{ date: today }] })
  calendar.meta.timestamp = ''
  const sign = vi.fn(() => ({ success: true, record: { total_reward_points: 3 } }))
  answer({ 'GET /sign-in/calendar': () => json(calendar), 'POST /sign-in/sign': sign })
  renderAt('/en', <DailyCheckinModal />)
  act(useUIStore.getState().showDailyCheckinModal)
  await waitFor(() => expect(sign).toHaveBeenCalledOnce())
})
