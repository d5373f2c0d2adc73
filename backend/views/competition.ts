/*
 * Shapes competitions and their ranked entries for the client. An entry is a post seen as a
 * contribution, so its title, counts and media come from the post, while the rank arrives with the
 * entry.
 */
import { entriesOf, type Entry, isOver } from '../community/competitions'
import type { Call } from '../context'
import { iso } from '../envelope'
import { absolute } from '../media'
import { type Competition, countOf } from '../records'
import { competitionRules } from '../seed/competitionRules'
import { mediaView } from './media'
import { hotScoreOf } from './post'

/**
 * Participants are a stored number plus the entries found now: 120 stored and 3 entries give 123.
 * Prize ranks start at 1, following the order of the prizes. The rules are spread last, so a key
 * of the same name in them would win.
 */
export function competitionView(c: Call, competition: Competition) {
  const { records } = c.var
  return {
    id: competition.id,
    hashtagId: competition.tagId,
    title: competition.title,
    description: competition.description,
    coverImageUrlH5: absolute(c, competition.cover),
    coverImageUrlPc: absolute(c, competition.cover),
    startAt: iso(competition.startAt),
    endAt: iso(competition.endAt),
    status: isOver(records, competition) ? 'ended' : 'active',
    participantCount: competition.otherParticipants + entriesOf(records, competition).length,
    prizeTiers: competition.prizes.map((prizeValue, place) => ({ rank: place + 1, prizeValue })),
    ...competitionRules,
  }
}

/**
 * An author missing from the records leaves an empty nickname instead of failing.
 */
export function entryView(c: Call, { competition, post, rank }: Entry) {
  const author = c.var.records.users.get(post.authorId)
  return {
    id: `${competition.id}${post.id}`,
    refPostId: post.id,
    userId: post.authorId,
    userNickname: author?.nickname ?? '',
    userAvatar: absolute(c, author?.avatar ?? ''),
    title: post.caption,
    description: '',
    competitionTitle: competition.title,
    hotScore: hotScoreOf(post),
    likeCount: countOf(post.likes),
    favoriteCount: countOf(post.favorites),
    rank,
    mediaFiles: post.media.map((media) => mediaView(c, media)),
  }
}
