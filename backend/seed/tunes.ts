/*
 * Adds audio posts by a single author, storing the bytes of each tune under the same URL that its
 * post names.
 */
import { manifest } from '../media'
import type { Records } from '../records'
import { tune } from '../making/tune'
import { addPost } from './addPost'

const hour = 3_600_000

/**
 * Made once when the module loads, so seeding again reuses the same bytes.
 */
const tunes = ['Lamp post waltz', 'Three a.m., no hurry', 'Kettle song'].map((title) => ({
  title,
  bytes: tune(title),
}))

/** Posts to listen to; their cover is a picture. */
export function seedTunes(records: Records) {
  // Users have to be seeded first, because the fallback author is simply the first one in the
  // records.
  const people = [...records.users.values()]
  const author = people.find((user) => user.username === 'emeka') ?? people[0]!
  tunes.forEach(({ title, bytes }, place) => {
    const url = `/uploads/tune-${place + 1}.wav`
    // Places 0, 1 and 2 take pictures 7, 18 and 29; a shorter manifest leaves the cover empty.
    const cover = manifest.pictures[place * 11 + 7]
    records.uploads.set(url, { bytes, type: 'audio/wav' })
    addPost(records, {
      id: String(9001 + place),
      author,
      caption: title,
      media: [
        {
          id: `tune-${place + 1}`,
          url,
          cover: cover ? `/media/${cover.file}` : '',
          mimeType: 'audio/wav',
          fileName: `${title}.wav`,
          seconds: 6,
        },
      ],
      tagIds: [],
      createdAt: records.clock.start - (place * 70 + 9) * hour,
      generation: null,
      liked: 60 - place * 9,
      contentType: 'audio',
      moving: false,
    })
  })
}
