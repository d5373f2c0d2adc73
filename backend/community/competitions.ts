import { newestFirst, postsUnder } from './posts'
import type { Competition, Post, Records } from '../records'
import { hotScoreOf } from '../views/post'

export interface Entry {
  competition: Competition
  post: Post
  /** Its place by heat, from 1. */
  rank: number
}

export const isOver = (records: Records, competition: Competition) =>
  competition.endAt <= records.clock.now()

/** The running ones first, then the latest that ended. */
export const allCompetitions = (records: Records) =>
  [...records.competitions.values()].sort((a, b) => b.endAt - a.endAt)

/** What has been entered, hottest first. */
export const entriesOf = (records: Records, competition: Competition): Entry[] =>
  newestFirst(postsUnder(records, competition.tagId))
    .sort((a, b) => hotScoreOf(b) - hotScoreOf(a))
    .map((post, place) => ({ competition, post, rank: place + 1 }))
