/*
 * Spreads the pictures and clips of the manifest over the users as generations, and posts a part
 * of them. The media are first mixed into one list, and a work's place in it decides its ids,
 * whether it is posted and when it gets extra files. Time runs backwards along that list, so later
 * places are older. Users, tools and topic tags must already be in the records, and the oddities
 * come last because they alter finished posts and generations.
 */
import { type Clip, manifest, type Picture, seedMedia } from '../media'
import { byFit } from '../making/match'
import { type Random, randomOf } from '../random'
import type { Media, Records, User } from '../records'
import { addGeneration } from './addGeneration'
import { addPost } from './addPost'
import { captions, clipCaptions } from './captions'
import { demo } from './people'

const hour = 3_600_000

/**
 * A name that stands twice has two chances in a pick. These names are also the ones that
 * specialTools skips.
 */
const everydayTools = {
  image: ['text_to_image', 'text_to_image', 'poster_design', 'image_to_image'],
  video: ['text_to_video', 'seamless_loop'],
}

/** Every picture and clip is a work on the works wall; the better half has also been posted. */
export function seedWorks(records: Records) {
  // One source serves the whole run, so adding or removing a draw anywhere shifts the values that
  // follow it.
  const random = randomOf(11)
  const people = [...records.users.values()]
  const me = people.find((user) => user.username === demo.username)
  const toolNamed = (name: string) =>
    [...records.tools.values()].find((tool) => tool.name === name)?.id ?? ''
  const imageTools = everydayTools.image.map(toolNamed)
  const videoTools = everydayTools.video.map(toolNamed)
  const caption = captionsInTurn()
  const topicsOf = topicFinder(records)
  let age = 0.4 * hour

  const works = mixed(manifest.pictures, manifest.clips)
  // The filter runs before the slice, so isPosted sees the same places as in the loop below. The
  // first 30 posted works keep their everyday tools.
  const special = specialTools(records, works.filter(isPosted).slice(30))
  works.forEach((work, place) => {
    const moving = 'seconds' in work
    // Busy lately, quieter the further back one scrolls.
    age = age * 1.01 + random.whole(20, 420) * 60_000
    // Places 4, 13, 22 and so on go to the demo account. Likes grow exponentially with the draw:
    // 0.5 gives 85 for others and 31 for the demo account.
    const author = (place % 9 === 4 && me) || random.pick(people)
    // Whoever tries the demo account is not famous yet.
    const liked = Math.round(4 * (author === me ? 60 : 450) ** random.next())
    const id = String(501 + place)
    const media = moving
      ? seedMedia(`m${id}`, work.file, work.cover, work.seconds)
      : seedMedia(`m${id}`, work.file)
    // Drawn even when a special tool replaces it, so that special tools do not disturb the later
    // draws.
    const usual = random.pick(moving ? videoTools : imageTools)
    const generation = addGeneration(records, {
      id,
      author,
      toolId: special.get(work) ?? usual,
      prompt: moving ? work.title : work.prompt,
      createdAt: records.clock.start - age - 2 * hour,
      media: place === 7 ? [media, ...series(work, 2), ...clipOf(place)] : [media],
      liked: Math.round(liked * 0.7),
    })
    // The generation stays on the works wall without a post.
    if (!isPosted(work, place)) return
    addPost(records, {
      id: String(10_001 + place),
      author,
      caption: caption(author, work, random),
      media: !moving && place % 5 === 1 ? [media, ...series(work, random.whole(1, 3))] : [media],
      tagIds: topicsOf(work),
      createdAt: records.clock.start - age,
      generation,
      liked,
      moving,
    })
  })
  seedOddities(records, me)
}

/**
 * Clips always pass; pictures pass at places 0, 1, 2, 5, 6, 7 and so on. The place must be the
 * index in the mixed list.
 */
const isPosted = (work: Picture | Clip, place: number) => 'seconds' in work || place % 5 < 3

/** A few works that suit them, for all the tools that nobody uses every day. */
function specialTools(records: Records, works: (Picture | Clip)[]) {
  // Each work gets at most one tool, so tools that come earlier in the records choose first.
  const toolOf = new Map<Picture | Clip, string>()
  for (const { id, name, output, isActive, look } of records.tools.values()) {
    if (!isActive || [...everydayTools.image, ...everydayTools.video].includes(name)) continue
    const wanted = look.split(' ')
    const fitting = works.filter(
      (work) =>
        !toolOf.has(work) &&
        output === ('seconds' in work ? 'video' : 'image') &&
        work.tags.some((tag) => wanted.includes(tag)),
    )
    for (const work of byFit(fitting, look).slice(0, output === 'video' ? 2 : 4))
      toolOf.set(work, id)
  }
  return toolOf
}

/** A clip after every ninth picture or so, so that no list is all one kind. */
function mixed(pictures: Picture[], clips: Clip[]) {
  // With 90 pictures and 10 clips the step is 9, and the first clip follows the picture at place
  // 8. The fallback to 1 avoids dividing by zero when there are no clips.
  const step = Math.max(1, Math.floor(pictures.length / (clips.length || 1)))
  const works: (Picture | Clip)[] = []
  pictures.forEach((picture, place) => {
    const clip = place % step === step - 1 ? clips[Math.floor(place / step)] : undefined
    works.push(picture, ...(clip ? [clip] : []))
  })
  // Clips that found no gap go to the end, as when 3 pictures meet 5 clips and two are left over.
  return [...works, ...clips.filter((clip) => !works.includes(clip))]
}

/**
 * Further pictures that suit the tags of the work, leaving out its own file.
 */
const series = (work: Picture | Clip, more: number): Media[] =>
  byFit(manifest.pictures, work.tags.join(' '))
    .filter((picture) => picture.file !== work.file)
    .slice(0, more)
    .map((picture) => seedMedia(`s-${picture.file.replace(/\W/g, '-')}`, picture.file))

/**
 * The turn wraps around: turn 7 with 5 clips takes the one at index 2. No clips give an empty
 * list.
 */
const clipOf = (turn: number): Media[] =>
  manifest.clips
    .slice(turn % (manifest.clips.length || 1))
    .slice(0, 1)
    .map((clip) =>
      seedMedia(`s-${clip.file.replace(/\W/g, '-')}`, clip.file, clip.cover, clip.seconds),
    )

/**
 * The set lives as long as the returned function, so a caption is not handed out twice in one
 * seeding.
 */
function captionsInTurn() {
  const used = new Set<string>()
  return (author: User, work: Picture | Clip, random: Random) => {
    const own = ('seconds' in work ? clipCaptions : captions)[author.preferredLanguage] ?? []
    // A caption without a tag suits any work. Once nothing is left, or the language has no
    // captions, the title of the work stands in.
    const fitting = own.filter(
      ([text, tag]) => !used.has(text) && (!tag || work.tags.includes(tag)),
    )
    if (fitting.length === 0) return work.title
    const [text] = random.pick(fitting)
    used.add(text)
    return text
  }
}

function topicFinder(records: Records) {
  const topics = [...records.tags.values()]
    .filter(({ scope }) => scope === 'topic')
    .map(({ id, look }) => ({ id, words: look.split(' ') }))
  // One shared word is enough; at most three topics are kept, in the order of the tags.
  return (work: Picture | Clip) =>
    topics
      .filter(({ words }) => words.some((word) => work.tags.includes(word)))
      .slice(0, 3)
      .map(({ id }) => id)
}

/** What a client has to cope with once in a while. */
function seedOddities(records: Records, me: User | undefined) {
  const posts = [...records.posts.values()]
  const relative = posts[12]?.media[0]
  if (relative) relative.relative = true

  const lost = [...records.generations.values()].at(-4)
  if (lost) lost.media = []

  // Posts were added from new to old, so the last match is the oldest. A video is preferred, and
  // without a demo user nothing matches.
  const own =
    posts.findLast((post) => post.authorId === me?.id && post.contentType === 'video') ??
    posts.findLast((post) => post.authorId === me?.id)
  if (own) {
    own.transcoding = true
    records.clock.later(15 * 60_000, () => (own.transcoding = false))
  }
}
