/*
 * Fills in what a seeded post leaves unsaid and puts it into the records under its own id. The
 * given fields are spread last and win over the defaults, which is how seedDramas sets
 * `episodeNumber`.
 */
import { type Generation, type Post, type Records, tally, type User } from '../records'

/** A post with as many saves and views as its likes let expect. */
export function addPost(
  records: Records,
  given: Pick<Post, 'id' | 'caption' | 'media' | 'tagIds' | 'createdAt'> & {
    author: User
    generation: Generation | null
    liked: number
    moving: boolean
  } & Partial<Post>,
) {
  // `tagIds` stays the caller's own array and seedCompetitions adds to it later, so two posts must
  // not share one.
  const { author, generation, liked, moving, ...rest } = given
  records.posts.set(given.id, {
    authorId: author.id,
    contentType: moving ? 'video' : given.media.length > 1 ? 'carousel' : 'image',
    visibility: 'public',
    transcoding: false,
    generationId: generation?.id ?? null,
    toolId: generation?.toolId ?? null,
    episodeNumber: null,
    likes: tally(liked),
    favorites: tally(Math.round(liked / 5)),
    views: tally(liked * 23 + 40),
    ...rest,
  })
}
