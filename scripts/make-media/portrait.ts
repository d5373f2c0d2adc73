/*
 * Draws a person as a string of SVG markup, with hair, clothes and face put together from path
 * tables and a handful of colours. portrait() first derives shadows, highlights and lip colour
 * from the colours it is given, then builds fragments as strings, and finally joins them from back
 * to front, since later SVG elements cover earlier ones. The keys of the hair and clothes tables
 * double as the allowed values in Person. A counter shared by the module keeps the ids of
 * different portraits apart, and the random details are seeded from the hair colour, so the same
 * person gets the same strands again.
 */
import { mix, random } from './draw.ts'

/**
 * What portrait() needs to know of somebody. The names for hair and wear come from the keys of the
 * tables below, so adding a style there makes it valid here. Hair colour has to be written as #
 * and hex digits, because it is also parsed as a number.
 */
export interface Person {
  skin: string
  hair: keyof typeof hairs
  /**
   * Also the colour of the cloth when hair is 'scarf', which is filled with the hair gradient.
   */
  hairColour: string
  wear: keyof typeof clothes
  /**
   * Colours the beanie too, when the hair is 'beanie'.
   */
  wearColour: string
  /**
   * Goes unchanged into the fill of the iris; a brown is used when it is missing.
   */
  eyes?: string
  /** -1 slim to 1 broad */
  build?: number
  /**
   * Missing counts as 'young'. 'middle' adds folds beside the mouth and stronger lines under the
   * eyes; 'old' deepens the folds, adds forehead and eye-corner lines and mixes grey into the
   * brows.
   */
  age?: 'young' | 'middle' | 'old'
  /** lips, lashes and brows as with make-up */
  makeup?: boolean
  /**
   * Painted before the mouth, so the lips lie on top of it.
   */
  beard?: 'stubble' | 'short' | 'full' | 'moustache'
  glasses?: 'round' | 'square'
  extras?: ('earrings' | 'freckles' | 'headphones' | 'bindi' | 'flower')[]
  /** 0 calm to 1 laughing */
  smile?: number
  /**
   * Degrees, clockwise when positive. The head turns by all of it, the hair behind by half, and
   * the shoulders stay still: a tilt of 8 turns the back hair by 4.
   */
  tilt?: number
  /** 1 when the eyes are shut */
  blink?: number
  /** colour of the light from behind */
  rim?: string
}

/**
 * The parts of a hairstyle, each optional. back is painted before neck and clothes, front after
 * the face, and curls are scattered in both places. An empty entry, as for bald or scarf, paints
 * nothing from this table.
 */
interface Hair {
  back?: string
  front?: string
  /** curls along the skull: radius of a curl and how far the hair stands off */
  curls?: [number, number]
}

/**
 * Outline of the head, from -112 at the crown to 100 at the chin. It serves both as the painted
 * face and as the clip for shadows, blush and rim light, so a change of shape carries over to
 * these, but the hair, beard and ear paths have to be fitted by hand.
 */
const skull =
  'M-63,-30 C-67,12 -62,46 -45,71 C-33,90 -16,100 0,100 C16,100 33,90 45,71 C62,46 67,12 63,-30 C63,-84 36,-112 0,-112 C-36,-112 -63,-84 -63,-30Z'

/**
 * Paths in the coordinates of the head, with the face centred on x = 0. A front path runs along
 * the outside of the hair and back along the hairline, leaving the face open. The satisfies at the
 * end checks the entries while keeping their names for Person.
 */
const hairs = {
  quiff: {
    front:
      'M-64,-8 C-78,-70 -66,-122 -18,-134 C30,-150 84,-118 74,-62 C74,-40 68,-24 64,-8 C62,-30 60,-46 50,-62 C24,-58 -10,-66 -34,-84 C-42,-66 -58,-50 -64,-8Z',
  },
  crop: {
    front:
      'M-64,-12 C-76,-76 -52,-126 0,-126 C52,-126 76,-76 64,-12 C60,-34 60,-48 52,-64 C36,-74 18,-70 0,-73 C-18,-70 -36,-74 -52,-64 C-60,-48 -60,-34 -64,-12Z',
  },
  receding: {
    front:
      'M-64,-6 C-76,-60 -58,-114 0,-118 C58,-114 76,-60 64,-6 C62,-28 61,-44 55,-58 C52,-78 40,-92 22,-88 C8,-98 -8,-98 -22,-88 C-40,-92 -52,-78 -55,-58 C-61,-44 -62,-28 -64,-6Z',
  },
  bald: {},
  bob: {
    back: 'M-78,70 C-96,0 -92,-130 0,-134 C92,-130 96,0 80,72 C60,84 -60,84 -78,70Z',
    front:
      'M-66,62 C-62,20 -66,-30 -52,-58 C-20,-56 24,-66 36,-92 C50,-64 64,-30 64,60 C72,70 82,72 82,66 C94,-10 92,-132 6,-134 C-88,-134 -96,-10 -80,66 C-76,74 -70,70 -66,62Z',
  },
  fringe: {
    back: 'M-84,170 C-98,20 -92,-132 0,-136 C92,-132 98,20 84,170 C50,190 -50,190 -84,170Z',
    front:
      'M-62,80 C-58,30 -62,0 -60,-34 C-40,-26 -20,-31 0,-29 C20,-31 40,-26 60,-34 C62,0 58,30 62,80 C74,96 86,90 84,70 C96,-20 90,-134 0,-136 C-90,-134 -96,-20 -84,70 C-86,90 -74,96 -62,80Z',
  },
  long: {
    back: 'M-94,190 C-74,120 -104,60 -88,-20 C-84,-110 -44,-136 4,-136 C60,-134 88,-100 90,-20 C104,60 80,120 98,190 C60,214 -60,214 -94,190Z',
    front:
      'M-72,150 C-52,90 -70,30 -62,-18 C-58,-50 -30,-74 -8,-98 C16,-72 54,-56 62,-14 C70,30 54,90 76,150 C96,150 96,110 90,70 C88,20 104,-20 84,-78 C66,-122 34,-138 0,-137 C-40,-136 -76,-116 -86,-70 C-98,-20 -84,20 -90,70 C-96,110 -92,150 -72,150Z',
  },
  side: {
    back: 'M-74,120 C-96,30 -94,-128 0,-134 C88,-130 98,0 100,80 C108,140 80,190 50,196 C30,150 -40,160 -74,120Z',
    front:
      'M-64,30 C-64,-10 -60,-40 -40,-74 C-10,-50 44,-56 60,-16 C72,40 44,120 56,190 C96,180 112,110 98,40 C96,0 98,-64 72,-100 C40,-142 -22,-142 -54,-112 C-84,-84 -84,-20 -76,40 C-72,52 -64,46 -64,30Z',
  },
  bun: {
    back: 'M-42,-128 C-46,-186 46,-186 42,-128 C40,-106 -40,-106 -42,-128Z',
    front:
      'M-65,-4 C-78,-70 -54,-124 0,-125 C54,-124 78,-70 65,-4 C60,-40 48,-74 4,-90 C-44,-76 -60,-40 -65,-4Z',
  },
  ponytail: {
    back: 'M20,-110 C90,-140 116,-60 104,10 C98,70 112,110 92,168 C64,140 66,80 70,20 C70,-30 60,-60 20,-110Z',
    front:
      'M-65,0 C-80,-70 -54,-128 2,-128 C58,-126 80,-70 65,0 C60,-44 40,-60 -22,-88 C-44,-74 -60,-40 -65,0Z',
  },
  braids: {
    back: 'M-84,40 C-96,-30 -88,-130 0,-134 C88,-130 96,-30 84,40 C70,60 -70,60 -84,40Z',
    front:
      'M-64,10 C-66,-30 -50,-66 0,-94 C50,-66 66,-30 64,10 C66,50 60,60 66,80 C56,100 72,110 62,128 C58,146 70,160 66,184 C86,184 92,160 84,146 C98,130 84,112 92,92 C82,76 94,56 84,36 C96,-40 88,-132 0,-134 C-88,-132 -96,-40 -84,36 C-94,56 -82,76 -92,92 C-84,112 -98,130 -84,146 C-92,160 -86,184 -66,184 C-70,160 -58,146 -62,128 C-72,110 -56,100 -66,80 C-60,60 -66,50 -64,10Z',
  },
  afro: { curls: [17, 46] },
  curly: { curls: [13, 22] },
  fade: {
    front:
      'M-61,-30 C-68,-78 -46,-117 0,-118 C46,-117 68,-78 61,-30 C58,-50 56,-60 50,-70 C30,-78 -30,-78 -50,-70 C-56,-60 -58,-50 -61,-30Z',
  },
  waves: {
    back: 'M-96,96 C-118,60 -84,30 -96,-10 C-98,-100 -50,-140 0,-138 C56,-138 100,-100 96,-10 C84,30 118,60 98,100 C70,126 -70,126 -96,96Z',
    front:
      'M-66,96 C-50,60 -76,30 -62,-8 C-58,-44 -22,-60 20,-96 C32,-66 58,-50 62,-10 C76,30 50,60 68,98 C92,110 108,84 100,62 C88,36 106,8 94,-20 C96,-104 48,-140 2,-139 C-52,-140 -96,-104 -94,-20 C-106,8 -88,36 -100,62 C-108,84 -92,110 -66,96Z',
  },
  scarf: {},
  beanie: {
    back: 'M-76,110 C-84,60 -80,0 -70,-40 L70,-40 C80,0 84,60 76,110 C50,126 -50,126 -76,110Z',
    front:
      'M-64,90 C-58,40 -66,0 -62,-40 L62,-40 C66,0 58,40 64,90 C76,100 82,90 80,70 C84,20 82,-20 72,-60 L-72,-60 C-82,-20 -84,20 -80,70 C-82,90 -76,100 -64,90Z',
  },
} satisfies Record<string, Hair>

/**
 * Closed shoulders with a short neck piece, shared by the garments that cover the throat or lay
 * their own panels over it.
 */
const torso =
  'M-150,240 C-146,176 -112,156 -64,146 C-44,140 -32,134 -28,120 L28,120 C32,134 44,140 64,146 C112,156 146,176 150,240Z'

/** c: colour, d: darker, l: lighter */
const clothes = {
  // cloth() passes three colours to whichever garment is chosen; this one has no use for the
  // lighter one and leaves it out.
  tee: (c: string, d: string) =>
    `<path d="M-150,240 C-146,176 -112,156 -58,145 C-36,176 36,176 58,145 C112,156 146,176 150,240Z" fill="${c}"/><path d="M-58,145 C-36,178 36,178 58,145" fill="none" stroke="${d}" stroke-width="5"/>`,
  // Layers matter here: the lighter hood lies on the body, its dark inside on the hood, and the
  // cords on top of both.
  hoodie: (c: string, d: string, l: string) =>
    `<path d="M-150,240 C-146,176 -112,156 -58,145 C-36,176 36,176 58,145 C112,156 146,176 150,240Z" fill="${c}"/><path d="M-74,150 C-84,108 -46,104 -42,122 C-34,170 34,170 42,122 C46,104 84,108 74,150 C50,190 -50,190 -74,150Z" fill="${l}"/><path d="M-42,122 C-34,170 34,170 42,122 C48,168 20,184 0,184 C-20,184 -48,168 -42,122Z" fill="${d}"/><path d="M-22,176 V214 M22,176 V208" stroke="#fff" stroke-opacity=".75" stroke-width="4" stroke-linecap="round"/>`,
  // The body is cut in a V from the collar down to 0,196, so the skin painted earlier shows at the
  // throat, and the two collar flaps then cover the cut edges.
  shirt: (c: string, d: string, l: string) =>
    `<path d="M-150,240 C-146,176 -112,156 -50,140 L0,196 L50,140 C112,156 146,176 150,240Z" fill="${c}"/><path d="M0,196 V240" stroke="${d}" stroke-width="3"/><path d="M-44,122 C-62,138 -66,164 -44,190 L0,192 L-38,134Z M44,122 C62,138 66,164 44,190 L0,192 L38,134Z" fill="${l}" stroke="${d}" stroke-width="1.5"/>`,
  // The shirt underneath has a fixed colour; only jacket and lapels follow wearColour. It comes
  // first so that the jacket halves and lapels cover its sides.
  blazer: (c: string, d: string, l: string) =>
    `<path d="M-80,240 V150 L-56,143 C-36,172 36,172 56,143 L80,150 V240Z" fill="#f2eee8"/><path d="M-150,240 C-146,176 -112,156 -50,140 L-4,240Z M150,240 C146,176 112,156 50,140 L4,240Z" fill="${c}"/><path d="M-50,138 L-78,168 L-58,182 L-4,240 L-30,160Z M50,138 L78,168 L58,182 L4,240 L30,160Z" fill="${l}" stroke="${d}" stroke-width="2"/>`,
  turtleneck: (c: string, d: string, l: string) =>
    `<path d="${torso}" fill="${c}"/><path d="M-36,104 C-20,118 20,118 36,104 C40,128 44,142 46,150 C20,166 -20,166 -46,150 C-44,142 -40,128 -36,104Z" fill="${l}"/><path d="M-46,150 C-20,166 20,166 46,150" fill="none" stroke="${d}" stroke-width="3"/>`,
  // The second panel is painted over the first and is the one with an outline, which makes the
  // front look wrapped.
  robe: (c: string, d: string, l: string) =>
    `<path d="${torso}" fill="${c}"/><path d="M-56,140 L-40,126 L22,240 L-10,240Z" fill="${l}"/><path d="M56,140 L40,126 L-34,240 L8,240Z" fill="${l}" stroke="${d}" stroke-width="2"/>`,
  // Here the darker colour is the blouse. The cloth itself crosses it from one shoulder, with the
  // lighter colour as a border along its upper edge.
  sari: (c: string, d: string, l: string) =>
    `<path d="M-150,240 C-146,176 -112,156 -58,145 C-36,176 36,176 58,145 C112,156 146,176 150,240Z" fill="${d}"/><path d="M150,240 C146,176 112,156 50,142 C20,190 -60,210 -110,240Z" fill="${c}"/><path d="M50,142 C20,190 -60,210 -110,240 L-94,240 C-40,214 36,194 66,147Z" fill="${l}"/>`,
  // The neckline reaches down to 196, where that of the tee stops near 168, so more of the skin
  // underneath stays visible.
  dress: (c: string, d: string) =>
    `<path d="M-116,240 C-112,200 -96,180 -76,152 L-66,150 C-60,190 -20,196 0,196 C20,196 60,190 66,150 L76,152 C96,180 112,200 116,240Z" fill="${c}"/><path d="M-66,150 C-60,190 -20,196 0,196 C20,196 60,190 66,150" fill="none" stroke="${d}" stroke-width="3"/>`,
}

/**
 * Counts portraits across calls. References such as url(#p0hair) are looked up in the whole
 * document, so two portraits with the same ids in one picture would share the gradients and clips
 * of the first.
 */
let ids = 0

/** Head and shoulders around 0,0: about 300 wide, from -190 to 240. */
export function portrait(person: Person): string {
  // Prefix for the ids of this portrait: p0 gives p0hair, p0skin, p0face and so on.
  const id = `p${ids++}`
  const {
    skin,
    hairColour,
    age = 'young',
    smile = 0.4,
    makeup = false,
    extras = [],
    build = 0,
    blink = 0,
  } = person
  // The annotation widens the entry to Hair, so that back, front and curls can be read from a
  // style that lacks them.
  const hair: Hair = hairs[person.hair]
  // Turns the hex digits into a seed: '#000064' is 100, and '#ffffff' is 16777215, which leaves
  // 2629. Strands, curls and freckles draw from this one sequence in the order they are built, so
  // an extra call to next() changes what comes after it. Freckles, for instance, take 102 numbers
  // before the front hair is made.
  const next = random(parseInt(hairColour.slice(1), 16) % 9973)
  // Basis of the shadows, folds and nose lines. It is derived from the skin so that these suit any
  // skin colour without further settings.
  const shade = mix(mix(skin, '#3a0f2a', 0.42), '#b0402a', 0.12)
  const light = mix(skin, '#fff2dc', 0.4)
  const lip = makeup ? mix(skin, '#c01d48', 0.62) : mix(skin, '#a83a3a', 0.34)
  // Used beyond the hair as well: for the ring around the iris, stubble, the folds of a scarf and
  // the brows of those who are not old.
  const dark = mix(hairColour, '#0a0612', 0.5)
  const shine = mix(hairColour, '#ffe2c0', 0.32)
  // Old brows start from the hair colour itself instead of its dark version, so they come out
  // paler as well as greyer.
  const brow = age === 'old' ? mix(hairColour, '#777777', 0.3) : dark
  // Horizontal scale of the head alone: a build of -1 gives 0.93 and 1 gives 1.07. Hair behind the
  // head and the shoulders keep their width.
  const wide = 1 + build * 0.07

  // from the crown down and outwards
  const strands = (path: string) => {
    // Picks the side of the parting from the length of the path, odd to the right and even to the
    // left. It is repeatable without a setting, but adding or removing a single character in a
    // path can move the parting.
    const crown = path.length % 2 ? 14 : -16
    return Array.from({ length: 46 }, (_, at) => {
      // Spreads the strands from -135 to 135 with a little jitter. At the crown x shrinks to 0.12
      // of that, about 16 to each side, so they start close together and fan out.
      const x = (at - 22.5) * 6 + next() * 5
      // Runs from -138 to 210 whatever the hairstyle; lock() cuts off what lies outside the shape.
      return `<path d="M${crown + x * 0.12},-138 C${x * 0.7},${-128 + next() * 10} ${x * 1.02},-70 ${x * 0.94 + next() * 6},0 S${x + next() * 16 - 8},120 ${x * 0.96},210" fill="none" stroke="${next() > 0.45 ? shine : dark}" stroke-opacity="${0.12 + next() * 0.3}" stroke-width="${0.8 + next() * 2.4}"/>`
    }).join('')
  }
  // Fills a hair shape with the gradient and lays strands over it, clipped to the same path. The
  // name completes the id of the clip, so back and front need different ones, and neither may
  // match another suffix such as face or eye.
  const lock = (path: string, name: string) =>
    `<clipPath id="${id}${name}"><path d="${path}"/></clipPath><path d="${path}" fill="url(#${id}hair)"/><g clip-path="url(#${id}${name})">${strands(path)}</g>`
  // Scatters overlapping circles around the skull: 260 behind the head to fill the mass, 90 in
  // front to cover the hairline.
  const curls = ([size, off]: [number, number], inFront: boolean) =>
    Array.from({ length: inFront ? 90 : 260 }, () => {
      // y points down in SVG, so angles between 1 and 2 times pi lie above the centre. In front
      // they stay within 1.1 to 1.9, clear of the face; behind they reach from 0.86 to 2.14, a
      // little below the centre on both sides.
      const angle = Math.PI * (inFront ? 1.1 + 0.8 * next() : 0.86 + 1.28 * next())
      // For the afro, which stands off 46, the front curls lie 84 to about 116 from the centre and
      // those behind 40 to 126.
      const away = inFront ? 84 + next() * off * 0.7 : 40 + next() * (off + 40)
      // Squeezes the circle into the oval of a head. Straight up at a distance of 84 this gives y
      // = -26 - 89 = -115, just above the crown at -112.
      const [x, y] = [Math.cos(angle) * away * 0.86, -26 + Math.sin(angle) * away * 1.06]
      const r = size * (0.6 + 0.6 * next())
      return `<circle cx="${x}" cy="${y}" r="${r}" fill="${mix(dark, hairColour, 0.3 + 0.7 * next())}"/><path d="M${x - r * 0.6},${y} a${r * 0.6},${r * 0.6} 0 0 1 ${r},${-r * 0.4}" fill="none" stroke="${shine}" stroke-opacity=".4" stroke-width="2"/>`
    }).join('')

  // One eye with its brow, mirrored for the side -1. The iris is shifted by side to undo part of
  // the mirroring: its centres land at -27 and 30, so both eyes look the same way, and both glints
  // sit 3 to the left of them. blink squashes only the inner group, down to 0.12 of its height at
  // 1, while crease, lower line and brow stay in place.
  const eye = (
    side: 1 | -1,
  ) => `<g transform="translate(${side * 27.5} -4) scale(${side} 1)"><g transform="translate(0 ${(blink * 5).toFixed(1)}) scale(1 ${(1 - blink * 0.88).toFixed(2)})">
    <path d="M-15,3 Q-4,-12 8,-9 Q15,-6 17,0 Q9,9 -2,9 Q-10,8 -15,3Z" fill="#f7efec"/>
    <g clip-path="url(#${id}eye)"><circle cx="${1 + side * 1.5}" cy="-1" r="8.6" fill="${dark}"/><circle cx="${1 + side * 1.5}" cy="-.6" r="7.6" fill="${person.eyes ?? '#4a2c1c'}"/><circle cx="${1 + side * 1.5}" cy="3" r="4.6" fill="#fff" fill-opacity=".22"/><circle cx="${1 + side * 1.5}" cy="-1" r="3.8" fill="#0c0710"/><path d="M-15,3 Q-4,-12 8,-9 Q15,-6 17,0 L17,-3 Q0,-6 -15,5Z" fill="#2a1020" fill-opacity=".35"/></g>
    <circle cx="${1 + side * 1.5 - side * 3}" cy="-4" r="2.3" fill="#fff"/>
    <path d="M-16,4 Q-4,-14 8,-11 Q15,-8 ${makeup ? '23,-6' : '19,-1'} Q14,-5.5 8,-7.5 Q-4,-9.5 -16,4Z" fill="${makeup ? '#140a12' : mix(shade, '#140a12', 0.7)}"/></g>
    <path d="M-11,-9 Q0,-18 15,-11" fill="none" stroke="${shade}" stroke-width="2" stroke-opacity=".7" stroke-linecap="round"/>
    <path d="M-9,11 Q2,14 13,7" fill="none" stroke="${shade}" stroke-width="1.6" stroke-opacity="${age === 'young' ? 0.3 : 0.65}"/>
    <path d="M-16,-20 Q0,${makeup ? -31 : -28} 20,${-20 + smile * 2} Q2,${makeup ? -25.5 : -21} -16,${makeup ? -16.5 : -14}Z" fill="${brow}" fill-opacity=".9"/></g>`

  // Half the width of the mouth, from 19 when calm to 26 when laughing.
  const m = 19 + smile * 7
  // The corners rise with the smile, from 60 to 55. At the default of 0.4 they are at 58, with a
  // half width of 21.8.
  const y = 60 - smile * 5
  // Above 0.7 the mouth opens, painted as dark inside, teeth, upper lip, lower lip; exactly 0.7 is
  // still closed. In the closed mouth the same curve ends the upper lip, starts the lower one and
  // carries the dark line, so its three copies have to change together.
  const mouth =
    smile > 0.7
      ? `<path d="M${-m},${y} Q0,${y + 5} ${m},${y} Q${m - 6},${y + 21} 0,${y + 21} Q${6 - m},${y + 21} ${-m},${y}Z" fill="#5a1a24"/><path d="M${3 - m},${y + 1.5} Q0,${y + 6} ${m - 3},${y + 1.5} Q${m - 7},${y + 11} 0,${y + 12} Q${7 - m},${y + 11} ${3 - m},${y + 1.5}Z" fill="#fff8f2"/><path d="M${-m - 1},${y} Q-8,${y - 5} 0,${y - 2.5} Q8,${y - 5} ${m + 1},${y} Q0,${y + 6.5} ${-m - 1},${y}Z" fill="${lip}"/><path d="M${4 - m},${y + 12} Q0,${y + 22} ${m - 4},${y + 12} Q8,${y + 27} 0,${y + 27} Q-8,${y + 27} ${4 - m},${y + 12}Z" fill="${mix(lip, light, 0.25)}"/>`
      : `<path d="M${-m},${y} Q-8,${y - 7} -3,${y - 5} Q0,${y - 3.5} 3,${y - 5} Q8,${y - 7} ${m},${y} Q0,${y + 4 + smile * 6} ${-m},${y}Z" fill="${lip}"/><path d="M${-m},${y} Q0,${y + 4 + smile * 6} ${m},${y} Q10,${y + 14 + smile * 5} 0,${y + 14 + smile * 5} Q-10,${y + 14 + smile * 5} ${-m},${y}Z" fill="${mix(lip, light, 0.24)}"/><path d="M${-m - 1},${y - 0.5} Q0,${y + 4 + smile * 6} ${m + 1},${y - 0.5}" fill="none" stroke="${mix(lip, '#2a0812', 0.6)}" stroke-width="1.8" stroke-linecap="round"/><ellipse cx="-3" cy="${y + 9 + smile * 4}" rx="7" ry="1.6" fill="#fff" fill-opacity=".3"/>`

  // Short and full beards hold a second outline around the mouth, which evenodd turns into a hole
  // where skin shows. Stubble is the dark hair colour, blurred and faint, without a hole.
  const beards = {
    stubble: `<path d="M-61,10 C-58,50 -34,100 0,101 C34,100 58,50 61,10 C52,44 38,42 24,42 C10,38 -10,38 -24,42 C-38,42 -52,44 -61,10Z" fill="${dark}" fill-opacity=".2" filter="url(#${id}soft)"/>`,
    short: `<path d="M-64,-8 C-62,50 -38,108 0,108 C38,108 62,50 64,-8 C58,36 46,44 28,42 C12,38 -12,38 -28,42 C-46,44 -58,36 -64,-8Z M-24,54 Q0,46 24,54 Q20,78 0,78 Q-20,78 -24,54Z" fill="${hairColour}" fill-rule="evenodd" fill-opacity=".9"/>`,
    full: `<path d="M-65,-14 C-68,50 -52,140 0,142 C52,140 68,50 65,-14 C58,34 46,44 30,42 C12,36 -12,36 -30,42 C-46,44 -58,34 -65,-14Z M-22,55 Q0,48 22,55 Q18,74 0,74 Q-18,74 -22,55Z" fill="url(#${id}hair)" fill-rule="evenodd"/>`,
    moustache: `<path d="M-27,56 Q-18,42 0,45 Q18,42 27,56 Q10,52 0,53 Q-10,52 -27,56Z" fill="${hairColour}"/>`,
  }
  const lines =
    age === 'young'
      ? ''
      : `<g fill="none" stroke="${shade}" stroke-width="2" stroke-linecap="round" stroke-opacity="${age === 'old' ? 0.6 : 0.32}"><path d="M-17,32 Q-28,42 -29,56 M17,32 Q28,42 29,56"/>${age === 'old' ? '<path d="M-30,-56 Q0,-62 30,-56 M-25,-66 Q0,-71 25,-66 M-49,-4 l-9,-5 M-49,1 l-9,2 M49,-4 l9,-5 M49,1 l9,2"/>' : ''}</g>`
  // Undefined without glasses, which the ?? '' further down turns into nothing. The lenses are
  // centred at -28 and 28, and bridge and arms are drawn to meet both the round and the square
  // ones.
  const glasses =
    person.glasses &&
    `<g fill="#fff" fill-opacity=".1" stroke="#1d1620" stroke-width="3.6">${[-1, 1].map((side) => (person.glasses === 'round' ? `<circle cx="${side * 28}" cy="-2" r="22"/>` : `<rect x="${side * 28 - 23}" y="-19" width="46" height="34" rx="9"/>`)).join('')}<path d="M-6,-5 Q0,-9 6,-5 M-51,-6 L-64,-12 M51,-6 L64,-12" fill="none"/></g><path d="M-40,-12 l12,-4 M16,-12 l12,-4" stroke="#fff" stroke-opacity=".55" stroke-width="3" stroke-linecap="round"/>`
  // The main colour is passed as a reference to the gradient, while the darker and lighter ones
  // are mixed from the plain colour, since a url() cannot be mixed.
  const cloth = (name: keyof typeof clothes, c: string) =>
    clothes[name](`url(#${id}wear)`, mix(c, '#08040f', 0.45), mix(c, '#fff4e6', 0.2))
  // One path with two outlines: evenodd cuts the opening for the face out of the cloth. It is
  // painted over the face, so the opening decides how much of it is seen.
  const scarf = `<path d="M-104,240 C-112,150 -92,120 -86,40 C-100,-120 -40,-142 0,-142 C40,-142 100,-120 86,40 C92,120 112,150 104,240 C60,230 40,150 0,112 C-40,150 -60,230 -104,240Z M0,106 C34,104 56,60 58,-10 C60,-66 40,-86 0,-88 C-40,-86 -60,-66 -58,-10 C-56,60 -34,104 0,106Z" fill="url(#${id}hair)" fill-rule="evenodd"/><path d="M-70,30 C-60,100 -20,130 60,170 M-78,70 C-60,130 -10,160 40,210 M66,-40 C76,30 60,90 20,122 M-66,-60 C-50,-110 -20,-122 30,-118" fill="none" stroke="${dark}" stroke-opacity=".4" stroke-width="4" stroke-linecap="round"/>`
  // Cap, folded brim and 13 ribs, placed every 11 from -66 to 66. It goes over the front hair of
  // its style, which hangs out below.
  const beanie = `<path d="M-72,-48 C-84,-160 84,-160 72,-48Z" fill="${mix(person.wearColour, '#ffffff', 0.12)}"/><path d="M-76,-42 C-76,-74 -70,-76 0,-76 C70,-76 76,-74 76,-42 C40,-52 -40,-52 -76,-42Z" fill="${mix(person.wearColour, '#000000', 0.2)}"/><path d="${Array.from({ length: 13 }, (_, at) => `M${-66 + at * 11},-49 v-24`).join(' ')}" stroke="#fff" stroke-opacity=".14" stroke-width="4"/>`

  // The order is the layering: hair behind, neck and shoulders, clothes, then the head with ears,
  // skull, shading, features, front hair and whatever is worn on top. The body is scaled by 1.12
  // and raised by 32, so its lower edge at 240 ends at 236.8. Each group has its own transform, so
  // a part moved to another group also changes its tilt and width.
  return `<defs>
    <linearGradient id="${id}hair" x1=".2" y1="0" x2=".6" y2="1"><stop stop-color="${shine}"/><stop offset=".3" stop-color="${hairColour}"/><stop offset="1" stop-color="${dark}"/></linearGradient>
    <linearGradient id="${id}wear" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${mix(person.wearColour, '#fff0e0', 0.16)}"/><stop offset="1" stop-color="${mix(person.wearColour, '#0a0618', 0.4)}"/></linearGradient>
    <radialGradient id="${id}skin" cx=".36" cy=".36" r=".78"><stop stop-color="${light}"/><stop offset=".42" stop-color="${skin}"/><stop offset="1" stop-color="${mix(skin, shade, 0.75)}"/></radialGradient>
    <clipPath id="${id}face"><path d="${skull}"/></clipPath><clipPath id="${id}eye"><path d="M-15,3 Q-4,-12 8,-9 Q15,-6 17,0 Q9,9 -2,9 Q-10,8 -15,3Z"/></clipPath>
    <filter id="${id}soft" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="6"/></filter></defs>
  <g transform="rotate(${(person.tilt ?? 0) * 0.5} 0 160)">${hair.back ? lock(hair.back, 'b') : ''}${hair.curls ? curls(hair.curls, false) : ''}</g>
  <g transform="translate(0 -32) scale(1.12)">
  <path d="M-33,60 C-33,110 -32,128 -62,147 C-40,200 40,200 62,147 C32,128 33,110 33,60Z" fill="${mix(skin, shade, 0.3)}"/>
  <path d="M-110,240 C-110,180 -90,160 -58,146 C-30,176 30,176 58,146 C90,160 110,180 110,240Z" fill="${mix(skin, shade, 0.16)}"/>
  <path d="M-34,84 C-20,126 22,128 34,84 L34,104 C26,140 -8,142 -34,116Z" fill="${shade}" fill-opacity=".7" filter="url(#${id}soft)"/>
  ${cloth(person.wear, person.wearColour)}</g>
  <g transform="rotate(${person.tilt ?? 0} 0 100) scale(${wide} 1)">
    ${person.hair === 'scarf' ? '' : `<path d="M-60,-14 C-80,-24 -80,26 -58,26Z M60,-14 C80,-24 80,26 58,26Z" fill="${mix(skin, shade, 0.35)}"/>`}
    <path d="${skull}" fill="url(#${id}skin)"/>
    <g clip-path="url(#${id}face)"><path d="M70,-110 L70,110 L4,110 C40,80 46,40 40,-10 C38,-60 50,-80 70,-110Z" fill="${shade}" fill-opacity=".34" filter="url(#${id}soft)"/>
      <ellipse cx="-38" cy="26" rx="17" ry="11" fill="#e0435a" fill-opacity="${makeup ? 0.24 : 0.14}" filter="url(#${id}soft)"/><ellipse cx="40" cy="26" rx="15" ry="11" fill="#e0435a" fill-opacity="${makeup ? 0.26 : 0.15}" filter="url(#${id}soft)"/>
      <path d="M-64,-60 C-40,-84 40,-84 64,-60 L64,-120 L-64,-120Z" fill="${shade}" fill-opacity=".5" filter="url(#${id}soft)"/>
      ${makeup ? `<ellipse cx="-28" cy="-10" rx="19" ry="9" fill="${mix(lip, '#5a2a6a', 0.5)}" fill-opacity=".3" filter="url(#${id}soft)"/><ellipse cx="28" cy="-10" rx="19" ry="9" fill="${mix(lip, '#5a2a6a', 0.5)}" fill-opacity=".3" filter="url(#${id}soft)"/>` : ''}</g>
    <path d="M5,-14 C6,8 9,20 13,30 C10,37 4,38 0,38 C6,30 3,4 5,-14Z" fill="${shade}" fill-opacity=".36"/>
    <path d="M-11,31 Q-8,38 -3,36.5 Q0,39 3,36.5 Q8,38 11,31" fill="none" stroke="${shade}" stroke-width="2.4" stroke-linecap="round"/><ellipse cx="-2" cy="25" rx="3.6" ry="6" fill="#fff" fill-opacity=".28"/>
    ${extras.includes('freckles') ? Array.from({ length: 34 }, () => `<circle cx="${(next() - 0.5) * 84}" cy="${10 + next() * 24}" r="${0.8 + next()}" fill="${shade}" fill-opacity=".6"/>`).join('') : ''}
    ${person.beard ? beards[person.beard] : ''}${mouth}${eye(-1)}${eye(1)}${lines}
    ${extras.includes('bindi') ? '<circle cy="-34" r="4" fill="#c01d38"/>' : ''}
    ${hair.front ? lock(hair.front, 'f') : ''}${hair.curls ? curls(hair.curls, true) : ''}${person.hair === 'scarf' ? scarf : ''}${person.hair === 'beanie' ? beanie : ''}
    ${glasses ?? ''}
    ${extras.includes('earrings') ? '<circle cx="-68" cy="36" r="6" fill="none" stroke="#ffd27a" stroke-width="3.4"/><circle cx="68" cy="36" r="6" fill="none" stroke="#ffd27a" stroke-width="3.4"/>' : ''}
    ${extras.includes('headphones') ? `<path d="M-74,-6 C-90,-176 90,-176 74,-6" fill="none" stroke="#ecebf5" stroke-width="11"/><rect x="-90" y="-26" width="27" height="54" rx="13" fill="#ec4899"/><rect x="63" y="-26" width="27" height="54" rx="13" fill="#ec4899"/>` : ''}
    ${extras.includes('flower') ? [0, 72, 144, 216, 288].map((turn) => `<ellipse cx="-56" cy="-88" rx="9" ry="15" transform="rotate(${turn} -56 -74)" fill="#ff8fb8"/>`).join('') + '<circle cx="-56" cy="-74" r="7" fill="#ffe08a"/>' : ''}
    ${person.rim ? `<g clip-path="url(#${id}face)"><path d="M63,-60 C69,12 62,46 45,71 C33,90 16,100 0,100" fill="none" stroke="${person.rim}" stroke-width="9" stroke-opacity=".75" filter="url(#${id}soft)"/></g>` : ''}
  </g>`
}
