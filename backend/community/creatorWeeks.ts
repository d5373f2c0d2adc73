import type { Post, Records, Tally, User } from '../records'
import { Refusal } from '../envelope'

const day = 86_400_000
const week = 7 * day
/** The ranking's days begin when they do in Beijing. */
const zone = 8 * 3_600_000

const dateOf = (ms: number) => new Date(ms + zone).toISOString().slice(0, 10)

interface CreatorWeek {
  from: number
  to: number
  startAt: string
  endAt: string
}

/**
 * The week of the given date, or else the one that runs now. The first one began five days before this
 * world did, to the minute: so every start has the same ranking, and one worth showing on any day.
 */
export function creatorWeek({ clock }: Records, date?: string): CreatorWeek {
  const first = clock.start - 5 * day
  const within = date === undefined ? clock.now() : Date.parse(`${date}T23:59:59+08:00`)
  if (Number.isNaN(within)) throw new Refusal(400, 'Weeks are asked for by a date like 2026-01-31')
  const from = first + Math.floor((within - first) / week) * week
  return {
    from,
    to: from + week,
    startAt: `${dateOf(from)}T00:00:00+08:00`,
    endAt: `${dateOf(from + week - day)}T23:59:59+08:00`,
  }
}

/** Who won most new likes in this week, with the figures of the same days. */
export function rankingOf(records: Records, { from, to }: CreatorWeek) {
  const earned = (marks: Tally, post: Post) => {
    const age = Math.floor((to - post.createdAt) / week)
    const pressed = [...marks.by.values()].filter((at) => at >= from && at < to).length
    // Of the others nobody knows the day: half of them came in a post's first week, and so on.
    return pressed + Math.round(marks.others / 2 ** (age + 1))
  }
  const rows = new Map<User, { growth: number; posts: number; views: number }>()
  for (const post of records.posts.values()) {
    const author = records.users.get(post.authorId)
    if (!author || post.visibility === 'private' || post.createdAt >= to) continue
    const row = rows.get(author) ?? { growth: 0, posts: 0, views: 0 }
    row.growth += earned(post.likes, post)
    row.posts += 1
    row.views += earned(post.views, post)
    rows.set(author, row)
  }
  return [...rows]
    .map(([user, figures]) => ({ user, ...figures }))
    .filter(({ growth }) => growth > 0)
    .sort((a, b) => b.growth - a.growth)
}
