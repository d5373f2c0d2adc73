import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import sharp, { type OverlayOptions, type Sharp } from 'sharp'
import { things, type Art } from './art.ts'
import { dancers } from './dancer.ts'
import { palettes } from './palettes.ts'
import { portrait } from './portrait.ts'
import type { Studio } from './studio.ts'

/** The ground, then the person, then the things, one over the other. */
export async function compose(studio: Studio, art: Art, phase = 0, samples = 2) {
  const { width, height, back, calm, person, dancers: dancing, things: list = [] } = art
  const layers: OverlayOptions[] = []
  const over = (inner: string) =>
    layers.push({
      input: Buffer.from(
        `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${inner}</svg>`,
      ),
    })
  if (calm)
    over(
      '<defs><linearGradient id="a"><stop stop-color="#0c0b14" stop-opacity=".9"/><stop offset=".62" stop-color="#0c0b14" stop-opacity=".25"/><stop offset="1" stop-color="#0c0b14" stop-opacity="0"/></linearGradient></defs><rect width="100%" height="100%" fill="url(#a)"/>',
    )
  if (person) {
    const [x, y, size] = art.seat ?? [0, 0.61, 1]
    over(
      `<g transform="translate(${width / 2 + height * x} ${height * y}) scale(${size * Math.min(width / 310, height / 400)})">${portrait(person)}</g>`,
    )
  }
  if (dancing) over(`<g transform="scale(${width / 420})">${dancers()}</g>`)
  for (const { what, x = 0, y = 0, size = 1, turn = 0, tilt = 0 } of list) {
    const side = Math.round(height * size)
    const [left, top] = [width / 2 + height * x, height / 2 + height * y]
    if (back)
      over(
        `<defs><radialGradient id="b"><stop stop-color="#ff3aa0" stop-opacity=".42"/><stop offset="1" stop-color="#7a4af0" stop-opacity="0"/></radialGradient></defs><circle cx="${left}" cy="${top}" r="${side * 0.72}" fill="url(#b)"/>`,
      )
    const drawn = await studio.draw({
      shader: 'things',
      width: side,
      height: side,
      seed: 1,
      colours: palettes.brand,
      options: [things[what], turn, tilt],
      samples: 3,
    })
    const whole = await sharp({
      create: {
        width: width + 2 * side,
        height: height + 2 * side,
        channels: 4,
        background: '#0000',
      },
    })
      .composite([
        { input: drawn, left: Math.round(left + side / 2), top: Math.round(top + side / 2) },
      ])
      .png()
      .toBuffer()
    layers.push({
      input: await sharp(whole).extract({ left: side, top: side, width, height }).png().toBuffer(),
    })
  }
  const ground = back
    ? sharp(
        await studio.draw(
          {
            shader: back[0],
            width,
            height,
            seed: back[1],
            colours: palettes[back[2]],
            options: back[3],
            samples,
          },
          phase,
        ),
      )
    : sharp({ create: { width, height, channels: 4, background: '#0000' } })
  return sharp(await ground.composite(layers).png().toBuffer())
}

export function place(file: string) {
  mkdirSync(dirname(file), { recursive: true })
  return file
}

/** As good as fits into the given number of kB. */
export async function saveWebp(image: Sharp, file: string, most: number) {
  for (let quality = 84; ; quality -= 6) {
    const bytes = await image.clone().webp({ quality, effort: 6, smartSubsample: true }).toBuffer()
    if (bytes.length <= most * 1000 || quality < 30) return writeFileSync(place(file), bytes)
  }
}
