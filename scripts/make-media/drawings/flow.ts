import { at, mix, random, sheet, waves, type Sheet } from '../draw.ts'

/** Thousands of strokes that follow one current. options: 0 = scale of the current, 1 = a disc with a current of its own, 2 = light paper */
export function flow(page: Sheet) {
  const { width, height, seed, colours, options } = page
  const next = random(seed)
  const unit = Math.min(width, height)
  const [scale = 1, disc = 0, bright = 0] = options
  const [top, horizon, light, ground, accent] = colours as [string, string, string, string, string]
  const paper = bright ? mix(light, '#fbf4e8', 0.6) : mix(top, '#0a0812', 0.5)
  const inks = [
    horizon,
    accent,
    light,
    mix(accent, horizon, 0.5),
    mix(ground, horizon, 0.4),
    mix(accent, light, 0.5),
  ].map((ink) => (bright ? mix(ink, top, 0.25) : ink))
  const [cx, cy, radius] = [width * (0.4 + next() * 0.2), height * 0.4, unit * 0.31]
  const inDisc = (x: number, y: number) => disc > 0 && Math.hypot(x - cx, y - cy) < radius

  const strokes = Array.from({ length: 3400 }, (_, index) => {
    let [x, y] = [(next() * 1.2 - 0.1) * width, (next() * 1.2 - 0.1) * height]
    const started = inDisc(x, y)
    const band = waves((x / unit) * 1.3 * scale, (y / unit) * 1.3 * scale, seed + (started ? 9 : 4))
    const ink = inks[Math.floor((band + 1) * 3 + next() * 1.3 + (started ? 2 : 0)) % inks.length]!
    let path = `M${at(x, y)}`
    const steps = 8 + next() * 26
    for (let step = 0; step < steps; step++) {
      const angle = started
        ? Math.atan2(y - cy, x - cx) + Math.PI / 2 + waves(x / unit, y / unit, seed) * 0.5
        : waves((x / unit) * scale, (y / unit) * scale, seed) * 2.6 + seed
      x += Math.cos(angle) * unit * 0.011
      y += Math.sin(angle) * unit * 0.011
      if (inDisc(x, y) !== started) break
      path += `L${at(x, y)}`
    }
    const wide = (index < 900 ? 9 : 1.2 + next() * 4.4) * (unit / 700)
    return `<path d="${path}" stroke="${mix(ink, next() > 0.5 ? '#ffffff' : paper, next() * 0.32)}" stroke-width="${wide.toFixed(1)}"/>`
  })
  return sheet(
    page,
    `<rect width="100%" height="100%" fill="${paper}"/><g fill="none" stroke-linecap="round" stroke-linejoin="round" stroke-opacity=".9">${strokes.join('')}</g>`,
  )
}
