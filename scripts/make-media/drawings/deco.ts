/*
 * Draws one of four posters as an SVG string and sets a double frame on it. The first option picks
 * a function from scenes, and only that one runs; it must be a whole number from 0 to 3. circle
 * and wedge return bare path data, line turns path data into a filled shape with a gold edge, and
 * burst returns finished rays. Strings are joined in painting order, so whatever comes later
 * covers what came before.
 */
import { at, mix, random, sheet, type Sheet } from '../draw.ts'

/** Posters in gold line. options: 0 = tower, 1 = fans, 2 = sun over waves, 3 = moon phases */
export function deco(page: Sheet) {
  const { width, height, seed, colours, options } = page
  const [top, horizon, light, ground, accent] = colours as [string, string, string, string, string]
  const next = random(seed)
  const unit = Math.min(width, height)
  const [cx, night] = [width / 2, mix(top, '#0a0812', 0.35)]
  // Widths are meant for a shorter side of 600 and grow with the page: 2.4 becomes 4.8 at 1200.
  const line = (path: string, wide = 2.4, fill = 'none') =>
    `<path d="${path}" fill="${fill}" stroke="url(#gold)" stroke-width="${((wide * unit) / 600).toFixed(1)}" stroke-linejoin="round"/>`
  // A slice of a ring between two angles, with straight edges instead of arcs.
  const wedge = (x: number, y: number, from: number, to: number, near: number, far: number) =>
    `M${at(x + Math.cos(from) * near, y + Math.sin(from) * near)} L${at(x + Math.cos(from) * far, y + Math.sin(from) * far)} L${at(x + Math.cos(to) * far, y + Math.sin(to) * far)} L${at(x + Math.cos(to) * near, y + Math.sin(to) * near)}Z`
  // Each ray fills the first half of its slot, leaving gaps as wide as the rays. near keeps the
  // middle free for a disc.
  const burst = (y: number, count: number, near: number) =>
    Array.from(
      { length: count },
      (_, ray) =>
        `<path d="${wedge(cx, y, (ray / count) * Math.PI * 2, ((ray + 0.5) / count) * Math.PI * 2, near, height * 1.3)}" fill="${mix(horizon, night, 0.45)}" fill-opacity=".75"/>`,
    ).join('')
  // Two half circles, because a single arc that ends where it starts draws nothing.
  const circle = (x: number, y: number, r: number) =>
    `M${at(x - r, y)} a${r.toFixed(1)},${r.toFixed(1)} 0 1 0 ${(2 * r).toFixed(1)},0 a${r.toFixed(1)},${r.toFixed(1)} 0 1 0 ${(-2 * r).toFixed(1)},0Z`

  const scenes = [
    () => {
      // wide is half the width, and depth is the share of night mixed into the fill, so a higher
      // value makes a block recede.
      const block = (x: number, wide: number, high: number, depth: number) => {
        const [base, steps] = [height * 1.02, 4]
        let path = `M${at(x - wide, base)}`
        // Climbs the left side in four steps, at 0.55, 0.7, 0.85 and 1 times high, moving inwards
        // each time. The spire follows, and the second loop counts down to descend on the right.
        for (let step = 0; step < steps; step++)
          path += ` V${(base - high * (0.55 + step * 0.15)).toFixed(1)} H${(x - wide * (0.78 - step * 0.2)).toFixed(1)}`
        path += ` L${at(x, base - high * 1.2)} L${at(x + wide * 0.18, base - high)}`
        for (let step = steps - 1; step >= 0; step--)
          path += ` V${(base - high * (0.55 + step * 0.15)).toFixed(1)} H${(x + wide * (0.98 - step * 0.2)).toFixed(1)}`
        // The middle rib reaches 0.98 of the height and each one further out 0.13 less, which
        // keeps them all below the stepped outline.
        const ribs = Array.from(
          { length: 7 },
          (_, rib) =>
            `M${at(x + (rib - 3) * wide * 0.22, base)} V${(base - high * (0.98 - Math.abs(rib - 3) * 0.13)).toFixed(1)}`,
        ).join(' ')
        return (
          line(path + ` V${base}Z`, 3, mix(mix(accent, ground, 0.5), night, depth)) +
          line(ribs, 1.6)
        )
      }
      // Three blocks on either side, lower on the whole the further out they stand. In here at is
      // the index and hides the imported function.
      const side = Array.from({ length: 6 }, (_, at) =>
        block(
          cx + (at < 3 ? -1 : 1) * width * (0.2 + 0.14 * (at % 3)),
          width * 0.1,
          height * (0.5 - 0.1 * (at % 3) + next() * 0.1),
          0.55,
        ),
      ).join('')
      // The side blocks come before the central one, so the tower stands in front of them.
      return (
        burst(height * 0.3, 22, unit * 0.2) +
        line(circle(cx, height * 0.3, unit * 0.2), 4, light) +
        side +
        block(cx, width * 0.17, height * 0.66, 0.15)
      )
    },
    () => {
      const size = unit / 5
      let fans = ''
      // Starts one row and one column early and runs past the far edges, so no gap shows at the
      // border. Rows are only 0.62 of a radius apart, so each covers the lower part of the one
      // above and leaves a fan showing.
      for (let row = -1; row < (height / size) * 2 + 2; row++)
        for (let column = -1; column < width / size / 2 + 1; column++) {
          // Odd rows shift by one radius. For row -1 the remainder is -1, which still counts as
          // true.
          const [x, y] = [
            column * size * 2 + (row % 2 ? size : 0) + (width % (size * 2)) / 2,
            row * size * 0.62,
          ]
          // The bit mask gives 0 to 3 for negative sums too: -3 & 3 is 1, while -3 % 4 would stay
          // -3 and miss the array.
          const fill = [accent, horizon, ground, top][(row * 3 + column * 5 + seed) & 3]!
          // From the largest circle to the smallest, as each is filled and would hide any smaller
          // one drawn before it.
          for (let arc = 5; arc > 0; arc--)
            fans += line(
              circle(x, y + size, (size * arc) / 5),
              arc === 5 ? 3 : 1.5,
              mix(fill, arc % 2 ? night : light, 0.12 + 0.08 * arc),
            )
        }
      return fans
    },
    () => {
      const sea = height * 0.62
      const rows = Array.from({ length: 9 }, (_, row) => {
        // Waves grow towards the viewer, from 0.06 to 0.164 of the unit over the nine rows.
        const [r, y] = [unit * (0.06 + row * 0.013), sea + row * height * 0.045]
        return Array.from({ length: Math.ceil(width / r / 2) + 2 }, (_, wave) => {
          // Starts at or beyond the left edge, with odd rows half a wave further on; the two extra
          // waves carry the row past the right edge.
          const x = (wave - 0.5 + (row % 2) * 0.5) * r * 2
          return [1, 0.68, 0.36]
            .map((part) =>
              line(
                circle(x, y + r * 0.6, r * part),
                2,
                mix(mix(accent, top, row / 9), night, part * 0.4),
              ),
            )
            .join('')
        }).join('')
      }).join('')
      // The sun is centred on the sea line, and the rows painted last hide its lower half.
      return (
        burst(sea, 30, unit * 0.24) +
        [0.33, 0.28, 0.22]
          .map((r, ring) => line(circle(cx, sea, unit * r), 4, mix(accent, light, ring * 0.45)))
          .join('') +
        rows
      )
    },
    () => {
      const r = unit * 0.21
      const phases = Array.from({ length: 7 }, (_, phase) => {
        // Sweeps from 1.08 to 1.92 times pi, where the sine is negative and so points up. Phase 3
        // falls on 1.5 times pi, the top of the arch, and is also the brightest.
        const angle = Math.PI * (1.08 + (phase / 6) * 0.84)
        const [x, y, size] = [
          cx + Math.cos(angle) * width * 0.39,
          height * 0.52 + Math.sin(angle) * height * 0.36,
          unit * 0.042,
        ]
        return line(circle(x, y, size), 2, mix(light, night, Math.abs(phase - 3) * 0.27))
      }).join('')
      const stars = Array.from({ length: 60 }, () => {
        // The product of two random numbers leans towards 0, so small stars outnumber large ones.
        const [x, y, size] = [
          next() * width,
          next() * height,
          unit * (0.003 + next() * next() * 0.018),
        ]
        return `<path d="M${at(x, y - size)} L${at(x + size * 0.2, y - size * 0.2)} L${at(x + size, y)} L${at(x + size * 0.2, y + size * 0.2)} L${at(x, y + size)} L${at(x - size * 0.2, y + size * 0.2)} L${at(x - size, y)} L${at(x - size * 0.2, y - size * 0.2)}Z" fill="url(#gold)"/>`
      }).join('')
      const hills = Array.from({ length: 5 }, (_, hill) =>
        line(
          circle(cx + (hill - 2) * width * 0.26, height * (1.1 + (hill % 2) * 0.03), unit * 0.32),
          3,
          mix(mix(accent, ground, 0.5), night, 0.3 + (hill % 2) * 0.3),
        ),
      ).join('')
      // The replacement works on the text of the rays: coordinates have one decimal, so only the
      // opacity can match, and it has to follow any change to that value in burst. The crescent is
      // a light disc partly covered by a smaller dark one, moved right and drawn with no stroke
      // width.
      return (
        stars +
        burst(height * 0.5, 40, r * 1.18).replaceAll('.75', '.25') +
        line(circle(cx, height * 0.5, r * 1.12), 2) +
        line(circle(cx, height * 0.5, r), 4, light) +
        line(circle(cx + r * 0.32, height * 0.47, r * 0.8), 0, mix(accent, night, 0.25)) +
        phases +
        hills
      )
    },
  ]
  const inset = unit * 0.035
  const border =
    line(`M${inset},${inset} H${width - inset} V${height - inset} H${inset}Z`, 4) +
    line(
      `M${inset * 1.5},${inset * 1.5} H${width - inset * 1.5} V${height - inset * 1.5} H${inset * 1.5}Z`,
      1.4,
    )
  // The gold gradient is measured on the page, so all lines share one sweep from corner to corner.
  // The border comes last and stays unbroken over shapes that reach the edge.
  return sheet(
    page,
    `<defs><linearGradient id="gold" gradientUnits="userSpaceOnUse" x2="${width}" y2="${height}"><stop stop-color="#fff0b8"/><stop offset=".35" stop-color="#d8a24a"/><stop offset=".6" stop-color="#ffe6a0"/><stop offset="1" stop-color="#b87a2f"/></linearGradient></defs><rect width="100%" height="100%" fill="${night}"/>${scenes[options[0] ?? 0]!()}${border}`,
  )
}
