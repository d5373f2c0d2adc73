/**
 * Turns a table of joint angles into three stick figures, as an SVG fragment. bones works from the
 * hip up to the neck and out along the limbs, giving points; dancers joins these into coloured
 * lines, adds joints and a head, and places the figures. The result has no svg root, so the caller
 * has to wrap it, and it brings its own filter with the id shine.
 */
type Point = [number, number]

/** Angles of upper arm, forearm, thigh and shin on either side, from straight down, in degrees. */
const poses = [
  {
    lean: -6,
    arms: [
      [-150, -170],
      [110, 165],
    ],
    legs: [
      [-12, 4],
      [52, -40],
    ],
  },
  {
    lean: 8,
    arms: [
      [-70, -140],
      [150, 120],
    ],
    legs: [
      [-48, 34],
      [14, 2],
    ],
  },
  {
    lean: -10,
    arms: [
      [-110, -60],
      [80, 20],
    ],
    legs: [
      [-30, -4],
      [26, 14],
    ],
  },
] as const

function bones(pose: (typeof poses)[number]) {
  // With y growing downwards, 0 degrees points down, 90 right and 180 up, hence sine for x and
  // cosine for y.
  const from = ([x, y]: Point, degrees: number, length: number): Point => [
    x + Math.sin((degrees * Math.PI) / 180) * length,
    y + Math.cos((degrees * Math.PI) / 180) * length,
  ]
  const hip: Point = [0, 20]
  const neck = from(hip, 180 + pose.lean, 92)
  const chain = (
    start: Point,
    [upper, lower]: readonly [number, number],
    length: number,
  ): Point[] => {
    // The lower angle also counts from straight down, not from the upper limb, so changing one
    // leaves the other's direction alone.
    const bend = from(start, upper, length)
    return [start, bend, from(bend, lower, length)]
  }
  // The first pair in a pose belongs to the picture's left. Four limbs and three trunk lines make
  // seven, one for each colour in dancers, which are matched by index.
  const limbs = [-1, 1].flatMap((side, at) => [
    chain([neck[0] + side * 26, neck[1] + 8], pose.arms[at]!, 50),
    chain([side * 15, 22], pose.legs[at]!, 66),
  ])
  const trunk: Point[][] = [
    [[neck[0] - 26, neck[1] + 8], neck, [neck[0] + 26, neck[1] + 8]],
    [neck, hip],
    [[-15, 22], hip, [15, 22]],
  ]
  return { lines: [...trunk, ...limbs], head: from(neck, 180 + pose.lean, 30) }
}

/** Three moments of a dance as joints and bones of light, one of them in front, in a box of 420 by 560. */
export function dancers(lead: number) {
  const colours = ['#ff5fb0', '#ffd36a', '#5ae0ff', '#8b5cf6', '#5affb0', '#ff8a5a', '#c58bff']
  const figure = (at: number, x: number, size: number, opacity: number) => {
    // The remainder gives each figure a different pose: lead 1 puts pose 1 in front and 2 and 0
    // behind. lead must be a whole number from 0 up.
    const { lines, head } = bones(poses[(at + lead) % 3]!)
    const drawn = lines
      .map(
        (points, line) =>
          `<polyline points="${points.map((point) => point.join()).join(' ')}" stroke="${colours[line]}"/>`,
      )
      .join('')
    const joints = lines
      .flat()
      .map(([cx, cy]) => `<circle cx="${cx}" cy="${cy}" r="5.5" fill="#fff"/>`)
      .join('')
    // Drawn twice in the group below, blurred for the glow and then sharp on top.
    const body = `<g fill="none" stroke-width="9" stroke-linecap="round" stroke-linejoin="round">${drawn}<circle cx="${head[0]}" cy="${head[1]}" r="20" stroke="#fff" stroke-width="6"/></g>`
    return `<g transform="translate(${x} 290) scale(${size})" opacity="${opacity}"><g filter="url(#shine)">${body}</g>${body}${joints}</g>`
  }
  // The large figure comes last, as SVG paints later elements over earlier ones.
  return `<defs><filter id="shine" x="-60%" y="-60%" width="220%" height="220%"><feGaussianBlur stdDeviation="11"/></filter></defs>${figure(1, 100, 0.95, 0.28)}${figure(2, 325, 0.95, 0.28)}${figure(0, 210, 1.42, 1)}`
}
