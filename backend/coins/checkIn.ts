import { moveCoins } from './coins'
import type { Records, User } from '../records'

export const cycleLength = 28
/** Every week of a cycle brings one chance to make up for yesterday; it cannot be saved. */
const stageLength = 7

export const dailyCoins = 3
/** What a streak brings on top on these days of the cycle. */
export const streakCoins = new Map([
  [7, 20],
  [14, 20],
  [21, 20],
  [28, 88],
])

/** The days somebody checked in, and those on which that was for the day before. Days are counted from 1970. */
export interface CheckIns {
  days: Set<number>
  madeUpOn: Set<number>
}

export const checkInsOf = (records: Records, user: User) => {
  const own: CheckIns = records.checkIns.get(user.id) ?? { days: new Set(), madeUpOn: new Set() }
  records.checkIns.set(user.id, own)
  return own
}

/** The day on the wall calendar of this machine, as the client compares it with its own. */
export function dayOf(ms: number) {
  const time = new Date(ms)
  return Date.UTC(time.getFullYear(), time.getMonth(), time.getDate()) / 86_400_000
}

export const dateOf = (day: number) => new Date(day * 86_400_000).toISOString().slice(0, 10)

/**
 * Where somebody stands today. A cycle begins anew after its last day and after a day that was missed
 * for good: yesterday can still be made up while there is a chance, an older day cannot.
 */
export function standingOf({ days, madeUpOn }: CheckIns, today: number) {
  const chanceSince = (start: number) => {
    const stage = start + Math.floor((today - start) / stageLength) * stageLength
    return ![...madeUpOn].some((day) => day >= stage)
  }
  let start = Math.min(today, ...days)
  for (let day = start; day < today; day += 1) {
    const isLast = day - start === cycleLength - 1
    const canWait = day === today - 1 && !isLast && chanceSince(start)
    if (isLast || !(days.has(day) || canWait)) start = day + 1
  }
  const runUpTo = (last: number) => {
    let length = 0
    while (last - length >= start && days.has(last - length)) length += 1
    return length
  }
  let unbroken = 0
  while (days.has(start + unbroken)) unbroken += 1
  return {
    start,
    streak: runUpTo(days.has(today) ? today : today - 1),
    /** Days since the start without a gap: what the extra coins are counted by. */
    unbroken,
    chances: chanceSince(start) ? 1 : 0,
  }
}

/** Checks in for today, or for yesterday; a text says why not. */
export function checkIn(records: Records, user: User, day: number) {
  const own = checkInsOf(records, user)
  const today = dayOf(records.clock.now())
  const before = standingOf(own, today)
  const isLate = day !== today
  if (own.days.has(day)) return 'You have already checked in on this day'
  if (isLate && (day !== today - 1 || day < before.start))
    return 'Only yesterday can be made up for'
  if (isLate && before.chances === 0) return 'You have no make-up chances left'

  own.days.add(day)
  if (isLate) own.madeUpOn.add(today)
  const { streak, unbroken } = standingOf(own, today)
  // A day that closes a gap can reach a reward that today's check-in alone could not.
  const extra = [...streakCoins]
    .filter(([reached]) => reached > before.unbroken && reached <= unbroken)
    .reduce((sum, [, coins]) => sum + coins, 0)
  const description = isLate ? 'Make-up check-in' : 'Daily check-in'
  moveCoins(records, user, 'REWARD', dailyCoins + extra, description)
  return { base: dailyCoins, extra, streak }
}
