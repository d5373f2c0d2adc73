import { formatShortDateTime } from '#/core/format/formatShortDateTime'
import type { CheckinCalendarAnswer, CheckinResult, CheckinRule } from './checkinApi'

export interface CheckinDay {
  day: number
  date: string
  signed: boolean
  special: boolean
  /** What a check-in on this day brings. */
  coins: number
  picture: 'gold-coin' | 'gold-coin-pile' | 'gold-coin-sack'
}

interface CheckinCalendar {
  days: CheckinDay[]
  /** Days of the cycle whose streak brings more than the daily coins. */
  extraDays: number[]
  today?: CheckinDay
  yesterday?: CheckinDay
  streak: number
  chances: number
}

const localDate = (time: Date) => formatShortDateTime(time.getTime()).slice(0, 10)

function extrasOf(rules: CheckinRule[], dayCount: number) {
  const extras = new Map<number, number>()
  for (const rule of rules) {
    const isExtra = rule.rule_type === 'continuous' && rule.is_extra_reward === 1
    if (rule.is_active !== 1 || !isExtra || rule.days <= 0 || rule.days > dayCount) continue
    extras.set(rule.days, Math.max(rule.reward_amount ?? 0, extras.get(rule.days) ?? 0))
  }
  return extras
}

/** What the modal shows of the backend's calendar and rules, on the day that it is here at `now`. */
export function readCalendar(
  answer: CheckinCalendarAnswer,
  rules: CheckinRule[],
  now: Date,
): CheckinCalendar {
  const days = answer.days ?? []
  const extras = extrasOf(rules, days.length)
  const topDay = Math.max(...extras.keys())
  const daily = rules
    .filter((rule) => rule.is_active === 1 && rule.rule_type === 'daily')
    .reduce((sum, rule) => sum + (rule.reward_amount ?? 0), 0)

  const cells = days.map(({ date, is_signed_in, has_special_reward }, place): CheckinDay => {
    const day = place + 1
    const special = has_special_reward || extras.has(day)
    return {
      day,
      date,
      signed: is_signed_in,
      special,
      coins: daily + (extras.get(day) ?? 0),
      picture: !special ? 'gold-coin' : day === topDay ? 'gold-coin-sack' : 'gold-coin-pile',
    }
  })
  const dayBefore = new Date(now)
  dayBefore.setDate(now.getDate() - 1)
  const on = (time: Date) => cells.find(({ date }) => date === localDate(time))
  return {
    days: cells,
    extraDays: [...extras.keys()],
    today: on(now),
    yesterday: on(dayBefore),
    streak: answer.continuous_days ?? 0,
    chances: answer.remaining_makeup_count ?? 0,
  }
}

/** Stands in the grid until the first calendar has come. */
export const noCalendar = readCalendar(
  {
    days: Array.from({ length: 28 }, () => ({
      date: '',
      is_signed_in: false,
      has_special_reward: false,
    })),
  },
  [],
  new Date(),
)

/** What can be done now: make up for yesterday first, while there is a chance. */
export function nextStep({
  today,
  yesterday,
  chances,
}: CheckinCalendar): 'makeUp' | 'noChance' | 'done' | 'sign' {
  if (yesterday && !yesterday.signed) return chances > 0 ? 'makeUp' : 'noChance'
  return today?.signed ? 'done' : 'sign'
}

/** Which words a successful check-in gets, and what they name. */
export function rewardOf(
  { record }: CheckinResult,
  { days, extraDays }: CheckinCalendar,
  isMakeUp: boolean,
) {
  const { base_reward_points = 0, extra_reward_points = 0, total_reward_points } = record ?? {}
  const streak = record?.continuous_days ?? 0
  const coins =
    typeof total_reward_points === 'number'
      ? total_reward_points
      : base_reward_points + extra_reward_points
  const kind =
    streak > 0 && streak === days.length
      ? 'cycleCompleted'
      : extraDays.includes(streak)
        ? 'streakReached'
        : isMakeUp
          ? 'makeupSuccess'
          : 'signSuccess'
  return { kind, days: streak, coins } as const
}
