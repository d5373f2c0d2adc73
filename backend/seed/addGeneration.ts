import { type Generation, type Records, tally, type User } from '../records'

/** A finished work on the works wall, with as many saves and views as its likes let expect. */
export function addGeneration(
  records: Records,
  {
    id,
    author,
    toolId,
    prompt,
    createdAt,
    media,
    liked,
  }: Pick<Generation, 'id' | 'toolId' | 'createdAt' | 'media'> & {
    author: User
    prompt: string
    liked: number
  },
) {
  const generation: Generation = {
    id: `2000000000000${id.padStart(6, '0')}`,
    userId: author.id,
    toolId,
    parameters: { prompt },
    status: 'completed',
    errorMessage: '',
    cost: records.tools.get(toolId)?.costPoints ?? 0,
    createdAt,
    run: 1,
    text: '',
    media,
    publishToGallery: true,
    galleryId: `30${id}`,
    likes: tally(liked),
    favorites: tally(Math.round(liked / 6)),
    views: tally(liked * 17),
  }
  records.generations.set(generation.id, generation)
  return generation
}
