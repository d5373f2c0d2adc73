/** Five colours each: top of the sky, horizon, light, ground, accent. */
// prettier-ignore
export const palettes = {
  brand: ['#0c0b14', '#7a4af0', '#ffd0f0', '#1a1830', '#ff3aa0'],
  dusk: ['#241b4d', '#f08a7a', '#ffd9a0', '#3a2440', '#ff6f91'],
  dawn: ['#5a7ac8', '#f7c6b0', '#fff0c8', '#4a4468', '#ff9e7a'],
  night: ['#071029', '#1b3a66', '#bcd8ff', '#0a1630', '#4fd0ff'],
  arctic: ['#081028', '#1d4a6b', '#8fe0ff', '#0a1626', '#44ffb0'],
  haze: ['#6fa8c9', '#f3e2cf', '#fff3d8', '#274353', '#e08a5a'],
  ember: ['#1a0a14', '#a0401f', '#ffb86a', '#2a1210', '#ff5a2a'],
  rose: ['#3a1440', '#d0688a', '#ffd0d8', '#4a1f3a', '#ff8fb8'],
  mint: ['#0f4a4a', '#8ad0b8', '#fff8d8', '#14383a', '#5affc0'],
  gold: ['#27407a', '#f3b58a', '#ffd0a0', '#d9925a', '#5a4a8a'],
  violet: ['#0c0820', '#5a3ac0', '#d8b8ff', '#1c1440', '#ff5ab8'],
  neon: ['#0b0a24', '#3a2a80', '#40d0ff', '#1a1830', '#ff3aa0'],
  acid: ['#04140c', '#1a5a3a', '#d8ff6a', '#0c2018', '#3affa0'],
  storm: ['#1c2630', '#6a7c88', '#dfe8ec', '#1a242c', '#8ab8c8'],
  autumn: ['#5a2a1a', '#e08a3a', '#ffe0a0', '#3a1a12', '#d8402a'],
  spring: ['#4aa0d8', '#dff0f0', '#fff6d8', '#3a7a4a', '#f08ab0'],
  lagoon: ['#06304a', '#2a90b0', '#c0fff0', '#0a4a50', '#ff80c0'],
  ink: ['#1a2030', '#8a94a0', '#f2ede2', '#2a3040', '#b8382a'],
  candy: ['#6a5ad8', '#ffa8d0', '#fff0e0', '#7a4aa8', '#5ae0e0'],
  mars: ['#3a1a1a', '#d88a5a', '#ffd8b0', '#a8482a', '#5ac0d0'],
  sea: ['#0a1a50', '#3a6ad0', '#d0e8ff', '#1a2a70', '#ffc070'],
} satisfies Record<string, string[]>

/**
 * Union of the names above, so a misspelt palette is a compile error and a new entry in the table
 * widens the type by itself. This works because satisfies checks that each value is a list of
 * strings yet keeps the literal keys; annotating the table as Record<string, string[]> would turn
 * this type into plain string. The check does not count colours or look at their order, so five in
 * the stated order is a rule to keep by hand.
 */
export type Palette = keyof typeof palettes
