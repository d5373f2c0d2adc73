/*
 * Runs one job from the command line: the first word names it and the others narrow down what is
 * drawn. The jobs written here draw into backend/media, and each ends by putting its list into
 * manifest.json through note. The lists are always built in full and only the drawing is skipped,
 * so a narrowed run keeps the manifest complete. Most of the images come from a studio that a job
 * opens once, uses for all its drawings and closes before the note. Clips also need ffmpeg on the
 * path.
 */
import { execFileSync } from 'node:child_process'
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { bannerArt, playArt, toolArt } from './art.ts'
import { clips } from './clips.ts'
import { compose, saveWebp } from './compose.ts'
import type { Sheet } from './draw.ts'
import { botanical } from './drawings/botanical.ts'
import { deco } from './drawings/deco.ts'
import { flow } from './drawings/flow.ts'
import { papercut } from './drawings/papercut.ts'
import { faces, faceSvg } from './faces.ts'
import { landing } from './landing/landing.ts'
import { launch, own, sample } from './own.ts'
import { palettes } from './palettes.ts'
import { people } from './people.ts'
import { pictures, type Picture, type Ratio } from './pictures.ts'
import { sound } from './sound.ts'
import { openStudio } from './studio.ts'

/**
 * join keeps the slash at the end, and the code below relies on it when it simply appends file
 * names.
 */
const media = join(import.meta.dirname, '../../backend/media/')
/**
 * Pixels, width first, each pair in the exact ratio of its key: 504 / 896 is 9 / 16.
 */
const sizes: Record<Ratio, [number, number]> = {
  '3:4': [660, 880],
  '9:16': [504, 896],
  '1:1': [720, 720],
  '4:3': [880, 660],
  '16:9': [896, 504],
}
/** Families drawn as paths; the others are shaders. */
const drawings: Record<string, (page: Sheet) => string> = { botanical, deco, flow, papercut }
/**
 * Turns a place counted from 0 into a name counted from 1: number(6, 3) is 007.
 */
const number = (at: number, digits: number) => String(at + 1).padStart(digits, '0')

/**
 * Replaces one part of the manifest and keeps the others as they are read; a missing file counts
 * as empty. `records` must be an array, since it is mapped. Each record is written on one line, so
 * a changed picture shows as one changed line.
 */
function note(part: string, records: unknown) {
  const file = media + 'manifest.json'
  const manifest = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {}
  const entries = Object.entries({ ...manifest, [part]: records }).map(
    ([name, list]) =>
      `  "${name}": [\n${(list as unknown[]).map((record) => '    ' + JSON.stringify(record)).join(',\n')}\n  ]`,
  )
  writeFileSync(file, `{\n${entries.join(',\n')}\n}\n`)
}

/** Families mixed, so that neighbours differ. */
function spread(list: Picture[]) {
  // Gives each picture a place between 0 and 1, in the middle of its share of the family. A family
  // of three gets .17, .5 and .83, one of two .25 and .75, so sorted together they alternate: A B
  // A B A. indexOf compares by identity, so every entry has to be an object of its own.
  const place = (picture: Picture) => {
    const family = list.filter(([name]) => name === picture[0])
    return (family.indexOf(picture) + 0.5) / family.length
  }
  // The places are worked out before sorting, on new objects, so `pictures` keeps its order. Equal
  // places stay in list order because the sort is stable.
  return list
    .map((picture) => ({ picture, place: place(picture) }))
    .sort((a, b) => a.place - b.place)
    .map(({ picture }) => picture)
}

/** Frames a second of the clips, and families whose frames take long: one sample a pixel must do. */
const rate = 20
const heavy = new Set([
  'city',
  'ocean',
  'fractal',
  'critters',
  'arches',
  'people',
  'mountains',
  'planet',
  'forest',
])

/**
 * No words means everything. Otherwise one of the names must match a word exactly: `clips ocean
 * 03` draws the ocean family and clip 03, while `3` would match nothing because numbers are
 * padded.
 */
const wanted = (words: string[], ...names: string[]) =>
  !words.length || names.some((name) => words.includes(name))

/**
 * The keys are the names accepted on the command line. faces, launch and sample take no words and
 * always run in full.
 */
const jobs = {
  own,
  launch,
  landing,
  sample,

  async faces() {
    const records = faces.map(([name], at) => ({ file: `faces/${number(at, 2)}.webp`, name }))
    for (const [at, face] of faces.entries())
      await saveWebp(sharp(Buffer.from(faceSvg(face))), media + records[at]!.file, 12)
    note('faces', records)
  },

  async pictures(words: string[]) {
    const studio = await openStudio()
    const records = []
    // File numbers follow the spread order, not the list. Adding or removing a picture shifts the
    // places of its family and can renumber others, and the phone screens refer to pictures by
    // these numbers.
    for (const [at, [family, seed, palette, ratio, options, title, prompt, tags]] of spread(
      pictures,
    ).entries()) {
      const [width, height] = sizes[ratio]
      const file = `pictures/${number(at, 3)}.webp`
      // Recorded before the check below, so a picture left out of this run still has its entry.
      records.push({ file, width, height, title, prompt, tags: tags.split(' ') })
      if (!wanted(words, family, number(at, 3))) continue
      const drawing = drawings[family]
      // For people the seed picks a sitter, who brings both the person and the background. Other
      // families use their own four values as the background.
      const sitter = family === 'people' ? people[seed] : undefined
      const page = { width, height, seed, colours: palettes[palette], options }
      // Path families return SVG text that sharp can read at once; the rest go through the studio.
      const image = drawing
        ? sharp(Buffer.from(drawing(page)))
        : await compose(studio, {
            file,
            width,
            height,
            back: sitter?.back ?? [family, seed, palette, options],
            person: sitter?.person,
          })
      await saveWebp(image, media + file, 60)
    }
    await studio.close()
    note('pictures', records)
  },

  /** Tool covers and home banners of the stand-in. */
  async covers(words: string[]) {
    const studio = await openStudio()
    const tools = toolArt.map(({ kind }, at) => ({ file: `tools/${number(at, 2)}.webp`, kind }))
    for (const [at, { kind, art }] of toolArt.entries())
      if (wanted(words, kind))
        await saveWebp(await compose(studio, art), media + tools[at]!.file, art.most!)
    const banners = bannerArt.map(({ title }, at) => ({
      pc: `banners/${at + 1}-pc.webp`,
      h5: `banners/${at + 1}-h5.webp`,
      title,
    }))
    // Banners are drawn all or none, by the word `banners`; the tools above go by kind.
    for (const [at, { back, things: list }] of bannerArt.entries()) {
      if (!wanted(words, 'banners')) continue
      // Copies each thing with a new x and leaves bannerArt alone. The two shapes need different
      // values: 1440 by 280 is 5.1 times as wide as high and takes 1.7, 720 by 200 is 3.6 times
      // and takes 1.15.
      const wide = (x: number) => list.map((thing) => ({ ...thing, x }))
      await saveWebp(
        await compose(studio, {
          file: '',
          width: 1440,
          height: 280,
          back,
          calm: true,
          things: wide(1.7),
        }),
        media + banners[at]!.pc,
        60,
      )
      await saveWebp(
        await compose(studio, {
          file: '',
          width: 720,
          height: 200,
          back,
          calm: true,
          things: wide(1.15),
        }),
        media + banners[at]!.h5,
        36,
      )
    }
    await studio.close()
    note('tools', tools)
    note('banners', banners)
  },

  /** The big cards of the creation home. */
  async plays(words: string[]) {
    const studio = await openStudio()
    // Named after the card and not its place, so reordering playArt renames no file.
    const records = playArt.map(({ name }) => ({ file: `plays/${name}.webp`, name }))
    for (const { name, art } of playArt)
      if (wanted(words, name))
        await saveWebp(await compose(studio, art), `${media}plays/${name}.webp`, art.most!)
    await studio.close()
    note('plays', records)
  },

  async clips(words: string[]) {
    // ffmpeg writes straight into this folder and would not create it.
    mkdirSync(media + 'clips', { recursive: true })
    const studio = await openStudio()
    const records = []
    for (const [
      at,
      [family, seed, palette, options, seconds, voice, title, tags, wide],
    ] of clips.entries()) {
      const [width, height] = wide ? [854, 480] : [480, 854]
      const name = `clips/${number(at, 2)}`
      records.push({
        file: `${name}.webm`,
        cover: `${name}.webp`,
        width,
        height,
        seconds,
        sound: voice !== null,
        title,
        tags: tags.split(' '),
      })
      if (!wanted(words, family, number(at, 2))) continue
      const sitter = family === 'people' ? people[seed] : undefined
      const folder = mkdtempSync(join(tmpdir(), 'clip-'))
      const frames = seconds * rate
      for (let frame = 0; frame < frames; frame++) {
        // Stops one step short of 1: of 120 frames the last is at 119/120. A movement that closes
        // at 1 so does not show its first frame twice when the clip repeats.
        const phase = frame / frames
        const image = await compose(
          studio,
          {
            file: name,
            width,
            height,
            back: sitter?.back ?? [family, seed, palette, options],
            person: sitter?.person,
          },
          phase,
          heavy.has(family) ? 1 : 2,
        )
        // Frames are thrown away after encoding, so quick compression matters more than size. They
        // are numbered from 0 without gaps, as `%d` needs.
        await image.png({ compressionLevel: 1 }).toFile(`${folder}/${frame}.png`)
      }
      if (voice) writeFileSync(`${folder}/sound.wav`, sound(voice, seconds))
      // A second input has to stand before the output options, so this goes ahead of `video` in
      // the call. Without a voice it is empty and the clip gets no sound track.
      const audio = voice ? ['-i', `${folder}/sound.wav`, '-c:a', 'libopus', '-b:a', '40k'] : []
      // With a bitrate given as well, crf 40 sets the quality and 260k caps it. yuv420p is asked
      // for because the frames come as RGB, and players expect 4:2:0.
      const video = [
        '-c:v',
        'libvpx-vp9',
        '-crf',
        '40',
        '-b:v',
        '260k',
        '-cpu-used',
        '2',
        '-row-mt',
        '1',
        '-threads',
        '4',
        '-pix_fmt',
        'yuv420p',
      ]
      // `-r` stands before the frames, so it says how fast they are read; after them it would not.
      // A failing ffmpeg throws and ends the job before the manifest is written.
      execFileSync('ffmpeg', [
        '-v',
        'error',
        '-y',
        '-r',
        String(rate),
        '-i',
        `${folder}/%d.png`,
        ...audio,
        ...video,
        `${media}${name}.webm`,
      ])
      // The cover is the first frame itself, so nothing jumps when the clip starts. It has to be
      // saved before the folder is removed.
      await saveWebp(sharp(`${folder}/0.png`), `${media}${name}.webp`, 30)
      rmSync(folder, { recursive: true })
    }
    await studio.close()
    note('clips', records)
  },
}

const [job = '', ...words] = process.argv.slice(2)
// A missing name is the empty string, which is no job either, so it too ends with the list of
// names.
if (!(job in jobs)) throw new Error(`One of: ${Object.keys(jobs).join(', ')}`)
await jobs[job as keyof typeof jobs](words)
