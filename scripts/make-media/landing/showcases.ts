/*
 * Puts the screens together into three ready strings of HTML while the module loads, so every
 * picture named here must exist before the import.
 */
import { phone, tool, video, wall } from './screens.ts'

/**
 * The middle phone comes last in the markup because it overlaps both others, and without a z-index
 * the later one is painted on top.
 */
const three = (left: string, middle: string, right: string) =>
  `<div class="showcase">${phone(left, 'left')}${phone(right, 'right')}${phone(middle, 'middle')}</div>`

/** Three phones each, with what people do in the app: look around, watch, make. */
export const showcases = [
  three(
    tool([102, 132, 80, 7], [82, 64, 40]),
    wall(
      [
        [3, 0.78],
        [190, 1],
        [14, 0.8],
      ],
      [
        [12, 1],
        [6, 0.72],
        [105, 0.8],
      ],
    ),
    video(4, 12),
  ),
  three(video(18, 31), video(8, 7), video(1, 22)),
  three(
    video(12, 44),
    tool([27, 102, 67, 119], [88, 70, 46]),
    wall(
      [
        [71, 0.78],
        [97, 1],
        [2, 0.8],
      ],
      [
        [164, 1],
        [38, 0.78],
        [183, 0.8],
      ],
    ),
  ),
]

/**
 * The left offsets 34 and 466 lie evenly about 250, the middle phone's.
 */
export const showcaseStyles = `
  .showcase { position: relative; height: 950px; -webkit-mask: linear-gradient(#000 78%, #0000 97%); }
  .showcase .middle { top: 80px; left: 250px; }
  .showcase .left { top: 184px; left: 34px; transform: rotate(-9deg) scale(.84); filter: brightness(.78); }
  .showcase .right { top: 184px; left: 466px; transform: rotate(9deg) scale(.84); filter: brightness(.78); }
`
