import { type Generation, type Records, tally, type User } from '../records'

/** A finished work on the works wall, with as many saves and views as its likes let expect. */
export function addGeneration(
  records: Records,
  given: Pick<Generation, 'id' | 'toolId' | 'createdAt' | 'media'> & {
    author: User
    prompt: string
    liked: number
  },
) {
  const { author, prompt, liked, ...rest } = given
  const generation: Generation = {
    ...rest,
    id: `2000000000000${given.id.padStart(6, '0')}`,
    userId: author.id,
    parameters: { prompt },
    status: 'completed',
    errorMessage: '',
    cost: records.tools.get(given.toolId)?.costPoints ?? 0,
    run: 1,
    text: '',
    publishToGallery: true,
    galleryId: `30${given.id}`,
    likes: tally(liked),
    favorites: tally(Math.round(liked / 6)),
    views: tally(liked * 17),
  }
  records.generations.set(generation.id, generation)
  return generation
}
