import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { CommunityComment } from '#/data/comments/commentApi'
import { createCharacterAvatar } from '#/ui/people/userDisplay'
import { mapCommentItem, mapCommentList } from './commentItem'

const labels = {
  justNow: 'now',
  minutesAgo: (n: number) => `${n}m`,
  hoursAgo: (n: number) => `${n}h`,
  daysAgo: (n: number) => `${n}d`,
}
const now = Date.parse('2026-01-10T00:00:00Z')
const before = (seconds: number) => new Date(now - seconds * 1000).toISOString()

beforeEach(() => void vi.useFakeTimers({ now }))
afterEach(() => void vi.useRealTimers())

test.each([
  [undefined, 'now'],
  ['yesterday', 'yesterday'],
  [before(-100), 'now'],
  [before(59), 'now'],
  [before(60), '1m'],
  [before(3599), '59m'],
  [before(3600), '1h'],
  [before(86_399), '23h'],
  [before(400 * 86_400), '400d'],
])('what was written at %s is from "%s"', (createdAt, time) =>
  expect(mapCommentItem({ createdAt }, 0, labels).time).toBe(time),
)

test('a record that says nothing is still a comment, one that no request can name', () => {
  expect(mapCommentItem({}, 3, labels)).toEqual({
    id: 'comment-3',
    isLocal: true,
    authorId: '',
    author: 'User',
    avatar: createCharacterAvatar('User'),
    content: '',
    time: 'now',
    location: '',
    likes: '0',
    isLiked: false,
    isPostAuthor: false,
    replies: [],
    replyCount: 0,
  })
})

test('the author is found wherever the record keeps it; the viewer is shown as they are now', () => {
  const viewer = { id: 7, username: 'neo', avatar: 'https://cdn.test/new.png' }
  const map = (record: CommunityComment) =>
    mapCommentItem(record, 0, labels, { viewer, postAuthorId: 9 })
  expect(map({ userId: '7', author: { username: 'old' } })).toMatchObject({
    author: 'neo',
    avatar: 'https://cdn.test/new.png',
    isPostAuthor: false,
  })
  expect(map({ user: { id: 9, nickname: '😀 سارة', username: 'sara' } })).toMatchObject({
    author: 'sara',
    avatar: createCharacterAvatar('😀 سارة'),
    isPostAuthor: true,
  })
})

test('oldest first, undated ones before; equal moments by id', () => {
  const createdAt = before(10)
  const records = [
    { id: 3, createdAt: before(5) },
    { id: 9, createdAt },
    { id: 10, createdAt },
    null,
    { id: 4 },
  ] as CommunityComment[]
  expect(mapCommentList(records, labels).map(({ id }) => id)).toEqual(['4', '10', '9', '3'])
  expect(records[0]!.id).toBe(3)
})

test('replies come from the first list there is, and the higher count holds', () => {
  const two = [{ id: 1 }, { id: 2 }]
  const countOf = (record: CommunityComment) => {
    const { replies, replyCount } = mapCommentItem(record, 0, labels)
    return [replies.length, replyCount]
  }
  expect(countOf({ replies: [], children: two })).toEqual([0, 0])
  expect(countOf({ replies: null, subComments: two, repliesCount: '5' })).toEqual([2, 5])
  expect(countOf({ children: two, repliesCount: 1 })).toEqual([2, 2])
})
