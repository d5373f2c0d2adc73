/*
 * Makes the files that lie in public/: own draws the still pictures, launch a clip from single
 * frames, and sample shrinks a finished clip of the media folder. The first two open a studio of
 * their own and close it at the end. launch and sample hand the encoding to ffmpeg and wait for
 * it.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { ownArt } from './art.ts'
import { checkedStamp, checkinGrounds, todayGround } from './checkin.ts'
import { compose, place, saveWebp } from './compose.ts'
import { icons, mark, tile, title } from './marks.ts'
import { palettes } from './palettes.ts'
import { openStudio } from './studio.ts'

const site = join(import.meta.dirname, '../../public/')

/** What the client itself shows: the mark, icons, banners, the launch clip. */
export async function own(words: string[]) {
  const studio = await openStudio()
  // Written as text, whatever the words say. If both objects had the same path, the one from
  // checkinGrounds would win.
  for (const [file, text] of Object.entries({ ...icons, ...checkinGrounds }))
    writeFileSync(place(site + file), text)
  // At density 600 a box of 64 is first drawn about 533 pixels wide (64 × 600 / 72), so even the
  // 512 icon is scaled down and stays sharp.
  const drawn = (svg: string, width: number, height: number) =>
    sharp(Buffer.from(svg), { density: 600 }).resize(width, height)
  await saveWebp(drawn(tile(14), 192, 192), site + 'logo.webp', 12)
  await saveWebp(drawn(tile(32, 0.9), 156, 156), site + 'images/personal/logo-unlogin.webp', 12)
  await saveWebp(drawn(checkedStamp, 96, 96), site + 'images/daily-checkin/checked-in.webp', 8)
  await saveWebp(drawn(todayGround, 144, 192), site + 'images/daily-checkin/today-item-bg.webp', 8)
  await saveWebp(drawn(title, 568, 168), site + 'logo_title@2x.webp', 16)
  await saveWebp(drawn(mark, 256, 256), site + 'logo-transparent.webp', 12)
  await drawn(tile(14, 1.12), 48, 48)
    .png()
    .toFile(site + 'favicon.png')
  // Round 0 fills the corners, and .9 makes the mark smaller, .74 × .9 = .67 of its box, which
  // leaves room for the phone's own cut.
  for (const size of [192, 512])
    await drawn(tile(0, 0.9), size, size)
      .png({ palette: true })
      .toFile(place(`${site}icons/app-${size}.png`))
  // A word may be any part of the file's path here, unlike in make.ts, where names must match
  // whole.
  for (const art of ownArt)
    if (!words.length || words.some((word) => art.file.includes(word))) {
      const image = await compose(studio, art)
      if (art.file.endsWith('.png'))
        await image.png({ palette: true, effort: 10 }).toFile(place(site + art.file))
      else await saveWebp(image, site + art.file, art.most ?? 20)
    }
  await studio.close()
}

export async function launch() {
  const studio = await openStudio()
  const folder = mkdtempSync(join(tmpdir(), 'launch-'))
  // Four seconds at 30 frames; the 30 must agree with `-r` below.
  const frames = 4 * 30
  for (let frame = 0; frame < frames; frame++)
    writeFileSync(
      `${folder}/${frame}.png`,
      await studio.draw(
        { shader: 'launch', width: 720, height: 720, seed: 1, colours: palettes.brand },
        frame / frames,
      ),
    )
  // The filter converts the RGB frames to BT.709; the other options only label the result. Without
  // both, a player may decode with another matrix and shift the colours.
  const colour = [
    '-vf',
    'scale=out_color_matrix=bt709:out_range=tv',
    '-colorspace',
    'bt709',
    '-color_primaries',
    'bt709',
    '-color_trc',
    'bt709',
  ]
  execFileSync('ffmpeg', [
    '-v',
    'error',
    '-y',
    '-r',
    '30',
    '-i',
    `${folder}/%d.png`,
    ...colour,
    '-c:v',
    'libx264',
    '-profile:v',
    'high',
    '-preset',
    'veryslow',
    '-crf',
    '26',
    '-pix_fmt',
    'yuv420p',
    '-movflags',
    '+faststart',
    '-an',
    `${site}launch-page.mp4`,
  ])
  rmSync(folder, { recursive: true })
  await studio.close()
}

/** The picture and the clip that a new short drama starts from: one of the stand-in's clips. */
export async function sample() {
  // No ending, since both the webp and the webm are used. The clips job must have made them.
  const clip = join(import.meta.dirname, '../../backend/media/clips/08')
  const file = place(`${site}images/drama-studio/sample`)
  await saveWebp(sharp(`${clip}.webp`).resize(400), `${file}.webp`, 16)
  // -2 keeps the proportions but rounds to an even height, which yuv420p needs: 480 by 854 becomes
  // 400 by 712.
  const video = '-vf scale=400:-2,format=yuv420p -c:v libx264 -profile:v main -preset veryslow'
  const rest = '-crf 32 -c:a aac -b:a 40k -movflags +faststart'
  // Split at spaces, so no single option may contain one.
  const options = `${video} ${rest}`.split(' ')
  execFileSync('ffmpeg', ['-v', 'error', '-y', '-i', `${clip}.webm`, ...options, `${file}.mp4`])
}
