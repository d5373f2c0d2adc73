/**
 * Builds small SVG pictures as strings: a table from output path to picture, and two more exported
 * on their own. Each goes through svg, which turns off the fixed aspect ratio, so a ground
 * stretches with its box instead of leaving bars.
 */
const svg = (width: number, height: number, inner: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" preserveAspectRatio="none">${inner}</svg>\n`

/**
 * Runs from top to bottom, since x2 is 0 and y2 is 1. The id has to match the url(#...) of the
 * shape that is filled with it.
 */
const fade = (from: string, to: string, id = 'a') =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

/**
 * The stroke is 2 wide and straddles the edge, so the inset of 1 keeps it whole: on the right it
 * ends at 1 + 94 + 1 = 96, the full width.
 */
const cell = (from: string, to: string, edge: string) =>
  svg(
    96,
    128,
    `<defs>${fade(from, to)}</defs><rect x="1" y="1" width="94" height="126" rx="15" fill="url(#a)" stroke="${edge}" stroke-width="2"/>`,
  )

/** The grounds of the daily check-in: its card, its days and its button. */
export const checkinGrounds: Record<string, string> = {
  'images/daily-checkin/item-bg.svg': cell('#2e2144', '#221733', '#3c2c57'),
  'images/daily-checkin/special-item-bg.svg': cell('#5a2a6e', '#2f1a4a', '#a35bd0'),
  'images/daily-checkin/modal-bg.svg': svg(
    367,
    524,
    `<defs>${fade('#3a1d5e', '#170e26')}<radialGradient id="b" cx=".9" cy="0" r=".8"><stop stop-color="#ec4899" stop-opacity=".38"/><stop offset="1" stop-color="#8b5cf6" stop-opacity="0"/></radialGradient></defs><rect width="367" height="524" fill="url(#a)"/><rect width="367" height="524" fill="url(#b)"/>`,
  ),
  'images/daily-checkin/re-checkin-btn.svg': svg(
    120,
    40,
    '<defs><linearGradient id="a"><stop stop-color="#8b3dff"/><stop offset="1" stop-color="#db2777"/></linearGradient></defs><rect width="120" height="40" rx="20" fill="url(#a)"/>',
  ),
}

/**
 * Kept out of the table above, so code that walks checkinGrounds does not come across it.
 */
export const todayGround = cell('#ec4899', '#7a2bd0', '#ffb3da')

/** A stamp, set a little askew as by hand. */
export const checkedStamp = svg(
  64,
  64,
  '<g transform="rotate(-14 32 32)" fill="none" stroke="#ff8ac6" stroke-linecap="round" stroke-linejoin="round"><circle cx="32" cy="32" r="27" fill="#2a1240" fill-opacity=".72" stroke-width="3.5"/><circle cx="32" cy="32" r="21.5" stroke-width="1.5" stroke-dasharray="3 4"/><path d="M22,33 L29.5,40.5 L43,25" stroke="#fff" stroke-width="5.5"/></g>',
)
