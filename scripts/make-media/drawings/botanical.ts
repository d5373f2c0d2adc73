/*
 * Draws nineteen plants in front of a disc, as one SVG string. Each plant grows its stem step by
 * step, hangs leaves on it and ends in a flower or a last leaf; petals and seeds supply the parts
 * of a flower. All of them take numbers from one seeded stream, so an added, dropped or moved call
 * to next changes everything drawn after it. The plants run from far to near, and the index sets
 * both their size and how far they fade into the paper.
 */
import { at, mix, random, sheet, type Sheet } from '../draw.ts'

/** Flowers and leaves before a soft disc. options: 0 = leaves only, 1 = poppies, 2 = umbels, 3 = daisies; then 1 for a dark ground */
export function botanical(page: Sheet) {
  const { width, height, seed, options } = page
  const [top, horizon, light, ground, accent] = page.colours as [
    string,
    string,
    string,
    string,
    string,
  ]
  const next = random(seed)
  const [kind = 0, dark = 0] = options
  // Also the colour that distant plants fade towards, so it sets the haze as well as the ground.
  const paper = dark ? mix(top, '#0c0b14', 0.55) : mix(light, '#fbf4e8', 0.6)
  const greens = dark
    ? [mix(horizon, '#2f8a6a', 0.5), mix(accent, '#3a9a7a', 0.65), mix(top, '#5ac0a0', 0.5)]
    : [mix(ground, '#3f6b4a', 0.55), mix(horizon, '#5a8a5a', 0.6), mix(accent, '#7a9a5a', 0.75)]

  const leaf = (x: number, y: number, angle: number, long: number, colour: string) => {
    // Taken once per leaf, so both halves share a width of 20 to 32% of the length.
    const wide = long * (0.2 + next() * 0.12)
    const bend = long * 0.12
    // The side mirrors only the width; the bend keeps its sign, so both halves curve the same way
    // and meet at one tip. The lighter and the darker tone make the fold visible.
    const half = (side: number, tone: string) =>
      `<path d="M0,0 C${at(long * 0.25, side * wide)} ${at(long * 0.7, side * wide + bend)} ${at(long, bend)} C${at(long * 0.6, bend * 0.8)} ${at(long * 0.3, bend * 0.3)} 0,0Z" fill="${tone}"/>`
    return `<g transform="translate(${at(x, y)}) rotate(${angle.toFixed(0)})">${half(-1, mix(colour, '#ffffff', 0.12))}${half(1, mix(colour, '#0a1018', 0.16))}</g>`
  }
  // Petals point up from the origin and are then turned evenly: five of them stand 72 degrees
  // apart, plus turn.
  const petals = (count: number, long: number, wide: number, colour: string, turn: number) =>
    Array.from(
      { length: count },
      (_, petal) =>
        `<path d="M0,0 C${at(-wide, -long * 0.35)} ${at(-wide, -long)} ${at(0, -long * (0.94 + next() * 0.12))} C${at(wide, -long)} ${at(wide, -long * 0.35)} 0,0Z" fill="${mix(colour, next() > 0.5 ? '#ffffff' : '#3a0a2a', next() * 0.2)}" fill-opacity=".93" transform="rotate(${((petal * 360) / count + turn).toFixed(0)})"/>`,
    ).join('')
  const seeds = (count: number, radius: number, colour: string) =>
    Array.from({ length: count }, (_, seed) => {
      // The square root keeps the seeds evenly dense: of 9, number 4 lies at two thirds of the
      // radius. The turn of 2.4 radians, close to the golden angle, keeps them from lining up in
      // spokes. This seed is the index and hides the page's seed.
      const far = radius * Math.sqrt(seed / count)
      return `<circle cx="${(Math.cos(seed * 2.4) * far).toFixed(1)}" cy="${(Math.sin(seed * 2.4) * far).toFixed(1)}" r="${(radius * 0.1).toFixed(1)}" fill="${mix(colour, '#ffffff', next() * 0.4)}"/>`
    }).join('')
  const flower = (x: number, y: number, size: number, colour: string) => {
    // Flattens the bloom as if seen at a slant. Umbels stay at full height but still use up this
    // random number.
    const squash = 0.6 + next() * 0.35
    const head =
      kind === 1
        ? petals(5, size, size * 0.72, colour, next() * 70) +
          petals(5, size * 0.72, size * 0.5, mix(colour, '#5a0a2a', 0.22), next() * 70) +
          `<circle r="${size * 0.2}" fill="#1f1626"/>` +
          seeds(30, size * 0.3, '#e8c25a')
        : kind === 3
          ? petals(17, size, size * 0.13, mix(colour, '#ffffff', 0.72), next() * 20) +
            `<circle r="${size * 0.27}" fill="#d8902a"/>` +
            seeds(46, size * 0.25, '#f5c04a')
          : Array.from({ length: 22 }, (_, ray) => {
              // The rays fan out around straight up: ray 0 is 1.3 radians to one side and ray 21
              // is 1.3 to the other. Dividing by 21, not 22, makes the fan symmetrical.
              const [angle, far] = [
                -Math.PI / 2 + (ray / 21 - 0.5) * 2.6,
                size * (0.85 + next() * 0.35),
              ]
              return `<path d="M0,${(size * 0.8).toFixed(1)} Q0,0 ${at(Math.cos(angle) * far, Math.sin(angle) * far)}" fill="none" stroke="${greens[0]}" stroke-width="1.4"/><g transform="translate(${at(Math.cos(angle) * far, Math.sin(angle) * far)})">${seeds(9, size * 0.17, colour)}</g>`
            }).join('')
    return `<g transform="translate(${at(x, y)}) rotate(${(next() * 40 - 20).toFixed(0)}) scale(1 ${kind === 2 ? 1 : squash.toFixed(2)})">${head}</g>`
  }

  const unit = Math.min(width, height)
  const plants = Array.from({ length: 19 }, (_, index) => {
    // Runs from 0 for the first plant to 1 for the last, which is painted over the others. At 0
    // the greens are 66% paper, at 1 they are pure.
    const near = index / 18
    const colour = mix(greens[index % 3]!, paper, 0.66 * (1 - near))
    const bloom = mix(
      [accent, mix(accent, '#ffb86a', 0.5), horizon][index % 3]!,
      paper,
      0.5 * (1 - near),
    )
    // Steps of 0.382 with the whole part dropped give 0, 0.382, 0.764, 0.146 before the jitter, so
    // plants close in depth stand apart. Roots start just below the page, and -90 degrees is up.
    let [x, y, angle] = [
      width * (0.04 + 0.92 * ((index * 0.382 + next() * 0.1) % 1)),
      height * 1.03,
      -90 + (next() - 0.5) * 16,
    ]
    const steps = 13 + Math.floor(next() * 9)
    // Divided by the steps, so the stem is 42 to 84% of the height long however many steps it has.
    const length = (height * (0.42 + next() * 0.42)) / steps
    const curve = (next() - 0.5) * 3.4
    let stem = `M${at(x, y)}`
    let leaves = ''
    for (let step = 0; step < steps; step++) {
      x += Math.cos((angle * Math.PI) / 180) * length
      y += Math.sin((angle * Math.PI) / 180) * length
      // The same small turn at each step, at most 1.7 degrees, bends the stem into an even arc.
      angle += curve
      stem += ` L${at(x, y)}`
      // Leaves shrink towards the tip: with 13 steps the last has about a third of the full
      // length.
      const long =
        unit * (kind === 0 ? 0.2 : 0.12) * (1 - (0.72 * step) / steps) * (0.7 + near * 0.5)
      // The first two steps stay bare, then leaves alternate between the two sides.
      if (step > 1) leaves += leaf(x, y, angle + (step % 2 ? 52 : -52), long, colour)
    }
    const head =
      kind === 0
        ? leaf(x, y, angle, unit * 0.07, colour)
        : flower(x, y, unit * (0.055 + next() * 0.05) * (0.7 + near * 0.6), bloom)
    return `<path d="${stem}" fill="none" stroke="${mix(colour, '#0a1018', 0.2)}" stroke-width="${(1.5 + near * 2.2).toFixed(1)}" stroke-linecap="round"/>${leaves}${head}`
  })
  // Takes its random number after the plants have taken theirs, though it is painted behind them.
  // Moving this up would change all the plants.
  const disc = `<circle cx="${width * (0.35 + next() * 0.3)}" cy="${height * 0.36}" r="${unit * 0.31}" fill="url(#disc)"/>`
  return sheet(
    page,
    `<defs><linearGradient id="disc" x2="0" y2="1"><stop stop-color="${mix(accent, light, dark ? 0.15 : 0.35)}"/><stop offset="1" stop-color="${mix(horizon, paper, 0.5)}"/></linearGradient><radialGradient id="paper" cy=".35" r=".9"><stop stop-color="${mix(paper, '#ffffff', dark ? 0.06 : 0.4)}"/><stop offset="1" stop-color="${paper}"/></radialGradient></defs><rect width="100%" height="100%" fill="url(#paper)"/>${disc}${plants.join('')}`,
  )
}
