/** Numbers from 0 to 1, the same ones for the same seed. */
export function random(seed: number) {
  let state = Math.imul(seed + 1, 2654435761) >>> 0
  return () => {
    state = (state + 0x6d2b79f5) >>> 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
}

/** Between two hex colours: 0 gives the first, 1 the second. */
export function mix(from: string, to: string, share: number) {
  const part = (hex: string, at: number) => parseInt(hex.slice(at, at + 2), 16)
  return (
    '#' +
    [1, 3, 5]
      .map((at) =>
        Math.round(part(from, at) * (1 - share) + part(to, at) * share)
          .toString(16)
          .padStart(2, '0'),
      )
      .join('')
  )
}

export interface Sheet {
  width: number
  height: number
  seed: number
  /** top, horizon, light, ground, accent */
  colours: string[]
  options: number[]
}

/** Smooth numbers from about -1 to 1 over the plane. */
export const waves = (x: number, y: number, seed: number) =>
  (Math.sin(x * 1.7 + seed * 3.1 + Math.sin(y * 1.3 + seed)) +
    Math.sin(y * 2.1 - seed * 1.7 + Math.sin(x * 0.9 - seed * 2)) +
    0.5 * Math.sin((x + y) * 3.3 + seed * 5)) /
  2.5

export const sheet = ({ width, height }: Sheet, inner: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${inner}</svg>`

/** Rounded, as long drawings hold many thousand numbers. */
export const at = (x: number, y: number) => `${x.toFixed(1)},${y.toFixed(1)}`
