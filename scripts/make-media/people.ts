import type { Art } from './art.ts'

/** Double exposures: the scene that fills somebody's outline, and whose outline it is. */
// prettier-ignore
export const people: { back: NonNullable<Art['back']>; person: NonNullable<Art['person']> }[] = [
  { back: ['city', 20, 'neon', [0.5, 0.05, 0.5, 0]], person: ['ponytail', '#ffc8e8', '#a05ae0'] },
  { back: ['ocean', 9, 'storm', [1, 0.4, 0, 0]], person: ['beard', '#f2f5f6', '#aebfca'] },
  { back: ['forest', 2, 'mint', [0.4, 1, 0, 1]], person: ['waves', '#f4fbe8', '#a8d8c0'] },
  { back: ['dunes', 3, 'gold', [0.3, 0, 0, 0]], person: ['scarf', '#fdf0e2', '#e4b49c'] },
  { back: ['mountains', 12, 'rose', [0, 0, 0, 0.9]], person: ['bun', '#fff0f0', '#f0a8b8'] },
  { back: ['city', 9, 'acid', [0.2, 0, 0.6, 0]], person: ['curls', '#f0ffd0', '#7ad0a0'] },
  { back: ['forest', 10, 'autumn', [0.3, 0, 0, 1]], person: ['wind', '#fff2dc', '#f0b878'] },
  { back: ['silk', 16, 'violet', [0, 0.5, 1, 0]], person: ['afro', '#ffe4f6', '#c890f0'] },
  { back: ['underwater', 9, 'lagoon', [5, 0, 0, 0]], person: ['waves', '#e8fff8', '#88d0d8'] },
  { back: ['planet', 9, 'ember', [1.2, 0, 2, 0.7]], person: ['beard', '#ffe0b8', '#e87848'] },
  { back: ['mountains', 8, 'arctic', [0, 1, 1, 1.6]], person: ['wind', '#ecfff8', '#8ad0c8'] },
  { back: ['silk', 3, 'ink', [1, 0.5, 1, 0]], person: ['crop', '#f6f2ea', '#c8c0b4'] },
]
