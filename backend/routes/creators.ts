/*
 * Ranks creators by their growth in one week and names the prize for each rank. weekStart picks
 * the week, rankingOf supplies its rows in order, and only the requested page is turned into full
 * items.
 */
import { Hono } from 'hono'
import type { Api } from '../context'
import { creatorWeek, rankingOf } from '../community/creatorWeeks'
import { list, ok, pageOf } from '../envelope'
import { authorView } from '../views/user'

export const creators = new Hono<Api>()

creators.get('/creators/leaderboard/growth', (c) => {
  const { records } = c.var
  const week = creatorWeek(records, c.req.query('weekStart'))
  // Ranks are given before the page is cut, so they run on: with ten rows a page, the second page
  // starts at rank 11.
  const ranked = rankingOf(records, week).map((row, place) => ({ ...row, rank: place + 1 }))
  return ok(c, {
    period: { startAt: week.startAt, endAt: week.endAt },
    items: pageOf(c, ranked).rows.map(({ user, rank, growth, posts, views }) => {
      const { id, avatar, nickname, username, isFollowing } = authorView(c, user)
      return {
        userId: id,
        rank,
        avatar,
        nickname,
        username,
        growthScore: growth,
        postCount: posts,
        viewCount: views,
        isFollowing,
      }
    }),
  })
})

/**
 * The position is the rank minus 1: 500 for rank 1, 100 for ranks 4 and 5, 50 for ranks 6 to 10.
 */
const prizes = [500, 300, 200, 100, 100, 50, 50, 50, 50, 50]

creators.get('/creators/leaderboard/growth/prize-tiers', (c) =>
  list(
    c,
    prizes.map((prizeValue, place) => ({ rank: place + 1, prizeValue })),
    (tier) => tier,
  ),
)
