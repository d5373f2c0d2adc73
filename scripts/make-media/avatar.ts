/*
 * Turns the description of a person into a string of SVG shapes. The tables hold path data that
 * share one set of coordinates, with the face around 0,0 and y growing downwards, so hair, clothes
 * and mouths can be combined freely. `avatar` picks from them by key, derives the shades from a
 * few given colours and joins everything in the order of painting, where later shapes cover
 * earlier ones. The result has no `svg` element around it: the caller has to provide one and to
 * place and scale the drawing.
 */
import { mix } from './draw.ts'

/**
 * Hair, clothes and mouths take their names from the tables below, so a new row there is at once a
 * valid choice. Beards and glasses are listed here by hand and need a matching drawing inside
 * `avatar`.
 */
export interface Person {
  /**
   * Also fills the patch that frees the mouth from a beard, and is the base for the shadow on the
   * neck, the nose line and the freckles.
   */
  skin: string
  /**
   * "bald" and "scarf" have empty rows. The cloth of a scarf and the cap of a beanie are drawn in
   * `avatar`, which asks for these two names directly.
   */
  hair: keyof typeof hairs
  /**
   * Colours the beard and, darkened, the brows too. With a scarf this is the colour of the cloth,
   * as no hair shows.
   */
  hairColour: string
  wear: keyof typeof clothes
  /**
   * A beanie takes its colour from here as well, so it matches the clothes.
   */
  wearColour: string
  beard?: 'stubble' | 'short' | 'full' | 'moustache'
  glasses?: 'round' | 'square'
  /**
   * Order and repetition make no difference: the list is only asked whether it includes a name,
   * and the template decides what covers what.
   */
  extras?: ('lashes' | 'earrings' | 'freckles' | 'headphones' | 'bindi' | 'flower')[]
  mouth?: keyof typeof mouths
  /**
   * Degrees, clockwise when positive, around the chin at 0,80. The face and what sits on it turn;
   * the shoulders, the hair behind the head and a scarf stay upright.
   */
  tilt?: number
}

/**
 * Reaches from -88 at the crown to 80 at the chin, and 62 to either side. The stubble repeats its
 * lower curve number for number, and the other beards and the hair are drawn to fit it, so a new
 * outline means going through those as well.
 */
const head =
  'M-62,-22 C-62,-66 -36,-88 0,-88 C36,-88 62,-66 62,-22 V8 C62,52 34,80 0,80 C-34,80 -62,52 -62,8Z'

/**
 * Each part may be missing and then draws nothing. None carries a fill of its own: the group
 * around it gives the colour.
 */
interface Hair {
  /** paths: behind the head, over the forehead, and a few lines that show how it falls */
  back?: string
  /**
   * Painted after the face, so the outline has to run back along the forehead and leave the eyes
   * free.
   */
  front?: string
  /**
   * Stroked and not filled, in a lighter tone of the hair, and painted over the curls in front.
   */
  lines?: string
  /** curls and braids, behind the head and before it */
  round?: [behind: string, before: string]
}

/**
 * Lays circles along an arc around 0,-30 that is even on both sides of the top. It starts at
 * `from` × π and ends at (3 - `from`) × π, so a larger `from` makes a shorter arc. For the afro,
 * 0.8 with 15 circles runs from 144° to 396° in steps of 18°. `count` has to be at least 2, as the
 * steps are divided by one less.
 */
const curls = (size: number, reach: number, from: number, count: number) =>
  Array.from({ length: count }, (_, at) => {
    // With y growing downwards, 1.5π is the top. The afro's eighth circle gets there: 0.8 + 1.4 ×
    // 7 / 14 = 1.5.
    const angle = Math.PI * (from + ((3 - 2 * from) * at) / (count - 1))
    // One decimal keeps the markup short. The afro's first circle lands at -74.4,24.1 and its
    // middle one at a height of -122.
    return `<circle cx="${(Math.cos(angle) * reach).toFixed(1)}" cy="${(-30 + Math.sin(angle) * reach).toFixed(1)}" r="${size}"/>`
  }).join('')

/**
 * Only the right braid; the row that uses it adds a mirrored copy. The ellipses are 34 high but at
 * most 26 apart, so they overlap into one strand. It has to stand before `hairs`, which reads it
 * while being built.
 */
const braid = [36, 62, 88, 112].map((y) => `<ellipse cx="78" cy="${y}" rx="15" ry="17"/>`).join('')

/**
 * `satisfies` checks each row against `Hair` but keeps the row names for `Person`. With a plain
 * type annotation any string would pass as a hairstyle.
 */
const hairs = {
  quiff: {
    front:
      'M-67,-4 C-76,-44 -72,-74 -52,-88 C-40,-118 34,-128 62,-98 C80,-80 74,-36 67,-4 C64,-22 62,-34 54,-46 C24,-38 -12,-46 -34,-62 C-42,-46 -60,-34 -67,-4Z',
    lines: 'M-34,-84 C-10,-70 24,-68 48,-74 M-16,-98 C4,-90 26,-88 44,-92',
  },
  crop: {
    front:
      'M-67,-6 C-76,-66 -50,-106 0,-106 C50,-106 76,-66 67,-6 C63,-24 62,-36 56,-50 C36,-56 -36,-56 -56,-50 C-62,-36 -63,-24 -67,-6Z',
    lines: 'M-30,-74 v14 M-10,-78 v16 M10,-78 v16 M30,-74 v14',
  },
  receding: {
    front:
      'M-67,0 C-76,-52 -56,-98 0,-100 C56,-98 76,-52 67,0 C64,-22 62,-42 52,-60 C44,-76 22,-76 0,-82 C-22,-76 -44,-76 -52,-60 C-62,-42 -64,-22 -67,0Z',
  },
  bald: {},
  fade: {
    front:
      'M-63,-24 C-68,-74 -44,-101 0,-101 C44,-101 68,-74 63,-24 C60,-40 58,-50 52,-58 C30,-62 -30,-62 -52,-58 C-58,-50 -60,-40 -63,-24Z',
  },
  bob: {
    back: 'M-82,56 C-96,-20 -84,-110 0,-110 C84,-110 96,-20 82,56 C74,72 -74,72 -82,56Z',
    front:
      'M-62,42 C-60,10 -62,-14 -54,-34 C-20,-36 16,-50 34,-72 C44,-48 62,-32 62,42 C72,66 84,62 84,48 C94,-24 84,-110 2,-110 C-84,-110 -94,-24 -84,48 C-84,62 -72,66 -62,42Z',
    lines: 'M30,-84 C10,-62 -20,-54 -46,-52',
  },
  fringe: {
    back: 'M-84,150 C-96,10 -92,-112 0,-112 C92,-112 96,10 84,150 C60,164 -60,164 -84,150Z',
    front:
      'M-62,60 C-58,20 -62,0 -60,-26 C-40,-20 -20,-24 0,-22 C20,-24 40,-20 60,-26 C62,0 58,20 62,60 C78,70 86,60 86,40 C94,-30 86,-112 0,-112 C-86,-112 -94,-30 -86,40 C-86,60 -78,70 -62,60Z',
    lines: 'M-24,-58 v28 M0,-62 v32 M24,-58 v28',
  },
  long: {
    back: 'M-92,170 C-80,110 -100,60 -86,-10 C-84,-84 -50,-112 0,-112 C50,-112 84,-84 86,-10 C100,60 80,110 92,170 C60,186 -60,186 -92,170Z',
    front:
      'M-64,40 C-64,0 -60,-36 -8,-78 C30,-58 62,-40 64,40 C74,60 88,40 86,0 C88,-70 60,-112 0,-112 C-60,-112 -88,-70 -86,0 C-88,40 -74,60 -64,40Z',
    lines: 'M-8,-100 C-40,-84 -66,-56 -74,-10 M8,-98 C44,-84 66,-56 74,-10',
  },
  side: {
    back: 'M-74,70 C-94,0 -86,-112 2,-112 C84,-112 94,-30 92,40 C92,100 110,130 84,162 C40,176 20,110 -30,74 C-56,84 -78,88 -74,70Z',
    front:
      'M-64,20 C-66,-20 -56,-44 -36,-66 C0,-40 44,-46 60,-8 C70,30 56,80 70,128 C100,110 96,60 92,10 C92,-50 76,-112 2,-112 C-80,-112 -92,-40 -78,20 C-76,38 -68,36 -64,20Z',
    lines: 'M-32,-82 C4,-60 52,-64 74,-16',
  },
  bun: {
    back: 'M-40,-112 a40,36 0 1 1 80,0 a40,36 0 1 1 -80,0Z',
    front:
      'M-67,0 C-78,-60 -50,-106 0,-106 C50,-106 78,-60 67,0 C62,-34 46,-58 0,-66 C-46,-58 -62,-34 -67,0Z',
    lines: 'M-22,-118 C-6,-108 10,-108 24,-120 M-40,-70 C-30,-84 -16,-92 0,-94',
  },
  ponytail: {
    back: 'M30,-88 C90,-124 122,-70 110,-6 C104,40 118,80 92,132 C70,108 78,60 78,20 C78,-20 66,-50 30,-88Z',
    front:
      'M-67,0 C-78,-60 -50,-106 0,-106 C50,-106 78,-60 67,0 C62,-34 40,-50 -20,-70 C-44,-56 -62,-34 -67,0Z',
    lines: 'M-16,-86 C20,-78 48,-62 60,-38',
  },
  braids: {
    back: 'M-80,30 C-92,-40 -80,-110 0,-110 C80,-110 92,-40 80,30Z ',
    front:
      'M-66,14 C-68,-24 -52,-52 0,-76 C52,-52 68,-24 66,14 C80,20 86,0 82,-20 C84,-80 56,-110 0,-110 C-56,-110 -84,-80 -82,-20 C-86,0 -80,20 -66,14Z',
    lines: 'M0,-106 V-80',
    round: ['', `${braid}<g transform="scale(-1 1)">${braid}</g>`],
  },
  afro: {
    front: 'M-64,-14 C-66,-118 66,-118 64,-14 C54,-44 30,-58 0,-58 C-30,-58 -54,-44 -64,-14Z',
    round: [`<circle cy="-34" r="98"/>${curls(24, 92, 0.8, 15)}`, ''],
  },
  curly: { round: [curls(22, 62, 0.92, 11), curls(20, 60, 1.08, 9) + curls(17, 42, 1.2, 5)] },
  waves: {
    back: 'M-88,92 C-112,60 -80,36 -92,0 C-100,-80 -56,-114 0,-114 C56,-114 100,-80 92,0 C80,36 112,60 88,92 C70,120 -70,120 -88,92Z',
    front:
      'M-64,44 C-54,16 -68,-8 -58,-30 C-30,-38 0,-52 18,-78 C30,-54 56,-44 60,-20 C68,0 54,18 64,44 C86,44 80,20 88,0 C98,-76 56,-114 2,-114 C-56,-114 -98,-76 -88,0 C-80,20 -86,44 -64,44Z',
    lines: 'M14,-92 C-6,-66 -36,-58 -62,-44 M28,-88 C44,-70 62,-62 72,-38',
  },
  scarf: {},
  beanie: {
    back: 'M-72,60 C-82,20 -76,-20 -70,-50 H70 C76,-20 82,20 72,60 C50,74 -50,74 -72,60Z',
    front:
      'M-62,40 C-60,10 -64,-20 -62,-44 H-76 C-80,0 -80,30 -74,52 C-68,60 -62,56 -62,40Z M62,40 C60,10 64,-20 62,-44 H76 C80,0 80,30 74,52 C68,60 62,56 62,40Z',
  },
} satisfies Record<string, Hair>

/**
 * The shoulders that most clothes start from. Clothes are painted 20 higher than their numbers
 * say, since `avatar` shifts them together with the neck.
 */
const body = 'M-136,240 C-136,168 -96,142 -34,130 H34 C96,142 136,168 136,240Z'

/** c: colour, d: darker, l: lighter */
const clothes = {
  // The collar is a stroke that dips to 155.5, three quarters of the way to its control points at
  // 164.
  tee: (c: string, d: string) =>
    `<path d="${body}" fill="${c}"/><path d="M-40,130 C-34,164 34,164 40,130" fill="none" stroke="${d}" stroke-width="7"/>`,
  hoodie: (c: string, d: string, l: string) =>
    `<path d="${body}" fill="${c}"/><path d="M-74,142 C-84,104 -50,96 -36,106 C-32,152 32,152 36,106 C50,96 84,104 74,142 C50,188 -50,188 -74,142Z" fill="${l}"/><path d="M-22,174 v36 M22,174 v30" stroke="${d}" stroke-width="6" stroke-linecap="round"/>`,
  shirt: (c: string, d: string, l: string) =>
    `<path d="${body}" fill="${c}"/><path d="M0,180 V240" stroke="${d}" stroke-width="4"/><path d="M-30,118 L-52,136 L-34,178 L0,160 L34,178 L52,136 L30,118 L0,158Z" fill="${l}"/>`,
  // Does without the common shoulders: a pale shirt comes first, then two halves that leave a gap,
  // 68 wide at the neck and 8 at the hem, through which it shows.
  blazer: (c: string, d: string, l: string) =>
    `<path d="M-60,240 V140 H60 V240Z" fill="#f6f1ea"/><path d="M-34,130 C-96,142 -136,168 -136,240 H-4Z M34,130 C96,142 136,168 136,240 H4Z" fill="${c}"/><path d="M-34,128 L-66,158 L-46,172 L-4,240Z M34,128 L66,158 L46,172 L4,240Z" fill="${l}"/>`,
  // The collar rises to 92, or 72 after the shift. That is above the chin at 80, but the head is
  // painted later and hides the overlap.
  turtleneck: (c: string, d: string, l: string) =>
    `<path d="${body}" fill="${c}"/><path d="M-34,92 H34 C40,92 42,98 42,106 L46,142 C20,156 -20,156 -46,142 L-42,106 C-42,98 -40,92 -34,92Z" fill="${l}"/>`,
  // The second band lies across the first, and the thin line marks its edge, so swapping the two
  // paths would close the robe the other way.
  robe: (c: string, d: string, l: string) =>
    `<path d="${body}" fill="${c}"/><path d="M34,118 L58,136 L-30,240 H-66Z" fill="${l}"/><path d="M-34,118 L-58,136 L20,240 H56Z" fill="${l}"/><path d="M-34,118 L56,240" stroke="${d}" stroke-width="3"/>`,
  // Here the darker tone fills the shoulders as a blouse, and the given colour goes to the cloth
  // draped over it, with a lighter border.
  sari: (c: string, d: string, l: string) =>
    `<path d="${body}" fill="${d}"/><path d="M136,240 C136,168 96,142 40,131 C10,180 -50,214 -112,240Z" fill="${c}"/><path d="M40,131 C10,180 -50,214 -112,240 H-92 C-30,216 30,186 62,136Z" fill="${l}"/>`,
  // Leaves the shoulders bare. The neckline dips to 178 and the skin below the neck to 178.5, so
  // no gap opens between them; the two curves have to change together.
  dress: (c: string) =>
    `<path d="M-112,240 C-110,206 -96,180 -74,146 L-62,142 C-56,190 56,190 62,142 L74,146 C96,180 110,206 112,240Z" fill="${c}"/>`,
}

/**
 * Colours are fixed here and do not follow the skin. A mouth has to stay close to the patch that
 * short and full beards leave for it, 25 to either side and from 32 to 58.
 */
const mouths = {
  smile:
    '<path d="M-15,40 Q0,55 15,40" fill="none" stroke="#7a2436" stroke-width="5" stroke-linecap="round"/>',
  grin: '<path d="M-20,36 H20 C20,66 -20,66 -20,36Z" fill="#7a2436"/><path d="M-16,36 H16 V42 Q0,46 -16,42Z" fill="#fff"/>',
  calm: '<path d="M-10,44 Q2,49 13,42" fill="none" stroke="#7a2436" stroke-width="5" stroke-linecap="round"/>',
}

/** Head and shoulders around 0,0: about 270 wide, from -120 to 240. Few shapes, flat colours. */
export function avatar(person: Person): string {
  const { skin, hairColour, wearColour, extras = [], mouth = 'smile' } = person
  // The wider type is needed because the rows differ: a bald head has no `back` to read, and
  // `Hair` makes that `undefined` instead of a type error.
  const hair: Hair = hairs[person.hair]
  // Mixed with a dark red and not with black, so the shadows stay warm.
  const shade = mix(skin, '#7a2a2a', 0.24)
  const ink = '#2a1a2a'
  const shine = mix(hairColour, '#ffffff', 0.2)
  // Drawn towards the dark ink, so that brows still show under pale hair.
  const brow = mix(hairColour, ink, 0.55)
  const has = (extra: NonNullable<Person['extras']>[number], drawn: string) =>
    extras.includes(extra) ? drawn : ''

  // A missing path becomes an empty `d`, which SVG does not draw, so no row needs a case of its
  // own.
  const behind = `<path d="${hair.back ?? ''}"/>${hair.round?.[0] ?? ''}`
  const before = `<path d="${hair.front ?? ''}"/>${hair.round?.[1] ?? ''}<path d="${hair.lines ?? ''}" fill="none" stroke="${shine}" stroke-width="5" stroke-linecap="round"/>`
  // Drawn for the right side and mirrored for the left, which turns lashes and brows outwards. The
  // glint is multiplied by `side` once more: on the left, -1.8 mirrored is 1.8 again, so both eyes
  // catch the light from the same side.
  const eye = (side: 1 | -1) =>
    `<g transform="translate(${side * 25} 0) scale(${side} 1)"><ellipse rx="5.6" ry="7" fill="${ink}"/><circle cx="${side * 1.8}" cy="-2.6" r="1.9" fill="#fff"/>${has('lashes', `<path d="M-6,-5 Q2,-11 11,-7" fill="none" stroke="${ink}" stroke-width="3.4" stroke-linecap="round"/>`)}<path d="M-9,-20 Q2,-27 13,-20" fill="none" stroke="${brow}" stroke-width="${extras.includes('lashes') ? 4 : 5.5}" stroke-linecap="round"/></g>`
  const beards = {
    stubble: `<path d="M-62,0 C-50,34 -30,26 0,26 C30,26 50,34 62,0 V8 C62,52 34,80 0,80 C-34,80 -62,52 -62,8Z" fill="${hairColour}" fill-opacity=".2"/>`,
    short: `<path d="M-63,-10 C-56,30 -34,26 0,26 C34,26 56,30 63,-10 V8 C63,54 36,84 0,84 C-36,84 -63,54 -63,8Z" fill="${hairColour}"/>`,
    full: `<path d="M-64,-14 C-56,30 -34,25 0,25 C34,25 56,30 64,-14 C72,40 58,116 0,118 C-58,116 -72,40 -64,-14Z" fill="${hairColour}"/>`,
    moustache: `<path d="M0,29 C10,22 26,28 32,38 C18,42 8,40 0,36 C-8,40 -18,42 -32,38 C-26,28 -10,22 0,29Z" fill="${hairColour}"/>`,
  }
  // These two cover the area around the mouth and need a patch of skin painted over them. Stubble
  // is see-through, and a moustache sits above the lips.
  const bearded = person.beard === 'short' || person.beard === 'full'
  const glasses = {
    round:
      '<circle cx="-26" r="19"/><circle cx="26" r="19"/><path d="M-7,-3 Q0,-8 7,-3 M-45,-3 L-62,-8 M45,-3 L62,-8"/>',
    square:
      '<rect x="-46" y="-15" width="38" height="30" rx="8"/><rect x="8" y="-15" width="38" height="30" rx="8"/><path d="M-8,-4 Q0,-8 8,-4 M-46,-4 L-62,-8 M46,-4 L62,-8"/>',
  }
  // The second outline is the opening for the face, which `evenodd` cuts out whatever way the path
  // runs. It is 58 to either side, so the cloth hides the ears at 63.
  const scarf = `<path d="M0,-112 C66,-112 92,-60 84,0 C80,60 98,110 112,176 C60,210 -60,210 -112,176 C-98,110 -80,60 -84,0 C-92,-60 -66,-112 0,-112Z M0,-66 C-40,-66 -58,-40 -58,-6 C-58,44 -30,74 0,74 C30,74 58,44 58,-6 C58,-40 40,-66 0,-66Z" fill="${hairColour}" fill-rule="evenodd"/><path d="M-70,60 C-40,120 30,130 84,100 M-56,-78 C-30,-96 30,-96 56,-78" fill="none" stroke="${shine}" stroke-width="6" stroke-linecap="round"/>`
  // The brim covers -62 to -32. The strands of the beanie's hair start at -44, so their ends are
  // tucked under it.
  const beanie = `<path d="M-72,-40 C-78,-136 78,-136 72,-40Z" fill="${wearColour}"/><rect x="-78" y="-62" width="156" height="32" rx="14" fill="${mix(wearColour, '#ffffff', 0.22)}"/>`

  // The order carries the picture: hair behind, neck and clothes, then the head with its beard,
  // the patch, the nose, eyes and mouth. Front hair comes after those, glasses go over the hair,
  // and headphones over the earrings. The front hair is left out for a scarf, whose cloth is added
  // after the tilted group has closed.
  return `<g fill="${hairColour}">${behind}</g>
    <g transform="translate(0 -20)"><path d="M-28,50 V126 C-30,136 -46,140 -66,144 C-50,190 50,190 66,144 C46,140 30,136 28,126 V50Z" fill="${skin}"/><path d="M-28,82 H28 V106 C14,122 -14,122 -28,106Z" fill="${shade}"/>
    ${clothes[person.wear](wearColour, mix(wearColour, '#1a0a26', 0.3), mix(wearColour, '#ffffff', 0.2))}</g>
    <g transform="rotate(${person.tilt ?? 0} 0 80)">
    <g fill="${skin}"><circle cx="-63" cy="4" r="13"/><circle cx="63" cy="4" r="13"/><path d="${head}"/></g>
    <g fill="#f0506a" fill-opacity=".2"><ellipse cx="-40" cy="24" rx="13" ry="9"/><ellipse cx="40" cy="24" rx="13" ry="9"/></g>
    ${has('freckles', `<g fill="${shade}">${[-46, -38, -30, 30, 38, 46].map((x, at) => `<circle cx="${x}" cy="${at % 2 ? 14 : 19}" r="2"/>`).join('')}</g>`)}
    ${person.beard ? beards[person.beard] : ''}
    ${bearded ? '<ellipse cy="45" rx="25" ry="13" fill="' + skin + '"/>' : ''}
    <path d="M1,4 Q-8,21 4,21" fill="none" stroke="${shade}" stroke-width="4.5" stroke-linecap="round"/>
    ${eye(-1)}${eye(1)}<g>${mouths[mouth]}</g>
    ${has('bindi', '<circle cy="-28" r="4" fill="#d0243a"/>')}
    <g fill="${hairColour}">${person.hair === 'scarf' ? '' : before}</g>
    ${person.hair === 'beanie' ? beanie : ''}
    ${person.glasses ? `<g fill="#fff" fill-opacity=".16" stroke="${ink}" stroke-width="4.5" stroke-linecap="round">${glasses[person.glasses]}</g>` : ''}
    ${has('earrings', '<g fill="none" stroke="#ffc94a" stroke-width="4.5"><circle cx="-65" cy="24" r="8"/><circle cx="65" cy="24" r="8"/></g>')}
    ${has('headphones', '<path d="M-70,0 C-84,-136 84,-136 70,0" fill="none" stroke="#fff" stroke-width="11"/><rect x="-86" y="-18" width="26" height="46" rx="12" fill="#ff4f9a"/><rect x="60" y="-18" width="26" height="46" rx="12" fill="#ff4f9a"/>')}
    ${has('flower', `<g transform="translate(50 -66)">${[0, 72, 144, 216, 288].map((turn) => `<ellipse cy="-13" rx="9" ry="13" transform="rotate(${turn})" fill="#ff8fb8"/>`).join('')}<circle r="7" fill="#ffd76a"/></g>`)}
    </g>${person.hair === 'scarf' ? scarf : ''}`
}
