/*
 * Walks through 1000 places, clips on even ones and pictures on odd ones, and makes a work for
 * each; both works of every second pair are posted too. Users and tools have to be seeded before,
 * since authors and tool ids come from there. A work and its post share author, time, media and
 * likes.
 */
import { manifest, seedMedia } from '../media'
import { randomOf } from '../random'
import type { Records } from '../records'
import { addGeneration } from './addGeneration'
import { addPost } from './addPost'

const minute = 60_000

/** Lists as long as on a busy day: 500 clips and 500 pictures on the works wall, half of each posted. */
export function seedCrowd(records: Records) {
  const random = randomOf(41)
  const people = [...records.users.values()]
  const toolOf = (output: string) =>
    [...records.tools.values()].find((tool) => tool.isActive && tool.output === output)?.id ?? ''
  const tools = { video: toolOf('video'), image: toolOf('image') }

  for (let place = 0; place < 1000; place++) {
    // Clip and picture of a pair share a turn: place 5 is the picture of turn 2, with work id 1006
    // and, as 2 is even, post 20006.
    const turn = Math.floor(place / 2)
    const moving = place % 2 === 0
    const id = String(1001 + place)
    // Starts over when the manifest has fewer clips than there are turns; an empty list gives
    // undefined and ends the seeding below.
    const clip = manifest.clips[turn % manifest.clips.length]
    const picture = manifest.pictures[turn % manifest.pictures.length]
    if (!clip || !picture) return
    const work = {
      author: random.pick(people),
      createdAt: records.clock.start - (place + 1) * 7 * minute,
      media: [
        moving
          ? seedMedia(`m${id}`, clip.file, clip.cover, clip.seconds)
          : seedMedia(`m${id}`, picture.file),
      ],
      liked: random.whole(0, 900),
    }
    const title = `${(moving ? clip : picture).title}, take ${turn + 1}`
    const generation = addGeneration(records, {
      ...work,
      id,
      toolId: moving ? tools.video : tools.image,
      prompt: title,
    })
    if (turn % 2) continue
    addPost(records, {
      ...work,
      id: String(20_001 + place),
      caption: title,
      tagIds: [],
      generation,
      moving,
    })
  }
}
