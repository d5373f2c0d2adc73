import type { Art } from './art.ts'
import type { Person } from './portrait.ts'

/** Who sits for the portraits among the pictures, and before what. */
// prettier-ignore
export const people: { back: NonNullable<Art['back']>; person: Person }[] = [
  { back: ['city', 20, 'neon', [0.5, 0.05, 0.5, 0]], person: { skin: '#f0cdb0', hair: 'fringe', hairColour: '#e0559a', wear: 'hoodie', wearColour: '#2a2450', makeup: true, smile: 0.25, eyes: '#5a8ad0', rim: '#40d0ff', extras: ['headphones'], tilt: -5 } },
  { back: ['ocean', 14, 'storm', [1, 0.4, 0, 0]], person: { skin: '#d8a080', hair: 'beanie', hairColour: '#dcd8d2', wear: 'turtleneck', wearColour: '#3a5a7a', beard: 'full', age: 'old', eyes: '#6a94b0', smile: 0.3, build: 0.5 } },
  { back: ['forest', 2, 'mint', [0.4, 1, 0, 1]], person: { skin: '#8a5a3a', hair: 'braids', hairColour: '#2a1a14', wear: 'dress', wearColour: '#3a7a5a', makeup: true, smile: 0.4, eyes: '#6a8a3a', extras: ['flower'], tilt: 4 } },
  { back: ['planet', 19, 'violet', [0.85, 0, 0, 0.6]], person: { skin: '#e0bca4', hair: 'quiff', hairColour: '#e8e6f2', wear: 'turtleneck', wearColour: '#14121f', smile: 0.1, eyes: '#9a7ae0', rim: '#ff5ab8', beard: 'stubble' } },
  { back: ['dunes', 3, 'gold', [0.3, 0, 0, 0]], person: { skin: '#c08a62', hair: 'scarf', hairColour: '#1f6a72', wear: 'robe', wearColour: '#174a52', makeup: true, smile: 0.3, eyes: '#7a8a4a', tilt: 3 } },
  { back: ['mountains', 12, 'rose', [0, 0, 0, 0.9]], person: { skin: '#f4d6c0', hair: 'bun', hairColour: '#17121c', wear: 'robe', wearColour: '#c02a4a', makeup: true, smile: 0.2, extras: ['flower'], tilt: -4 } },
  { back: ['city', 9, 'acid', [0.2, 0, 0.6, 0]], person: { skin: '#e8c4a0', hair: 'crop', hairColour: '#3a6ad8', wear: 'hoodie', wearColour: '#14241c', glasses: 'square', smile: 0.2, rim: '#7affa0' } },
  { back: ['forest', 10, 'autumn', [0.3, 0, 0, 1]], person: { skin: '#f6d4c0', hair: 'long', hairColour: '#b8441f', wear: 'turtleneck', wearColour: '#5a2f1f', eyes: '#4a8a6a', extras: ['freckles'], smile: 0.45, makeup: true, tilt: 5 } },
  { back: ['ribbons', 15, 'brand', [-0.6, 1.7]], person: { skin: '#6a402a', hair: 'afro', hairColour: '#241618', wear: 'dress', wearColour: '#d8a23a', makeup: true, smile: 0.3, extras: ['earrings'], rim: '#ff66c4', tilt: -4 } },
  { back: ['mountains', 3, 'dusk', [0, 1, 0, 0.9]], person: { skin: '#d8a27c', hair: 'curly', hairColour: '#1f1518', wear: 'shirt', wearColour: '#4a3a6a', glasses: 'round', smile: 0.5, tilt: 3 } },
  { back: ['underwater', 9, 'lagoon', [5, 0, 0, 0]], person: { skin: '#e4c8b8', hair: 'waves', hairColour: '#2fb0b0', wear: 'dress', wearColour: '#1a6a7a', makeup: true, smile: 0.2, eyes: '#3ac0c0', rim: '#c0fff0', tilt: -6 } },
  { back: ['clouds', 17, 'candy', [0.7, 0.9, 0, 0]], person: { skin: '#f6d8c8', hair: 'bob', hairColour: '#a88ae0', wear: 'tee', wearColour: '#ff9ac0', makeup: true, smile: 0.95, eyes: '#6a7ad0', tilt: 5 } },
  { back: ['planet', 9, 'ember', [1.2, 0, 2, 0.7]], person: { skin: '#c48a66', hair: 'side', hairColour: '#2a1614', wear: 'robe', wearColour: '#4a1a14', beard: 'full', smile: 0.15, rim: '#ff8a3a', build: 0.8 } },
  { back: ['dunes', 29, 'spring', [0.55, 0, 0, 0.3]], person: { skin: '#eec4a8', hair: 'bun', hairColour: '#dedad6', wear: 'shirt', wearColour: '#e0708a', age: 'old', smile: 0.85, eyes: '#5a8ab0', extras: ['earrings'] } },
  { back: ['ocean', 4, 'night', [0.2, 0.6, 0, 0]], person: { skin: '#9a6442', hair: 'long', hairColour: '#120e16', wear: 'sari', wearColour: '#2a4ac0', makeup: true, smile: 0.3, extras: ['bindi', 'earrings'], rim: '#bcd8ff', tilt: 4 } },
  { back: ['mountains', 8, 'arctic', [0, 1, 1, 1.6]], person: { skin: '#f8dccc', hair: 'side', hairColour: '#ecd49a', wear: 'turtleneck', wearColour: '#e8ecf2', makeup: true, smile: 0.35, eyes: '#5aa0c8', rim: '#44ffb0', tilt: -3 } },
  { back: ['silk', 3, 'ink', [1, 0.5, 1, 0]], person: { skin: '#5a3624', hair: 'fade', hairColour: '#17100f', wear: 'turtleneck', wearColour: '#121016', beard: 'short', smile: 0.3, glasses: 'round' } },
]

/** The same person a moment later: sways, smiles a little, blinks once. */
export function alive(person: Person, phase: number): Person {
  const turn = Math.PI * 2 * phase
  return {
    ...person,
    tilt: (person.tilt ?? 0) + 2.6 * Math.sin(turn),
    smile: Math.min(0.69, (person.smile ?? 0.4) + 0.14 - 0.14 * Math.cos(turn)),
    blink: Math.max(0, 1 - Math.abs(phase - 0.62) * 26),
  }
}
