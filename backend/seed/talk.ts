/*
 * Writes comments under every post and work, then a long run of replies under one comment of the
 * most liked post. Likes decide how many comments a thread aims for; talk picks writers, texts and
 * times, and add stores each comment. All choices come from one seeded generator handed through
 * the calls, so the order of posts, works and draws shapes the result.
 */
import { type Random, randomOf } from '../random'
import { type Comment, countOf, type Records, tally } from '../records'
import { answers, remarks } from './remarks'

const minute = 60_000

/** Comments under posts and works, more of them where more people were. */
export function seedTalk(records: Records) {
  const random = randomOf(23)
  const posts = [...records.posts.values()]
  // Sorted as a copy, so the loop below keeps the order of the records. Undefined when there are
  // no posts.
  const [favourite] = posts.toSorted((a, b) => countOf(b.likes) - countOf(a.likes))

  for (const post of posts) {
    const { id, authorId, createdAt, likes } = post
    // A post with 450 likes aims for 10 to 12 comments; 14 is the most. The number is drawn for
    // the favourite as well, though its 80 replaces the result.
    const usual = Math.min(14, Math.round(countOf(likes) / 45) + random.whole(0, 2))
    const count = post === favourite ? 80 : usual
    talk(records, { subject: `post:${id}`, authorId, since: createdAt, count }, random)
  }
  for (const { galleryId, userId, createdAt, likes } of records.generations.values()) {
    const count = Math.min(6, Math.round(countOf(likes) / 90) + random.whole(0, 1))
    const thread: Thread = {
      subject: `gallery:${galleryId}`,
      authorId: userId,
      since: createdAt,
      count,
    }
    talk(records, thread, random)
  }

  // One thread that is longer than a page of replies.
  const people = [...records.users.keys()]
  // The map keeps the order of insertion, so this finds the comment that was stored first under
  // the favourite, which isn't necessarily the oldest by a rule of its own.
  const first = [...records.comments.values()].find(
    ({ subject }) => subject === `post:${favourite?.id}`,
  )
  if (!first) return
  answers.forEach((content, place) =>
    add(records, {
      subject: first.subject,
      authorId: random.pick(people),
      content,
      createdAt: first.createdAt + (place + 1) * 7 * minute,
      parentId: first.id,
    }),
  )
}

/**
 * What talk needs to know of a post or a work, so that both go through the same code.
 */
interface Thread {
  subject: Comment['subject']
  /** Who made what the others talk about, and now and then answers. */
  authorId: string
  since: number
  /**
   * An upper limit: talk skips some turns, so fewer comments may come out.
   */
  count: number
}

/**
 * The time since the post is cut into count equal slots and each turn writes in its own, which
 * keeps the comments in order of time.
 */
function talk(records: Records, { subject, authorId, since, count }: Thread, random: Random) {
  const people = [...records.users.values()]
  // Five days at most, and less for something younger, so that no comment lies after the start of
  // the clock.
  const span = Math.min(records.clock.start - since, 5 * 24 * 60 * minute)
  const said = new Set<string>()
  for (let place = 0; place < count; place++) {
    const writer = random.pick(people)
    const content = random.pick(remarks[writer.preferredLanguage] ?? remarks.en!)
    // No text appears twice among the comments of a thread, and authors don't comment on their own
    // work. A skipped turn isn't made up for.
    if (said.has(content) || writer.id === authorId) continue
    said.add(content)
    // With 4 turns over 5 days, turn 1 and a draw of 0.5 give 1.5 / 4 of the span, or 1.875 days
    // after the post.
    const createdAt = since + (span * (place + random.next())) / count
    // The cube keeps most like counts low: a draw of 0.5 gives 5, and 39 is the most.
    const comment = add(records, {
      subject,
      authorId: writer.id,
      content,
      createdAt,
      parentId: null,
      liked: Math.floor(random.next() ** 3 * 40),
    })
    // About one comment in four is answered by the author half an hour later, or at the start of
    // the clock if that comes first.
    if (random.next() < 0.25) {
      add(records, {
        subject,
        authorId,
        content: random.pick(answers),
        createdAt: Math.min(createdAt + 30 * minute, records.clock.start),
        parentId: comment.id,
      })
    }
  }
}

/**
 * Gives the comment its id, cuts the date to whole milliseconds and turns the optional number of
 * likes into a tally. The stored comment is returned because a reply needs its id as parentId.
 */
function add(records: Records, given: Omit<Comment, 'id' | 'likes'> & { liked?: number }) {
  // Field by field: two thousand spread records would cost every browser test ten milliseconds.
  const comment: Comment = {
    id: records.newId(),
    subject: given.subject,
    authorId: given.authorId,
    content: given.content,
    createdAt: Math.trunc(given.createdAt),
    parentId: given.parentId,
    likes: tally(given.liked),
  }
  records.comments.set(comment.id, comment)
  return comment
}
