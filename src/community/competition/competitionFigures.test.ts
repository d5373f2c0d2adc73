import { expect, test, vi } from 'vitest'
import {
  competitionProgressPercent,
  daysLeft,
  deadlineDate,
  isJoinable,
  totalPrize,
} from './competitionFigures'

const at = (day: number, ms = 0) => new Date(Date.UTC(2026, 0, day) + ms).toISOString()

test.each([
  ['half way', { startAt: at(1), endAt: at(21) }, 50, 10, true],
  ['its last moment', { startAt: at(1), endAt: at(11, 1) }, 100, 1, true],
  ['over', { startAt: at(1), endAt: at(11) }, 100, 0, false],
  ['to come', { startAt: at(15), endAt: at(21) }, 0, 10, true],
  ['closed early', { startAt: at(1), endAt: at(21), status: 'ended' }, 50, 10, false],
  ['ends before it starts', { startAt: at(21), endAt: at(15) }, 0, 4, true],
  ['without dates', {}, 0, null, true],
])('a competition that is %s', (_, competition, percent, days, joinable) => {
  vi.useFakeTimers({ now: Date.parse(at(11)) })
  expect(Math.round(competitionProgressPercent(competition))).toBe(percent)
  expect(daysLeft(competition)).toBe(days)
  expect(isJoinable(competition)).toBe(joinable)
})

test('prizes add up, whatever else is among them', () => {
  const tiers = [{ prizeValue: 500 }, { prizeValue: NaN }, {}, { prizeValue: 250 }]
  expect(totalPrize({ prizeTiers: tiers })).toBe(750)
  expect(totalPrize({ prizeTiers: [{}] })).toBe(0)
  expect(totalPrize({ prizeTiers: [] })).toBeNull()
})

test('the deadline is the same day all over the world', () => {
  expect(deadlineDate({ endAt: '2026-01-31T23:30:00-05:00' })).toBe('2026-02-01')
  expect(deadlineDate({ endAt: 'soon' })).toBe('-')
})
