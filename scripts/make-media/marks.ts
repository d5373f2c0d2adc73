/** The mark: an M of one stroke under a spark. In a box of 64. */
const strokes =
  '<path d="M13,50 V20 L32,37 L51,20 V50" fill="none" stroke="url(#tone)" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"/><path d="M32,5 Q33.2,13.8 42,15 Q33.2,16.2 32,25 Q30.8,16.2 22,15 Q30.8,13.8 32,5Z" fill="#ffd3ec"/>'
/**
 * The strokes refer to this gradient by its id, so every picture that holds them must carry it in
 * its defs, or the M is not painted; the spark has a plain fill. The coordinates are those of the
 * 64 box: the M runs from x 13 to 51, with half a stroke of 4.5 on each side that is 8.5 to 55.5,
 * and the gradient spans 8 to 56. Where a group moves or scales the strokes, the gradient goes
 * along.
 */
const tone =
  '<linearGradient id="tone" gradientUnits="userSpaceOnUse" x1="8" y1="16" x2="56" y2="52"><stop stop-color="#ff5fb0"/><stop offset=".5" stop-color="#ec4899"/><stop offset="1" stop-color="#8b5cf6"/></linearGradient>'
/**
 * The viewBox always starts at 0 0 and sets the proportions. Without `more` there is no width or
 * height, and whoever shows the picture decides its size. `more` is put right after a closing
 * quote, so it must begin with a space. The xmlns is needed once the text is a file of its own.
 */
const svg = (width: number, height: number, inner: string, more = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"${more}>${inner}</svg>\n`

/**
 * Has no ground, so whatever lies behind shows through. It is used both as markup inside a page
 * and as the source of a webp, which is why it keeps its own gradient and has no fixed size.
 */
export const mark = svg(64, 64, `<defs>${tone}</defs>${strokes}`)

/** On its own ground; round 0 fills the whole square, as phones cut their own corners. */
export const tile = (round: number, size = 1) =>
  svg(
    64,
    64,
    `<defs>${tone}<radialGradient id="ground" cx=".5" cy=".35" r=".8"><stop stop-color="#3a1650"/><stop offset="1" stop-color="#0c0b14"/></radialGradient></defs><rect width="64" height="64" rx="${round}" fill="url(#ground)"/><g transform="translate(32 32) scale(${0.74 * size}) translate(-32 -30)">${strokes}</g>`,
  )

/** The mark and the name, whose letters are strokes of the same hand. */
export const title = svg(
  284,
  84,
  `<defs>${tone}</defs><g transform="translate(6 8)">${strokes}</g><g fill="none" stroke="#fff" stroke-width="6.4" stroke-linecap="round" stroke-linejoin="round"><path d="M90,58 V28 L104,44 L118,28 V58 M132,28 V58 M145,28 L158,58 L171,28"/><ellipse cx="196" cy="43" rx="14.5" ry="15"/></g><g fill="none" stroke="#ec4899" stroke-width="6.4" stroke-linecap="round" stroke-linejoin="round"><path d="M229,58 L242,28 L255,58 M234,48.5 H250 M269,28 V58"/></g>`,
)

/**
 * Outlines only: fill is none, so closed shapes such as the heart stay hollow. The round caps add
 * 1 on each side of a stroke, so paths should keep that far from the edge of the 24 box. The caps
 * also make dots: in the comment icon `M12,11.3 H12.010` is a line of almost no length, yet it
 * shows as a spot 2 wide.
 */
const line = (inner: string, colour = '#fff') =>
  svg(
    24,
    24,
    `<g fill="none" stroke="${colour}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round">${inner}</g>`,
    ' width="24" height="24"',
  )
/** White strokes on a round ground, for a way to pay. */
const badge = (ground: string, inner: string) =>
  svg(
    36,
    36,
    `<circle cx="18" cy="18" r="18" fill="${ground}"/><g fill="none" stroke="#fff" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round">${inner}</g>`,
    ' width="36" height="36"',
  )
/**
 * Drawn from the lower tip up the left side and down the right. Both sides reach 9.2 from the
 * middle at x 12, to 2.8 and 21.2, so a change on one side needs its mirror on the other.
 */
const heart =
  '<path d="M12,20.2 C5.5,15.7 2.8,12.4 2.8,8.8 A4.9,4.9 0 0 1 12,6.6 A4.9,4.9 0 0 1 21.2,8.8 C21.2,12.4 18.5,15.7 12,20.200Z"/>'
/**
 * Ten points, outer and inner in turn, beginning at the top. Left and right add up to 24, as 14.7
 * and 9.3 do; keep that and the star stays upright and even.
 */
const star =
  '<path d="M12,3 L14.7,8.7 L21,9.5 L16.4,13.9 L17.6,20.2 L12,17.1 L6.4,20.2 L7.6,13.9 L3,9.5 L9.3,8.700Z"/>'
/**
 * A slanted stick and three small crosses for sparks, centred at 17.5,4.5, at 19.5,12.5 and at
 * 8.5,5.5. All are open lines, so they are visible only through the stroke that line() gives them.
 */
const wand =
  '<path d="M4,20 L14.5,9.5 M17.5,2.5 V6.5 M15.5,4.5 H19.5 M19.5,11 V14 M18,12.5 H21 M8.5,4 V7 M7,5.5 H10"/>'

/**
 * The keys are paths below public/, and own() writes each text there, so a key must match the
 * address under which the client asks for it. Heart, star and wand each stand under two names, and
 * a change to one shape changes both files. Pictures that need another box, a fill or dark strokes
 * call svg directly and must then give their own size. The favicon has the same tile values as the
 * favicon.png made in own(); change the two together.
 */
export const icons: Record<string, string> = {
  'short-video-icons/like.svg': line(heart),
  'short-video-icons/favorite.svg': line(star),
  'short-video-icons/comment.svg': line(
    '<path d="M12,3.5 C17.2,3.5 21,6.9 21,11.3 C21,15.7 17.2,19 12,19 C11,19 10,18.9 9.1,18.6 L4.5,20.5 L5.6,16.6 C3.9,15.2 3,13.4 3,11.3 C3,6.9 6.8,3.5 12,3.500Z M8.5,11.3 H8.510 M12,11.3 H12.010 M15.5,11.3 H15.510"/>',
  ),
  'short-video-icons/same-style.svg': line(wand),
  'images/media-viewer/like.svg': line(heart),
  'images/media-viewer/collection.svg': line(star),
  'images/media-viewer/create.svg': line(wand),
  'svg/hot.svg': line(
    '<path d="M12,2.8 C13,6.5 18.5,8.7 18.5,14.3 A6.5,6.5 0 0 1 5.5,14.3 C5.5,11.7 6.7,10 8.3,8.6 C8.5,10.3 9.2,11.3 10.3,11.8 C9.8,8.3 10.3,5.3 12,2.800Z"/>',
  ),
  'svg/notice.svg': line(
    '<path d="M6,10 A6,6 0 0 1 18,10 C18,15 20,16.5 20,16.5 H4 C4,16.5 6,15 6,10Z M10,20 A2.2,2.2 0 0 0 14,20"/>',
  ),
  'svg/personal-recharge.svg': line(
    '<circle cx="12" cy="12" r="9"/><path d="M12,7 L16,12 L12,17 L8,12Z"/>',
  ),
  'svg/personal-tasks.svg': line(
    '<rect x="4" y="4" width="16" height="17" rx="3"/><path d="M9,2.5 V5.5 M15,2.5 V5.5 M8.5,13.5 L11,16 L15.5,10.5"/>',
  ),
  'svg/personal-share.svg': line(
    '<circle cx="9.5" cy="8" r="4"/><path d="M2.5,20.5 A7,7 0 0 1 16.5,20.5 M19,7.5 V13.5 M16,10.5 H22"/>',
  ),
  'svg/personal-feedback.svg': line(
    '<path d="M6,4 H18 A3,3 0 0 1 21,7 V14 A3,3 0 0 1 18,17 H12 L7,21 V17 H6 A3,3 0 0 1 3,14 V7 A3,3 0 0 1 6,4Z M8,9 H16 M8,12.5 H13"/>',
  ),
  'svg/personal-settings.svg': line(
    '<path d="M3,7 H11 M17,7 H21 M3,17 H7 M13,17 H21"/><circle cx="14" cy="7" r="3"/><circle cx="10" cy="17" r="3"/>',
  ),
  'svg/headphones.svg': line(
    '<path d="M4,15 V12 A8,8 0 0 1 20,12 V15 M4,14 H6.5 V20 H5.5 A1.5,1.5 0 0 1 4,18.5Z M20,14 H17.5 V20 H18.5 A1.5,1.5 0 0 0 20,18.5Z"/>',
  ),
  'svg/recharge-payment-wechat.svg': badge(
    '#07a35a',
    '<path d="M15,9.5 C19.7,9.5 23,12.3 23,15.8 C23,19.3 19.7,22 15,22 L10,24 L10.7,20.9 C8.4,19.7 7,17.9 7,15.8 C7,12.3 10.3,9.5 15,9.5Z M25.5,17.5 C28,18.5 29.5,20.3 29.5,22.5 C29.5,24.2 28.5,25.6 27,26.5 L27.5,29 L23.5,27.5 C20.5,27.7 18,26.8 16.5,25"/>',
  ),
  'svg/recharge-payment-alipay.svg': badge(
    '#1677e6',
    '<rect x="8" y="11" width="20" height="15" rx="3"/><path d="M8,16 H28 M12,21.5 H17"/>',
  ),
  'svg/recharge-payment-cash_app.svg': badge(
    '#0f9f4f',
    '<path d="M22.5,13.5 C21.5,12 20,11.5 18,11.5 C15.5,11.5 13.7,12.7 13.7,14.7 C13.7,19.2 22.5,16.8 22.5,21.3 C22.5,23.3 20.5,24.5 18,24.5 C15.7,24.5 14,23.7 13,22 M18,9 V27"/>',
  ),
  'svg/recharge-payment-virtual-currency.svg': badge(
    '#7a4af0',
    '<path d="M18,8.5 L26,13.2 V22.8 L18,27.5 L10,22.8 V13.2Z M18,13.5 L22,18 L18,22.5 L14,18Z"/>',
  ),
  'svg/recharge-payment-apple_pay.svg': svg(
    68,
    27,
    '<rect width="68" height="27" rx="6" fill="#fff"/><g fill="none" stroke="#15131f" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round"><path d="M10,9.5 A6,6 0 0 1 10,17.5 M14,7.5 A10,10 0 0 1 14,19.5 M28,20 V7.5 H31.5 A3.6,3.6 0 0 1 31.5,14.7 H28"/><circle cx="42.5" cy="16.5" r="3.4"/><path d="M45.9,13 V20 M50.5,13 L54,20 M57.5,13 L53,23.5"/></g>',
    ' width="68" height="27"',
  ),
  'images/recharge-wallet-coin.svg': svg(
    24,
    24,
    '<circle cx="12" cy="12" r="10" fill="#f2b23c"/><circle cx="12" cy="12" r="7.5" fill="none" stroke="#b5741a" stroke-width="1.5"/><path d="M12,8 L15,12 L12,16 L9,12Z" fill="#b5741a"/>',
    ' width="24" height="24"',
  ),
  'images/recharge-retention/04e1afe2-3d01-4309-b18a-0d1207081547.svg': line(
    '<path d="M4,12 H19 M13,6 L19,12 L13,18"/>',
    '#ec4899',
  ),
  'images/email-verify-close.svg': line('<path d="M4,4 L20,20 M20,4 L4,20"/>', '#b9b6cc'),
  'images/email-verify-mail-icon.svg': svg(
    16,
    13,
    '<g fill="none" stroke="#b9b6cc" stroke-width="1.4" stroke-linecap="round" stroke-linejoin="round"><rect x="1" y="1" width="14" height="11" rx="2"/><path d="M1.5,2.5 L8,7.5 L14.5,2.5"/></g>',
    ' width="16" height="13"',
  ),
  'images/email-verify-code-icon.svg': svg(
    16,
    16,
    '<g fill="none" stroke="#b9b6cc" stroke-width="1.4" stroke-linecap="round" stroke-linejoin="round"><path d="M8,1.2 L13.8,3.2 V7.8 C13.8,11 11.5,13.6 8,14.8 C4.5,13.6 2.2,11 2.2,7.8 V3.200Z M5.4,8 L7.3,9.9 L10.7,6.2"/></g>',
    ' width="16" height="16"',
  ),
  'images/auth/google.svg': svg(
    36,
    36,
    '<circle cx="18" cy="18" r="16.5" fill="#fff" stroke="#d8d5e4"/><path d="M24.3,13.2 A7.8,7.8 0 1 0 25.8,18.6 H18.8" fill="none" stroke="#3a3550" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/>',
    ' width="36" height="36"',
  ),
  'images/auth/x.svg': svg(
    36,
    36,
    '<circle cx="18" cy="18" r="16.5" fill="#15131f" stroke="#4a465c"/><path d="M12.5,12.5 L23.5,23.5 M23.5,12.5 L12.5,23.5" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round"/>',
    ' width="36" height="36"',
  ),
  'favicon.svg': tile(14, 1.12),
}
