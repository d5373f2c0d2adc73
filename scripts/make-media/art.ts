/*
 * Describes pictures as plain data and draws none of them: an entry gives a size and the layers
 * that make up its scene. The small builders fill in what many entries share and spread the
 * caller's extras last, so an entry can override a default. Pictures of the client carry their own
 * path, covers and cards have a kind or a name beside the drawing, and banners bring no size, so
 * that has to come from whoever draws them. Places are given in parts of the height, which lets
 * one description suit several shapes.
 */
import { type Face, faces } from './faces.ts'
import type { Palette } from './palettes.ts'
import type { Profile } from './profile.ts'

/** Numbers of the things that shaders/things.glsl draws. */
export const things = {
  coin: 0,
  coins: 1,
  gift: 2,
  mail: 3,
  code: 4,
  reward: 5,
  help: 6,
  phone: 7,
  lock: 8,
  clapper: 9,
  cup: 10,
  hash: 11,
  calendar: 12,
  crown: 13,
  v: 14,
  gem: 15,
  sack: 16,
}

/**
 * One object in the scene. Only its name is required; entries written out by hand often leave out
 * the turn or the tilt, and nothing here fills those in. The defaults of `open` reach only the
 * pictures made with `open`.
 */
interface Thing {
  /**
   * Typed by the keys of `things`, so a name without a number there does not compile. A new object
   * needs its number in that table and the matching drawing in the shader.
   */
  what: keyof typeof things
  /** centre and size in parts of the picture's height, x from its middle */
  x?: number
  /**
   * Zero is no edge, as entries use both signs. In a banner 384 high, 0.08 moves the centre by
   * 0.08 × 384, about 31.
   */
  y?: number
  /**
   * Follows the height alone, however wide the picture is: coins of size 0.95 measure about 365 in
   * the banner of 1083 × 384, but about 200 in the flat one of 1376 × 210. Values above 1 are
   * allowed and common for icons.
   */
  size?: number
  /**
   * Either sign is in use: the two phones of the wide download banner have -0.5 and 0.5, so they
   * turn opposite ways.
   */
  turn?: number
  tilt?: number
}

/**
 * File, width and height are required, and everything else is a layer or a setting that may be
 * missing. The type does not stop an entry from having both a face and a shader behind it; the
 * tables here give one or the other, or leave the ground open.
 */
export interface Art {
  /**
   * For the client's own pictures this is the path under public/. Its ending differs between
   * entries, .webp for most and .png for three, so it cannot be taken for granted.
   */
  file: string
  /**
   * Sets how far `x` may go before a centre leaves the picture: half the width divided by the
   * height. At 1400 × 280 that is 2.5 to either side, so a coin at 2.15 is still inside; at 750 ×
   * 210 it is about 1.79, and the same coin would be out.
   */
  width: number
  /**
   * The unit for places and sizes of things and for the seat. Changing it alone moves and scales
   * all of them, while changing the width only shifts the middle.
   */
  height: number
  /** a drawn face with its own ground */
  face?: Face
  /** shader, seed, palette, options; none leaves the ground open */
  back?: [shader: string, seed: number, palette: Palette, options: number[]]
  /** darkens the left, where pages lay text over the picture */
  calm?: boolean
  /** whose outline holds the scene, and the ground around it: behind the head and at the edges */
  person?: [who: Profile, inner: string, outer: string]
  /** where the person stands: from the middle and from the top in parts of the height, and how large */
  seat?: [x: number, y: number, size: number]
  /** which of the three dancers stands in front */
  dancers?: 0 | 1 | 2
  /**
   * Several may share a scene; the tables here go up to three. `open` makes exactly one.
   */
  things?: Thing[]
  /**
   * `open` cannot set this, since its extras go into the thing and not into the picture. The
   * entries of `ownArt` written out by hand each give their own value, while `tool` and `play`
   * bring a default.
   */
  most?: number
}

/**
 * Makes a picture of a single thing on open ground. The extras are spread after the defaults and
 * into the thing: with none, it gets size 1, turn 0.35 and tilt 0.2, while `{ size: 1.15 }`
 * replaces the size and keeps the other two. A zero counts as given, so the icon with turn 0 and
 * tilt 0 really stands straight. No `x` or `y` is set unless the extras bring one.
 */
const open = (
  file: string,
  width: number,
  height: number,
  what: Thing['what'],
  more: Partial<Thing> = {},
): Art => ({ file, width, height, things: [{ what, size: 1, turn: 0.35, tilt: 0.2, ...more }] })
/**
 * Fixes the shader, the palette and the second option, so that only the seed and the first option
 * vary: `ribbons(14, -0.2)` gives `['ribbons', 14, 'brand', [-0.2, 1.7]]`. Wide and narrow
 * versions of one banner pass the same seed. Entries that need another second option or a third
 * one write the tuple out. The declared return type matters, as without it the array would not be
 * inferred as a tuple.
 */
const ribbons = (seed: number, from = 0.25): Art['back'] => ['ribbons', seed, 'brand', [from, 1.7]]

/** Pictures of the client itself, under public/. */
// prettier-ignore
export const ownArt: Art[] = [
  open('images/recharge-coin.webp', 96, 96, 'coin', { turn: 0.3, tilt: 0.1, size: 1.14 }),
  open('images/recharge-package-basic.webp', 120, 120, 'coin', { turn: 0.4, size: 1.1 }),
  open('images/recharge-package-standard.webp', 120, 120, 'coins', { size: 1.15 }),
  open('images/recharge-package-advanced.webp', 120, 120, 'reward'),
  open('images/recharge-package-royal.webp', 120, 120, 'crown', { tilt: 0.3, size: 1.15 }),
  open('images/recharge-package-ultimate.webp', 120, 120, 'cup'),
  open('images/recharge-package-diamond.webp', 120, 120, 'gem', { tilt: 0.35, size: 1.1 }),
  { file: 'images/recharge-promo-banner.webp', width: 1083, height: 384, back: ribbons(14, -0.2), things: [{ what: 'coins', x: 0.75, y: 0.08, size: 0.95 }, { what: 'reward', x: 0, size: 0.9, turn: 0.4, tilt: 0.2 }, { what: 'gem', x: -0.8, y: 0.02, size: 0.6, turn: 0.3, tilt: 0.4 }], most: 26 },
  { file: 'images/recharge-promo-banner-flat.webp', width: 1376, height: 210, back: ribbons(14, -0.2), things: [{ what: 'coins', x: 1.7, y: 0.08, size: 0.95 }, { what: 'reward', x: 0, size: 0.9, turn: 0.4, tilt: 0.2 }, { what: 'gem', x: -1.7, y: 0.02, size: 0.6, turn: 0.3, tilt: 0.4 }], most: 26 },
  open('images/recharge-retention/3369efbf-6f58-4dc3-99d9-d76f6b6ea6d0.png', 249, 249, 'gift', { turn: 0.5, tilt: 0.3 }),
  open('images/c2c-share/reward-gift.png', 192, 192, 'gift', { turn: 0.5, tilt: 0.3 }),
  open('images/recharge-retention/58c29b53-b7ca-476d-bc39-f874b2caa463.png', 330, 270, 'coins', { size: 1.25 }),
  open('images/coins-pile.webp', 232, 160, 'coins', { size: 1.32, y: 0.02 }),
  open('images/contact-official-float-button.webp', 200, 200, 'help', { turn: 0.2, tilt: 0.05, size: 1.1 }),
  open('images/email-verify-step-bind.webp', 240, 240, 'mail'),
  open('images/email-verify-step-code.webp', 240, 240, 'code'),
  open('images/email-verify-step-reward.webp', 240, 240, 'reward', { size: 0.94 }),
  open('images/personal/post-transcoding-icon.webp', 240, 240, 'clapper'),
  { file: 'images/personal/profile-bg.webp', width: 1440, height: 640, back: ['ribbons', 11, 'brand', [-0.35, 1.3, 1]], most: 30 },
  open('images/login-failed-icon.webp', 270, 210, 'lock', { size: 1.18, turn: 0.3 }),
  open('icons/icon-vip.webp', 64, 64, 'crown', { size: 1.1 }),
  open('icons/icon-v.webp', 64, 64, 'v', { size: 1.35, turn: 0, tilt: 0 }),
  { file: 'images/hot-topic.webp', width: 320, height: 320, back: ribbons(5, -0.6), things: [{ what: 'hash', size: 0.9, turn: 0.35, tilt: 0.15 }], most: 14 },
  { file: 'images/email-verify-reward-banner.webp', width: 800, height: 320, back: ribbons(2), things: [{ what: 'gift', x: 0.8, size: 0.8, turn: 0.5, tilt: 0.3 }], most: 20 },
  open('images/daily-checkin/gold-coin.webp', 96, 96, 'coin', { turn: 0.3, tilt: 0.1, size: 1.14 }),
  open('images/daily-checkin/gold-coin-pile.webp', 112, 96, 'coins', { size: 1.24 }),
  open('images/daily-checkin/gold-coin-sack.webp', 112, 104, 'sack', { size: 1.08, turn: 0.25, tilt: 0.1 }),
  open('images/daily-checkin/re-sign-in.webp', 96, 96, 'calendar', { turn: 0.3, tilt: 0.1, size: 1.08 }),
  { file: 'images/daily-checkin/bg-illustration.webp', width: 360, height: 260, things: [{ what: 'coin', x: -0.5, y: -0.16, size: 0.3, turn: -0.6 }, { what: 'coin', x: 0.54, y: -0.3, size: 0.22, turn: 0.8 }, { what: 'calendar', size: 0.94, turn: 0.35, tilt: 0.15 }], most: 16 },
  { file: 'images/daily-checkin-bg.webp', width: 1280, height: 960, back: ['ribbons', 8, 'brand', [-0.2, 1.2]], most: 34 },
  { file: 'images/ai-creative-competition.webp', width: 900, height: 506, back: ['city', 13, 'violet', [0.8, 0.3, 0.6, 0]], things: [{ what: 'cup', size: 1.02, turn: 0.25, tilt: 0.15 }], most: 50 },
  { file: 'images/c2c-banner-pc.webp', width: 1400, height: 280, back: ribbons(3), things: [{ what: 'reward', x: 1.5, size: 1.02, turn: 0.4, tilt: 0.2 }, { what: 'coin', x: 0.75, y: -0.12, size: 0.4, turn: -0.6 }, { what: 'coin', x: 2.15, y: 0.2, size: 0.3, turn: 0.8 }], most: 26 },
  { file: 'images/c2c-banner-mb.webp', width: 750, height: 210, back: ribbons(3), things: [{ what: 'reward', x: 1.2, size: 1, turn: 0.4, tilt: 0.2 }], most: 18 },
  { file: 'images/daily-checkin/check-in-banner-pc.webp', width: 1400, height: 280, back: ribbons(6), things: [{ what: 'calendar', x: 1.5, size: 1.05, turn: 0.4, tilt: 0.15 }, { what: 'coins', x: 0.6, y: 0.24, size: 0.6 }, { what: 'coin', x: 2.15, y: -0.15, size: 0.34, turn: 0.7 }], most: 26 },
  { file: 'images/daily-checkin/check-in-banner.webp', width: 750, height: 210, back: ribbons(6), things: [{ what: 'calendar', x: 1.2, size: 1.05, turn: 0.4, tilt: 0.15 }], most: 18 },
  // a code stands in its right sixth
  { file: 'images/download_banner_pc.webp', width: 1440, height: 280, back: ribbons(9, 0.1), things: [{ what: 'phone', x: 0.85, y: 0.12, size: 1.3, turn: -0.5, tilt: 0.25 }, { what: 'phone', x: 1.35, y: 0.2, size: 1.15, turn: 0.5, tilt: 0.2 }], most: 26 },
  { file: 'images/download_banner.webp', width: 720, height: 200, back: ribbons(9), things: [{ what: 'phone', x: 1.1, y: 0.1, size: 1.25, turn: -0.5, tilt: 0.25 }], most: 18 },
  // a code stands below its middle
  { file: 'images/download_dialog.webp', width: 1080, height: 1867, back: ribbons(9, -0.2), things: [{ what: 'phone', y: -0.2, size: 0.44, turn: -0.4, tilt: 0.2 }, { what: 'coin', x: -0.2, y: -0.34, size: 0.1, turn: -0.6 }, { what: 'gem', x: 0.2, y: -0.06, size: 0.1, turn: 0.3, tilt: 0.4 }], most: 60 },
  { file: 'images/ai-tool-covers/text-to-image.webp', width: 500, height: 680, back: ['fractal', 2, 'violet', [0, 0.9, 0.9, 0.1]], most: 46 },
  { file: 'images/ai-tool-covers/text-to-video.webp', width: 500, height: 680, back: ['city', 1, 'neon', [0.3, 0, 0.4, 1]], most: 46 },
  { file: 'images/ai-tool-covers/video-pose-transfer-video.webp', width: 500, height: 680, back: ['ribbons', 12, 'brand', [-0.5, 1.8]], dancers: 0, most: 40 },
]

/**
 * Gives the covers one shape, 3 to 4. The ground is a required argument even where there is none:
 * the two covers that show a face pass `undefined` to reach the extras. Those faces are picked by
 * index, 7 and 10, so a change of order in faces.ts would change these covers without an error.
 */
const tool = (kind: string, back: Art['back'], more: Partial<Art> = {}) => ({
  kind,
  art: { file: '', width: 420, height: 560, back, most: 26, ...more },
})

/** Covers of the tools that the stand-in offers, under backend/media/tools/. */
// prettier-ignore
export const toolArt: { kind: string; art: Art }[] = [
  tool('text_to_image', ['mountains', 8, 'arctic', [1, 1, 1, 0.9]]),
  tool('text_to_video', ['ocean', 9, 'ember', [0.7, 0.06, 0, 1]]),
  tool('pose', ['ribbons', 21, 'neon', [-0.5, 1.8]], { dancers: 0 }),
  tool('style', undefined, { face: faces[7] }),
  tool('portrait', undefined, { face: faces[10] }),
  tool('animate', ['ocean', 18, 'candy', [0.6, 0.2, 0, 1]], { person: ['wind', '#fff6ee', '#ffd2c4'] }),
  tool('cyberpunk', ['city', 9, 'neon', [0.2, 0, 0.6, 0]], { person: ['crop', '#ffb8e4', '#7a3ad8'] }),
  tool('dance', ['city', 20, 'violet', [0.6, 0.1, 0.5, 0]], { dancers: 1 }),
  tool('space', ['planet', 6, 'rose', [0.45, 1, 1, 0.7]]),
  tool('underwater', ['underwater', 2, 'lagoon', [4, 1, 1, 0]]),
  tool('clay', ['critters', 4, 'dusk', [3, 1, 0, 0]]),
  tool('seasons', ['forest', 10, 'autumn', [0.3, 0, 0, 1]], { person: ['ponytail', '#fff2dc', '#f0c48c'] }),
  tool('age', ['mountains', 3, 'autumn', [0, 1, 0, 0.9]], { person: ['crop', '#f8ecd8', '#d0b088'] }),
  tool('paint', ['silk', 9, 'autumn', [2, 0.2, 0, 0]], { person: ['waves', '#f8ead2', '#dcb88c'] }),
  tool('short_drama', ['mountains', 47, 'storm', [1, 0, 0, 0.9]], { person: ['beard', '#f4f6f6', '#b4c4ce'] }),
  tool('stand_in', ['ribbons', 24, 'lagoon', [-0.5, 1.8]], { dancers: 2 }),
]

/**
 * Seats a person at 0.42 × 334, about 140 from the middle, and 0.49 × 334, about 164 from the top.
 * The seat is set even on cards without a person, and the extras may replace it. The cast is
 * needed because the result has no declared type: the three numbers would widen to `number[]`,
 * which does not fit the tuple in `Art`.
 */
const play = (name: string, back: Art['back'], more: Partial<Art> = {}) => ({
  name,
  art: {
    file: '',
    width: 540,
    height: 334,
    back,
    seat: [0.42, 0.49, 1.05] as Art['seat'],
    most: 18,
    ...more,
  },
})

/** The big cards of the creation home, under backend/media/plays/: words stand at their lower left. */
// prettier-ignore
export const playArt: { name: string; art: Art }[] = [
  play('one_stop', ['ocean', 9, 'ember', [0.5, 0.1, 0, 0]], { person: ['wind', '#ffe2b8', '#8a3a4a'] }),
  play('text_to_image', ['planet', 19, 'violet', [0.85, 0, 0, 0.6]]),
  play('text_to_video', ['underwater', 13, 'sea', [4, 1, 1, 1]]),
  play('looks', ['silk', 37, 'lagoon', [0, 0.1, 0, 0]], { person: ['waves', '#ffd8e8', '#5a3a8a'] }),
  play('pose', ['ribbons', 21, 'neon', [-0.5, 1.8]], { dancers: 0 }),
  play('talking', ['mountains', 12, 'rose', [0, 0, 0, 0.9]], { person: ['afro', '#ffe0e0', '#8a3a6a'] }),
  play('room', ['room', 3, 'dusk', [0, 0, 0, 0]]),
  play('ai_comic_scripts', ['ribbons', 15, 'brand', [-0.6, 1.7]], { things: [{ what: 'clapper', x: 0.4, y: -0.06, size: 0.8, turn: 0.35, tilt: 0.15 }] }),
]

/** Banners of the creation home: one drawing in two shapes. */
// prettier-ignore
export const bannerArt: { title: string; back: NonNullable<Art['back']>; things: Thing[] }[] = [
  { title: 'Your words, on screen tonight', back: ['city', 13, 'neon', [0.9, 0.15, 0.3, 0]], things: [{ what: 'clapper', size: 0.95, turn: 0.35, tilt: 0.15 }] },
  { title: 'Autumn challenge: 500 coins to win', back: ['mountains', 36, 'autumn', [1, 1, 0, 0.5]], things: [{ what: 'cup', size: 1, turn: 0.25, tilt: 0.15 }] },
  { title: 'Every style in one place', back: ['silk', 16, 'violet', [0, -0.3, 0, 0]], things: [{ what: 'gift', size: 0.9, turn: 0.5, tilt: 0.3 }] },
]
