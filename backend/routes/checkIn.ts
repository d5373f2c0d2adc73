/*
 * Shows the check-in calendar and its rewards, and records check-ins for today or for a missed
 * day. Both posts end in answer and differ just in where the day number comes from: the clock or
 * the date in the body. The calendar works on the same day numbers through standingOf. Each route
 * refuses an unknown activity code before it answers.
 */
import { Hono } from 'hono'
import {
  checkIn,
  checkInsOf,
  cycleLength,
  dailyCoins,
  dateOf,
  dayOf,
  standingOf,
  streakCoins,
} from '../coins/checkIn'
import type { Api, Call } from '../context'
import { ok, Refusal } from '../envelope'
import { bodyOf, signedIn } from '../request'

export const checkIns = new Hono<Api>()

/**
 * It throws instead of returning a result, so callers go on without a check. A missing code is
 * refused like a wrong one.
 */
function knownActivity(code: unknown) {
  if (code !== 'daily_sign_in_30') throw new Refusal(404, 'This activity is over')
}

checkIns.get('/sign-in/calendar', (c) => {
  const me = signedIn(c)
  knownActivity(c.req.query('activity_code'))
  const own = checkInsOf(c.var.records, me)
  // start is the day number of the first cell. place counts from 0 but streakCoins is keyed by
  // days from 1, so the cell at place 6 is marked when streakCoins has 7.
  const { start, streak, chances } = standingOf(own, dayOf(c.var.records.clock.now()))
  return ok(c, {
    days: Array.from({ length: cycleLength }, (_, place) => ({
      date: dateOf(start + place),
      is_signed_in: own.days.has(start + place),
      has_special_reward: streakCoins.has(place + 1),
    })),
    continuous_days: streak,
    remaining_makeup_count: chances,
  })
})

checkIns.get('/sign-in/rules', (c) => {
  knownActivity(c.req.query('activity_code'))
  const rule = (
    rule_type: string,
    is_extra_reward: number,
    days: number,
    reward_amount: number,
  ) => ({
    is_active: 1,
    rule_type,
    is_extra_reward,
    days,
    reward_amount,
  })
  // The daily rule has days 0 as it needs no streak; each streakCoins entry adds one more rule.
  return ok(c, {
    rules: [
      rule('daily', 0, 0, dailyCoins),
      ...[...streakCoins].map(([days, coins]) => rule('continuous', 1, days, coins)),
    ],
  })
})

/** A day that cannot be checked in is no failure of the request: the answer says why. */
function answer(c: Call, day: number) {
  // checkIn returns a string when it declines, and that string becomes the message.
  const result = checkIn(c.var.records, signedIn(c), day)
  if (typeof result === 'string') return ok(c, { success: false, message: result })
  return ok(c, {
    success: true,
    message: '',
    record: {
      total_reward_points: result.base + result.extra,
      base_reward_points: result.base,
      extra_reward_points: result.extra,
      continuous_days: result.streak,
    },
  })
}

checkIns.post('/sign-in/sign', async (c) => {
  knownActivity((await bodyOf(c)).activity_code)
  return answer(c, dayOf(c.var.records.clock.now()))
})

checkIns.post('/sign-in/makeup', async (c) => {
  const { activity_code, makeup_date } = await bodyOf(c)
  knownActivity(activity_code)
  // Other types and unreadable dates both end as NaN. Midnight UTC makes the later division come
  // out whole: 1970-01-02 is 86,400,000 ms, so day 1.
  const date = typeof makeup_date === 'string' ? Date.parse(`${makeup_date}T00:00:00Z`) : NaN
  if (Number.isNaN(date)) throw new Refusal(400, 'This is not a date')
  return answer(c, date / 86_400_000)
})
