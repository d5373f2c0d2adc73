import { expect, test, vi } from 'vitest'
import { createTexts } from '#/core/language/texts'
import { formatTopicDetailTime } from './formatTopicDetailTime'
import { recentAuthors } from './recentAuthors'
import { topicLikesText } from './TopicFeedCard'

test.each([
  [undefined, '0'],
  [999, '999'],
  [1000, '1.0k'],
  [12_345, '12.3k'],
  [999_999, '1000.0k'],
  [2_500_000, '2.5m'],
])('%s likes are written as %s', (likes, text) => expect(topicLikesText(likes)).toBe(text))

test.each([
  [-5_000, 'Just now'],
  [59_999, 'Just now'],
  [60_000, '1m ago'],
  [3_600_000, '1h ago'],
  [604_799_999, '6d ago'],
  [604_800_000, new Date(0).toLocaleDateString()],
])('%i ms ago reads "%s"', (passed, text) => {
  vi.useFakeTimers({ now: passed })
  const t = createTexts('en', 'community.topicDetail')
  expect(formatTopicDetailTime(new Date(0).toISOString(), t)).toBe(text)
  expect(formatTopicDetailTime('yesterday', t)).toBe('')
})

test('whoever has posted last comes first, and each person once', () => {
  const by = (id: number, day?: number) => ({
    id: `${id}-${day}`,
    author: { id },
    createdAt: day && new Date(Date.UTC(2026, 0, day)).toISOString(),
  })
  const posts = [by(1), by(2, 3), by(3, 9), by(2, 12), by(4, 5), by(5, 1), by(6, 2), by(7, 4)]
  const ids = recentAuthors(posts as Parameters<typeof recentAuthors>[0]).map(({ id }) => id)
  expect(ids).toEqual(['2', '3', '4', '7', '6', '5'])
})
