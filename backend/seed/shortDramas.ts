import { userByName } from '../accounts'
import { manifest } from '../media'
import type { Records } from '../records'
import { demo } from './people'

const hour = 3_600_000

/** Newest first; those without a title are drafts that nobody has named yet. */
const titles = [
  'The lighthouse that answers',
  '',
  'Last train to Marrow Street',
  'Rent for a ghost',
  'My twin from flat 9',
  'The baker’s second life',
  '',
  'Eleven minutes of rain',
  'Cactus, my love',
  'The king of the car wash',
  'Somebody ate the moon',
  'Notes from the lift',
  'A very small revolution, told by the people who slept through it',
  'Grandmother drives at night',
  'The swimming teacher',
  '',
  'Two tickets, one seat',
  'What the parrot heard',
  'The island of lost umbrellas',
  'Our neighbour is a cloud',
  'Paper boats',
  'The long way to the fridge',
  'Midnight at the laundrette',
  'The man who sold Tuesdays',
  'Snow in the server room',
  'Call me when you land',
  'The last video shop',
]

export function seedShortDramas(records: Records) {
  const userId = userByName(records, demo.username)?.id
  if (!userId) return
  const covers = manifest.clips.map(({ cover }) => `/media/${cover}`)
  titles.forEach((title, place) => {
    const isDraft = !title || place % 3 === 2
    const updatedAt = records.clock.start - (place * 9 + 2) * hour
    const id = `d${101 + place}`
    // Far enough apart that neighbours never look alike.
    const clipCovers = [0, 1, 2].flatMap((clip) => covers[(place * 7 + clip) % covers.length] ?? [])
    records.shortDramas.set(id, {
      id,
      userId,
      type: isDraft ? 'draft' : 'drama',
      title,
      // A drama has a cover of its own, a draft only the pictures of its clips.
      cover: isDraft ? '' : (clipCovers[0] ?? ''),
      clipCovers,
      createdAt: updatedAt - (place % 5) * 20 * hour,
      updatedAt,
    })
  })
}
