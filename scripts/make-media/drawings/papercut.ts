import { at, mix, random, sheet, waves, type Sheet } from '../draw.ts'

/** A box of cut paper with a light behind. options: 0 = house among pines, 1 = whale, 2 = boat, 3 = city */
export function papercut(page: Sheet) {
  const { width, height, seed, options } = page
  const [top, horizon, light, ground, accent] = page.colours as [
    string,
    string,
    string,
    string,
    string,
  ]
  const next = random(seed)
  const unit = Math.min(width, height)
  const [cx, cy] = [width / 2, height / 2]
  const layers = 8
  const tone = (depth: number) =>
    depth < 0.5
      ? mix(mix(light, '#fff8e8', 0.4), horizon, depth * 2)
      : mix(horizon, mix(top, ground, 0.35), depth * 2 - 1)

  const frame = (depth: number) => {
    const points = Array.from({ length: 90 }, (_, point) => {
      const angle = (point / 90) * Math.PI * 2
      const wave = waves(Math.cos(angle) * 1.9, Math.sin(angle) * 1.9, seed + depth * 3.7)
      const far = 0.26 + depth * 0.2 + wave * 0.055
      return at(
        cx + Math.cos(angle) * far * width * 1.02,
        cy + Math.sin(angle) * far * height * 1.02,
      )
    })
    return `M0,0 H${width} V${height} H0Z M${points.join(' L')}Z`
  }
  const pine = (x: number, y: number, size: number) =>
    `M${at(x, y - size)} L${at(x + size * 0.2, y - size * 0.55)} L${at(x + size * 0.1, y - size * 0.55)} L${at(x + size * 0.3, y)} H${(x - size * 0.3).toFixed(1)} L${at(x - size * 0.1, y - size * 0.55)} L${at(x - size * 0.2, y - size * 0.55)}Z`
  const tower = (x: number, y: number, size: number) =>
    `M${at(x - size * 0.17, y)} V${(y - size * 0.8).toFixed(1)} H${(x - size * 0.08).toFixed(1)} V${(y - size * 0.92).toFixed(1)} H${(x + size * 0.02).toFixed(1)} V${(y - size * 1.1).toFixed(1)} H${(x + size * 0.06).toFixed(1)} V${(y - size * 0.92).toFixed(1)} H${(x + size * 0.17).toFixed(1)} V${y.toFixed(1)}Z`
  const hill = (depth: number) => {
    const base = height * (0.57 + depth * 0.2)
    const line = (x: number) => base + waves((x / unit) * 2.2, depth * 5, seed) * unit * 0.07
    const points = Array.from({ length: 41 }, (_, point) =>
      at((point / 40) * width, line((point / 40) * width)),
    )
    const standing = options[0] === 0 ? pine : options[0] === 3 ? tower : null
    const row = standing
      ? Array.from({ length: 9 + Math.round(next() * 5) }, () => next() * width)
          .map((x) => standing(x, line(x) + 4, unit * (0.07 + 0.1 * next()) * (0.7 + depth)))
          .join('')
      : ''
    return `M0,${height} L${points.join(' L')} L${width},${height}Z ${row}`
  }
  const centre = {
    0: `<path d="M-34,30 V-6 L0,-34 L34,-6 V30Z" fill="${mix(accent, '#3a1020', 0.3)}"/><path d="M-42,-2 L0,-38 L42,-2 L34,-2 L0,-30 L-34,-2Z" fill="${mix(top, '#1a1020', 0.4)}"/><rect x="-9" y="4" width="18" height="18" fill="#ffe9a8"/>`,
    1: `<path d="M-86,-4 C-70,-44 20,-50 62,-14 C74,-6 84,-14 88,-34 C100,-30 104,-16 96,-2 C112,0 116,12 108,22 C92,18 78,12 66,14 C30,40 -64,42 -86,-4Z" fill="${mix(top, accent, 0.25)}"/><path d="M-84,2 C-50,22 10,28 58,16 C20,40 -60,38 -84,2Z" fill="${mix(light, '#ffffff', 0.3)}"/><circle cx="-56" cy="-8" r="3" fill="#fff"/><path d="M-36,-40 C-40,-60 -56,-62 -60,-54 M-36,-40 C-34,-62 -18,-64 -14,-54" fill="none" stroke="${mix(light, '#ffffff', 0.5)}" stroke-width="5" stroke-linecap="round"/>`,
    2: `<path d="M-48,14 H52 L36,36 H-34Z" fill="${mix(accent, '#3a1020', 0.35)}"/><path d="M2,8 V-70 C34,-50 44,-20 40,8Z" fill="#fffaf0"/><path d="M-4,8 V-58 C-26,-40 -36,-14 -36,8Z" fill="${mix(accent, '#ffffff', 0.25)}"/>`,
    3: '',
  }[options[0] ?? 0]
  const birds = Array.from({ length: 5 }, () => {
    const [x, y, size] = [
      cx + (next() - 0.5) * width * 0.45,
      cy - height * (0.04 + next() * 0.17),
      unit * (0.012 + next() * 0.014),
    ]
    return `<path d="M${at(x - size * 2, y - size)} Q${at(x - size, y - size * 1.4)} ${at(x, y)} Q${at(x + size, y - size * 1.4)} ${at(x + size * 2, y - size)}" fill="none" stroke="${ground}" stroke-width="2.4" stroke-linecap="round"/>`
  }).join('')

  const stack = Array.from({ length: layers }, (_, layer) => {
    const depth = layer / (layers - 1)
    const inside =
      layer === 3
        ? `<g filter="url(#fall)" transform="translate(${cx} ${cy + height * (options[0] === 1 ? -0.02 : 0.1)}) scale(${unit / 430})">${centre}</g>`
        : ''
    return `${inside}<path d="${hill(depth)}" fill="${tone(Math.min(1, 0.2 + depth * 0.8))}" filter="url(#fall)"/><path d="${frame(depth)}" fill="${tone(depth)}" fill-rule="evenodd" filter="url(#fall)"/>`
  })
  const moon = `<circle cx="${cx + (next() - 0.5) * width * 0.16}" cy="${cy - height * 0.09}" r="${unit * 0.11}" fill="#fffdf2" filter="url(#fall)"/>`
  return sheet(
    page,
    `<defs><filter id="fall" x="-10%" y="-10%" width="120%" height="120%"><feDropShadow dx="0" dy="${unit * 0.008}" stdDeviation="${unit * 0.013}" flood-color="${mix(top, '#08040f', 0.6)}" flood-opacity=".55"/></filter><radialGradient id="lamp"><stop stop-color="${mix(light, '#ffffff', 0.5)}"/><stop offset="1" stop-color="${mix(light, accent, 0.4)}"/></radialGradient></defs><rect width="100%" height="100%" fill="url(#lamp)"/>${moon}${birds}${stack.join('')}`,
  )
}
