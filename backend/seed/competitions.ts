/*
 * Lays fifteen competitions end to end, from the running one back into the past, each with a tag
 * of its own, and enters existing posts by putting that tag on them. The loop carries `endAt`
 * backwards: where one competition starts, the one before it ended. Posts have to be in the
 * records already, since later ones are not looked at. A post gets one competition tag at most
 * here, because the periods do not overlap.
 */
import { byFit } from '../making/match'
import { manifest } from '../media'
import type { Records } from '../records'
import { addTag } from './addTag'
import { demo } from './people'

const day = 86_400_000

/** The running one first, then back through the weeks. Any picture fits any of them. */
const themes: [tag: string, look: string, title: string, description: string][] = [
  [
    'postcardsfromnowhere',
    'terracotta dream arches',
    'Postcards from nowhere',
    'Show us a place that is on no map.',
  ],
  [
    'madebeforebreakfast',
    'sunrise morning clouds',
    'Made before breakfast',
    'Ten minutes, no second try.',
  ],
  ['onecolouronly', 'violet avenue purple', 'One colour only', 'Choose one. Stay with it.'],
  [
    'fivequietseconds',
    'quiet argument calm',
    'Five quiet seconds',
    'Pictures and clips that lower the pulse.',
  ],
  ['thesmallestthing', 'rock candy crystals', 'The smallest thing', 'Go close. Closer.'],
  [
    'afterclosingtime',
    'harbour road rain',
    'After closing time',
    'What happens when everybody has left.',
  ],
  ['weatherofyourown', 'north sea storm', 'Weather of your own', 'Today it rains what you say.'],
  [
    'doorsandwindows',
    'harbour skyline folded',
    'Doors and windows',
    'Something is always on the other side.',
  ],
  [
    'asongyoucansee',
    'abstract flow night',
    'A song you can see',
    'Pick a tune and draw what it does.',
  ],
  ['lostandfound', 'underwater ruins', 'Lost and found', 'Somebody put it there. Tell us who.'],
  ['upsidedown', 'marble games surreal', 'Upside down', 'Gravity has the week off.'],
  ['dearfuture', 'mars scifi', 'Dear future', 'One picture for the people after us.'],
  [
    'gardenparty',
    'botanical daisies warm',
    'Garden party',
    'Everything grows. Everybody is invited.',
  ],
  ['nightlight', 'space rings green', 'Night light', 'One lamp, the rest is yours.'],
  ['helloworld', 'landscape spring green', 'Hello, world', 'The very first one. Be kind.'],
]

/** One that runs and those of the weeks before it; what people posted meanwhile has been entered. */
export function seedCompetitions(records: Records) {
  const { start } = records.clock
  // Covers come from landscape pictures only; the tag's own picture, chosen in addTag, may have
  // any shape.
  const wide = manifest.pictures.filter(({ width, height }) => width > height)
  const me = [...records.users.values()].find(({ username }) => username === demo.username)
  let endAt = start + 9 * day

  themes.forEach(([name, look, title, description], place) => {
    const running = place === 0
    // The running one lasts 21 days and ends nine days after `start`, so it began 12 days before
    // it. The next in the list ended at that moment and began 19 days before `start`, the one
    // after that 26.
    const startAt = endAt - (running ? 21 : 7) * day
    const tag = addTag(records, {
      id: String(901 + place),
      name,
      displayName: { en: title },
      scope: 'competition',
      look,
      summary: description,
    })
    const picture = byFit(wide, look)[0]
    records.competitions.set(String(601 + place), {
      id: String(601 + place),
      tagId: tag.id,
      title,
      description,
      cover: picture ? `/media/${picture.file}` : '',
      startAt,
      endAt,
      prizes: running ? [5000, 3000, 1500, 500, 500, 500] : [1000, 500, 250],
      otherParticipants: running ? 1180 : 940 - place * 53,
    })
    for (const post of records.posts.values()) {
      // The end is excluded, so a post made exactly when one competition ends counts for the
      // following one alone.
      const meanwhile = post.createdAt >= startAt && post.createdAt < endAt
      // The demo account enters with each fitting post, the others only where the id does not
      // divide by 3: post 20001 stays out, 20002 goes in.
      const enters = post.authorId === me?.id || Number(post.id) % 3 > 0
      // Drama episodes carry a number and are kept out.
      const fits = post.episodeNumber === null
      if (meanwhile && enters && fits) post.tagIds.unshift(tag.id)
    }
    endAt = startAt
  })
}
