/*
 * Holds a fixed table of clips, one row for each, and the tuple type that the rows must fit. A row
 * joins what to draw (family, seed, palette, options) with how long it runs, what is heard and the
 * words that go with it. Both imports are types only, so the table loads nothing at run time.
 */
import type { Palette } from './palettes.ts'
import type { Sound } from './sound.ts'

/**
 * Meaning lies in the position, so seed and seconds, both plain numbers, could be swapped without
 * a type error. The length of options depends on the family: people rows give none, critters and
 * arches three, the others four. A silent clip needs an explicit null, because the title comes
 * after it, while wide can simply be left off. The tags are one string, parted by spaces.
 */
type Clip = [
  family: string,
  seed: number,
  palette: Palette,
  options: number[],
  seconds: number,
  sound: Sound | null,
  title: string,
  tags: string,
  wide?: 'wide',
]

// prettier-ignore
export const clips: Clip[] = [
  ['city', 1, 'neon', [0.3, 0, 0.4, 1], 6, 'rain', 'Walking home through neon', 'city rain neon'],
  ['ocean', 9, 'ember', [0.5, 0.1, 0, 1], 6, 'waves', 'Copper evening', 'sea sunset loop'],
  ['mountains', 8, 'arctic', [1, 1, 1, 0.9], 8, 'pad', 'The sky dances, the lake watches', 'aurora night loop'],
  ['underwater', 9, 'violet', [6, 0, 0, 0], 6, 'chimes', 'Slow ballet', 'underwater jellyfish loop'],
  ['silk', 7, 'lagoon', [0, 0.1, 0, 0], 5, null, 'Liquid emerald', 'abstract silk loop'],
  ['planet', 3, 'sea', [0.6, 0, 0, -0.6], 8, 'pad', 'One day in eight seconds', 'space planet loop'],
  ['forest', 6, 'violet', [0.4, 1, 1, 0], 5, null, 'Fireflies keep the time', 'forest fantasy loop'],
  ['people', 8, 'lagoon', [], 5, 'chimes', 'Siren, off duty', 'portrait underwater loop'],
  ['fractal', 6, 'rose', [0, 0.3, 0.5, 0.3], 5, 'drive', 'It breathes to the beat', 'fractal music loop'],
  ['critters', 31, 'spring', [2, 0.2, 2], 5, null, 'Listening', 'animal rabbit cute'],
  ['underwater', 38, 'sea', [3, 1, 1, 0], 5, 'pad', 'Golden school', 'underwater fish loop'],
  ['people', 0, 'neon', [], 5, 'drive', 'Track four, on repeat', 'portrait neon music'],
  ['mountains', 64, 'violet', [1, 0, 1, 0.7], 6, 'wind', 'Purple curtain, moving', 'aurora landscape loop', 'wide'],
  ['silk', 31, 'rose', [0, 0.2, 0, 0], 4, null, 'Satin in slow motion', 'abstract silk loop'],
  ['planet', 48, 'gold', [0.5, 1, 1, -0.6], 6, null, 'Amber clockwork', 'space rings loop', 'wide'],
  ['critters', 35, 'arctic', [4, 0.7, 1], 5, 'wind', 'Night shift, minute 300', 'animal penguin snow'],
  ['people', 10, 'arctic', [], 5, null, 'North of everything', 'portrait aurora winter'],
  ['arches', 9, 'dusk', [1, 0.4, 0.4], 5, null, 'The ball that would not fall', 'surreal arches loop'],
  ['ocean', 52, 'rose', [0.4, 0.2, 0, 1], 5, 'waves', 'Rosé tide', 'sea sunset loop', 'wide'],
  ['forest', 41, 'autumn', [0.3, 1, 0, 1], 4, null, 'Sparks over the path', 'forest autumn loop'],
]
