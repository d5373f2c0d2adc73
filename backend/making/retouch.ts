import sharp, { type Sharp } from 'sharp'

type Colours = Parameters<Sharp['recomb']>[0]

const warm: Colours = [
  [1.08, 0.04, 0],
  [0, 1, 0.02],
  [0, 0.06, 0.86],
]
const neon: Colours = [
  [0.9, 0.35, 0.25],
  [0.05, 0.45, 0.15],
  [0.3, 0.5, 0.95],
]

const film = (photo: Sharp) => photo.recomb(warm).modulate({ saturation: 0.85 }).linear(0.92, 14)
const anime = (photo: Sharp) =>
  photo.median(7).modulate({ saturation: 1.7, brightness: 1.08 }).sharpen({ sigma: 2 })
const clay = (photo: Sharp) =>
  photo.median(13).blur(1.2).modulate({ saturation: 1.25 }).linear(1.15, -8)
const ink = (photo: Sharp) => photo.greyscale().median(5).linear(1.6, -50)

const oil = (photo: Sharp) =>
  photo.median(9).recomb(warm).modulate({ saturation: 1.4 }).sharpen({ sigma: 3 })

/** What each tool or style does to a photo. Nobody mistakes it for AI, but it is their own picture that comes back. */
const looks: Record<string, (photo: Sharp) => Sharp> = {
  auto: oil,
  photo: film,
  film,
  anime,
  clay,
  ink,
  film_portrait: film,
  anime_portrait: anime,
  clay_portrait: clay,
  oil_portrait: oil,
  neon_portrait: (photo) => photo.recomb(neon).modulate({ saturation: 1.5 }).linear(1.2, -20),
  old_photo_repair: (photo) => photo.median(3).normalise().modulate({ saturation: 1.15 }).sharpen(),
  id_photo: (photo) =>
    photo.resize(720, 960, { position: 'attention' }).modulate({ brightness: 1.08 }),
  room_makeover: (photo) => photo.recomb(warm).modulate({ saturation: 1.2, brightness: 1.05 }),
  picture_upscale: (photo) => photo.resize({ width: 2000, height: 2000, fit: 'inside' }).sharpen(),
}

/** The photo in the look of the tool, or null when there is no such look or the file is no picture. */
export async function retouch(photo: Uint8Array, look: string) {
  const change = Object.hasOwn(looks, look) ? looks[look] : undefined
  if (!change) return null
  try {
    const upright = await sharp(photo)
      .rotate()
      .resize({ width: 1024, height: 1024, fit: 'inside' })
      .toBuffer()
    return new Uint8Array(await change(sharp(upright)).webp({ quality: 84 }).toBuffer())
  } catch {
    return null
  }
}
