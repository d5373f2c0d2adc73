/*
 * Decides whether a user may post and turns a request body into a post. permissionOf reports the
 * first obstacle it finds, while readPost checks text, kind, media, topics and generated work in
 * turn and throws a Refusal at the first fault. readPost neither asks permissionOf nor stores its
 * result; both are left to the caller. It does have side effects: it can change the wall flag of a
 * generation and start the transcoding timer. All times come from the clock in the records, never
 * from the system.
 */
import { allCompetitions, isOver } from './competitions'
import type { Call } from '../context'
import { iso, Refusal } from '../envelope'
import { givenMedia } from '../media'
import { type Media, type Post, tally, type User } from '../records'
import { textOf } from '../request'
import { auditOf } from './textAudit'

const day = 86_400_000
const dailyPostLimit = 20

/** Who may post now, and if not, why; the client asks before it opens the form, the server when the post comes. */
export function permissionOf(c: Call, user: User) {
  const { posts, clock } = c.var.records
  const now = clock.now()
  // A sliding window of 24 hours, not a calendar day. Posts dated at or before the start of the
  // clock don't count towards the limit.
  const dailyPostCount = [...posts.values()].filter(
    (post) =>
      post.authorId === user.id && post.createdAt > now - day && post.createdAt > clock.start,
  ).length
  const unlockAt = user.createdAt + day
  const emailBound = user.emailVerifiedAt !== null
  // The order is that of the steps a user can take, and only the first obstacle is told. An empty
  // reason means that posting is allowed, so a new obstacle needs a text of its own.
  const reason = !user.agreementAccepted
    ? 'Please accept the posting guidelines first'
    : !emailBound
      ? 'Please verify your e-mail address first'
      : unlockAt > now
        ? 'New accounts can post after 24 hours'
        : dailyPostCount >= dailyPostLimit
          ? `That was the daily limit of ${dailyPostLimit} posts. See you tomorrow!`
          : user.postingPaused
            ? 'Posting is paused for this account. Our support can tell you more.'
            : ''
  // Seconds are rounded up, so 1 ms left still reads as 1 and 0 appears only once the account's
  // first day is over.
  return {
    canPost: reason === '',
    reason,
    dailyPostLimit,
    dailyPostCount,
    agreementAccepted: user.agreementAccepted,
    emailBound,
    registeredAt: iso(user.createdAt),
    unlockAt: iso(unlockAt),
    remainingSeconds: Math.max(0, Math.ceil((unlockAt - now) / 1000)),
  }
}

const kinds = ['image', 'carousel', 'video', 'audio'] as const

/** The post that the body describes: a new one, or the old one with its changes. */
export function readPost(c: Call, body: Record<string, unknown>, old: Post | null): Post {
  const { records, me } = c.var
  const caption = textOf(body.content).trim()
  if (caption.length > 500) throw new Refusal(400, 'Please use at most 500 characters')
  // Only "rejected" stops a post; a text marked "manual_review" goes through like an approved one.
  const { status, message } = auditOf(caption)
  if (status === 'rejected') throw new Refusal(400, message)
  const contentType = kinds.find((kind) => kind === body.contentType)
  if (!contentType) throw new Refusal(400, 'This kind of post is not known')

  // A file the post already had keeps its stored entry, found by address, so an edit can't
  // overwrite what is known about it.
  const media = givenMedia(c, body.mediaMetadata).map(
    (file) => old?.media.find(({ url }) => url === file.url) ?? file,
  )
  if (media.length === 0) throw new Refusal(400, 'Please add a picture or a video')
  const hasVideo = media.some(({ mimeType }) => mimeType.startsWith('video/'))
  // A video must stand alone: with one picture beside it there are 2 files against a limit of 1.
  // Without a video, 20 pass and 21 don't.
  if (media.length > (hasVideo ? 1 : 20))
    throw new Refusal(400, 'A post has room for one video or for 20 pictures')
  const refused = [...records.files.values()].find(
    ({ moderation, path }) => moderation === 'rejected' && media.some(({ url }) => url === path),
  )
  if (refused) throw new Refusal(400, refused.moderationReason)

  // Anything but an array counts as no topics, so an edit that leaves them out removes them.
  const tagIds = Array.isArray(body.tagIDs) ? body.tagIDs.map(textOf) : []
  if (tagIds.some((id) => !records.tags.has(id)))
    throw new Refusal(400, 'One of the topics no longer exists')
  // Only a newly added topic is held against the end of its competition. A post that was entered
  // in time can still be edited afterwards.
  const missed = allCompetitions(records).find(
    (competition) =>
      tagIds.includes(competition.tagId) &&
      !old?.tagIds.includes(competition.tagId) &&
      isOver(records, competition),
  )
  if (missed) throw new Refusal(400, `"${missed.title}" has ended`)

  const generation = records.generations.get(textOf(body.generationID) || (old?.generationId ?? ''))
  if (generation && generation.userId !== me?.id)
    throw new Refusal(403, 'This work belongs to somebody else')
  // An edit can take a work off the wall, but not hang it there again: its form always begins with "yes".
  if (generation && body.publishToGallery === false) generation.publishToGallery = false
  // All refusals lie above these two assignments, so a post that is turned down leaves the work's
  // flag as it was.
  if (generation && body.publishToGallery === true && !old) generation.publishToGallery = true

  // The order of the fields matters. Those before "...old" are defaults for a new post; the old
  // one overrides them and so keeps its id, author, date, tallies and generation. Those after it
  // come from the body and replace the old values.
  const post: Post = {
    id: records.newId(),
    authorId: me?.id ?? '',
    createdAt: records.clock.now(),
    transcoding: false,
    generationId: generation?.id ?? null,
    toolId: generation?.toolId ?? null,
    episodeNumber: null,
    likes: tally(),
    favorites: tally(),
    views: tally(),
    ...old,
    contentType,
    caption,
    media,
    tagIds,
    visibility: body.visibility === 'private' ? 'private' : 'public',
  }
  if (!old && contentType === 'video') transcode(c, post, media)
  return post
}

/**
 * The timer changes this very object, so the caller has to store the post itself; a copy would
 * stay in transcoding for ever.
 */
function transcode(c: Call, post: Post, media: Media[]) {
  // Our own results are ready to play; only uploads take a moment.
  if (!media.some((file) => file.url.startsWith('/uploads/'))) return
  post.transcoding = true
  c.var.records.clock.later(4000, () => (post.transcoding = false))
}
