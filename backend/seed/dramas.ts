import { manifest, seedMedia } from '../media'
import { byFit } from '../match'
import type { Records } from '../records'
import { addPost } from './addPost'

const day = 86_400_000

/** The episodes of each series. */
export function seedDramas(records: Records) {
  const people = [...records.users.values()]
  for (const drama of [...records.tags.values()].filter((tag) => tag.scope === 'drama')) {
    byFit(manifest.clips, drama.look)
      .slice(0, 8)
      .forEach((clip, place) => {
        addPost(records, {
          id: String(Number(drama.id) * 100 + place + 1),
          author: people[9] ?? people[0]!,
          caption: `${drama.displayName.en}, part ${place + 1}: ${clip.title}`,
          media: [seedMedia(`d${drama.id}-${place + 1}`, clip.file, clip.cover, clip.seconds)],
          tagIds: [drama.id],
          createdAt: records.clock.start - (40 - place) * day,
          generation: null,
          episodeNumber: place + 1,
          liked: 900 - place * 70,
          moving: true,
        })
      })
  }
}
