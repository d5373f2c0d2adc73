import { expect, test } from 'vitest'
import { onRank, prizeTexts, readRanking, weekBefore } from './creatorRanking'

test.each([
  ['2025-01-06T00:00:00+08:00', '2024-12-30'],
  ['2025-03-03', '2025-02-24'],
  ['Mon, 03 Mar 2025 12:00:00', '2025-02-24'],
  ['soon', ''],
  ['', ''],
])('the week before the one that starts on "%s" starts on "%s"', (startAt, expected) => {
  expect(weekBefore(startAt)).toBe(expected)
})

const nameless = (id: string) => `User${id}`

test('records with half of their fields missing still make a ranking', () => {
  const ranking = readRanking(
    {
      week_start_at: '2025-01-06T00:00',
      endAt: '2025-01-12T23:59',
      items: [
        { userId: 42, rank: 2, likeCount: 7 },
        { userId: 'a', rank: 1, nickname: 'Ana', growthScore: 0, likeCount: 9 },
        { userId: 'b', rank: 1, username: 'ben' },
      ],
    },
    nameless,
  )!
  expect(ranking.period).toBe('2025-01-06 00:00～2025-01-12 23:59')
  expect(ranking.rows.map(({ name, description, growthScore }) => [name, description, growthScore]))
    // Ana's own figure is 0; her likes do not count.
    .toEqual([
      ['Ana', '@Ana', '0'],
      ['ben', '@ben', '0'],
      ['User42', '@42', '7'],
    ])
  expect(onRank(ranking.rows, 1)?.name).toBe('ben')
  expect(onRank(ranking.rows, 3)).toBeUndefined()
})

test('an answer that does not tell its week is none', () => {
  expect(readRanking(null, nameless)).toBeNull()
  expect(readRanking({ items: [], period: { startAt: '2025-01-06' } }, nameless)).toBeNull()
})

test('prizes stand at their rank, else at their place in the list', () => {
  const tiers = [{ rank: 1, prizeValue: 500 }, { coins: 300 }, { rank: 5, reward: 50 }, { rank: 3 }]
  expect(prizeTexts(tiers)).toEqual(['500', '300', , , '50']) // eslint-disable-line no-sparse-arrays
  expect(prizeTexts(null)).toEqual([])
})
