/*
 * Puts a picture together from a drawn background and a stack of transparent layers, and saves
 * pictures as WebP under a size limit. compose collects the layers in painting order, has the
 * studio draw the background, passes it through expose when a person is wanted, and lays the stack
 * on top. Positions are shares of the height, counted sideways from the middle, so a layout keeps
 * its proportions at other sizes.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import sharp, { type OverlayOptions, type Sharp } from 'sharp'
import { things, type Art } from './art.ts'
import { dancers } from './dancer.ts'
import { faceSvg } from './faces.ts'
import { palettes } from './palettes.ts'
import { silhouette } from './profile.ts'
import type { Studio } from './studio.ts'

const svg = ({ width, height }: Art, inner: string) =>
  Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${inner}</svg>`,
  )

/** A double exposure: the scene is clear inside the person's outline and a hint of colour around it. */
async function expose(scene: Buffer, art: Art, [who, inner, outer]: NonNullable<Art['person']>) {
  const { width, height, seat: [x, y, size] = [0, 0.55, 1] } = art
  // The figure is laid out for 300 by 400 and the tighter side decides: at 1200 by 800 the factors
  // are 4 and 2, so 2 is used.
  const scale = size * Math.min(width / 300, height / 400)
  // Both uses share this transform, so rim and cut-out line up. The fade ends at the bottom of the
  // page, converted to the figure's own units: with height 800, y 0.55 and scale 2 that is 800 *
  // 0.45 / 2 = 180.
  const outline = (look: string) =>
    svg(
      art,
      `<defs><linearGradient id="fade" gradientUnits="userSpaceOnUse" x1="0" y1="120" x2="0" y2="${(height * (1 - y)) / scale}"><stop stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient><mask id="low" maskUnits="userSpaceOnUse" x="-400" y="-400" width="800" height="900"><rect x="-400" y="-400" width="800" height="900" fill="url(#fade)"/></mask><filter id="edge" filterUnits="userSpaceOnUse" x="-300" y="-300" width="600" height="700"><feGaussianBlur in="SourceAlpha" stdDeviation="9" result="soft"/><feFlood flood-color="#1a0f2e" flood-opacity=".75"/><feComposite in2="soft" operator="out"/></filter></defs><g transform="translate(${width / 2 + height * x} ${height * y}) scale(${scale})">${look}</g>`,
    )
  const shape = `<g fill="#fff">${silhouette(who)}</g>`
  const ground = svg(
    art,
    `<defs><radialGradient id="ground" cx="${0.5 + (height * x) / width}" cy=".4" r=".8"><stop stop-color="${inner}" stop-opacity=".94"/><stop offset="1" stop-color="${outer}" stop-opacity=".82"/></radialGradient></defs><rect width="100%" height="100%" fill="url(#ground)"/>`,
  )
  // The order matters: the rim filter also darkens the area outside the outline, and the dest-in
  // step after it cuts that away along with the rest of the scene.
  const person = await sharp(scene)
    .ensureAlpha()
    // a darker rim keeps the outline where the scene is as bright as the ground
    .composite([
      { input: outline(`<g filter="url(#edge)">${shape}</g>`) },
      { input: outline(`<g mask="url(#low)">${shape}</g>`), blend: 'dest-in' },
    ])
    .png()
    .toBuffer()
  // The ground is nearly opaque, so the scene beneath it shows only faintly, and the cut-out
  // brings it back at full strength inside the outline.
  return sharp(scene)
    .composite([{ input: ground }, { input: person }])
    .png()
    .toBuffer()
}

/** The ground, then the things, one over the other. */
export async function compose(studio: Studio, art: Art, phase = 0, samples = 2) {
  const { width, height, face, back, calm, person, dancers: dancing, things: list = [] } = art
  const layers: OverlayOptions[] = []
  const over = (inner: string) => layers.push({ input: svg(art, inner) })
  // Goes in first, so it darkens the left of the background but not the face, dancers or things
  // above it.
  if (calm)
    over(
      '<defs><linearGradient id="a"><stop stop-color="#0c0b14" stop-opacity=".9"/><stop offset=".62" stop-color="#0c0b14" stop-opacity=".25"/><stop offset="1" stop-color="#0c0b14" stop-opacity="0"/></linearGradient></defs><rect width="100%" height="100%" fill="url(#a)"/>',
    )
  if (face) layers.push({ input: Buffer.from(faceSvg(face, width, height)) })
  // Compared with undefined because 0 is a valid lead.
  if (dancing !== undefined) {
    const scale = Math.min(width / 420, height / 560)
    // The dancers' box is 420 wide, so half of it, 210, is taken off to centre it on the seat.
    const left = width / 2 + height * (art.seat?.[0] ?? 0) - 210 * scale
    over(`<g transform="translate(${left} 0) scale(${scale})">${dancers(dancing)}</g>`)
  }
  for (const { what, x = 0, y = 0, size = 1, turn = 0, tilt = 0 } of list) {
    // Rounded because it also serves as pixel size, margin and crop offset, which must be whole
    // numbers.
    const side = Math.round(height * size)
    // These are the thing's centre, not its corner; x and y of 0 put it in the middle of the page.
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
    // A margin of one side all round lets a thing hang over the page's edge and be cropped
    // afterwards. With width 400, side 200 and centre 200 it is pasted at 300, and the crop from
    // 200 leaves it at 100 to 300, centred again.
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
  const scene =
    back &&
    (await studio.draw(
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
    ))
  // Without a background the canvas is transparent and person has no effect.
  const ground = scene
    ? sharp(person ? await expose(scene, art, person) : scene)
    : sharp({ create: { width, height, channels: 4, background: '#0000' } })
  // Rendered to a buffer first, because sharp resizes before it composites whatever the order of
  // the calls; a caller's resize thus applies to the finished picture.
  return sharp(await ground.composite(layers).png().toBuffer())
}

/**
 * Makes the folder and hands the path back, so it can wrap the path inside a write call.
 */
export function place(file: string) {
  mkdirSync(dirname(file), { recursive: true })
  return file
}

/** As good as fits into the given number of kB. */
export async function saveWebp(image: Sharp, file: string, most: number) {
  // Quality falls 84, 78 and so on to 24, which is written whatever its size, so the loop always
  // ends.
  for (let quality = 84; ; quality -= 6) {
    const bytes = await image.clone().webp({ quality, effort: 6, smartSubsample: true }).toBuffer()
    if (bytes.length <= most * 1000 || quality < 30) return writeFileSync(place(file), bytes)
  }
}
