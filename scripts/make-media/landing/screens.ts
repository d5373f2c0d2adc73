/*
 * Builds the screens of drawn phones as strings of HTML, with CSS in a string of its own to go
 * with them. The functions wall, video and tool each return the inside of one screen, and phone
 * puts a case around it. Pictures, clip covers and faces are read from disk whenever a screen is
 * built, so the media and the logo have to be made first, or the read throws. Importing the module
 * renders only the shared icons and reads no picture. The markup and the styles meet only in class
 * and tag names, so a change to one needs the other.
 */
import {
  Heart,
  House,
  MessageCircle,
  Play,
  Plus,
  Star,
  UserRound,
  WandSparkles,
} from 'lucide-react'
import type { LucideIcon } from 'lucide-react'
import { readFileSync } from 'node:fs'
import { createElement } from 'react'
import { renderToStaticMarkup } from 'react-dom/server'

/**
 * Three steps up from this folder is the root of the project, so the paths below do not depend on
 * where the command is started.
 */
const root = new URL('../../../', import.meta.url)
/** Pictures go in as data, since the page that draws them has no address. */
const data = (file: string) =>
  `data:image/webp;base64,${readFileSync(new URL(file, root)).toString('base64')}`
/**
 * Numbers count from 1 and are padded as the pictures job pads them: 7 becomes 007.webp. Each call
 * reads the file and embeds it anew, so a picture used twice takes its room twice.
 */
export const picture = (number: number) =>
  data(`backend/media/pictures/${String(number).padStart(3, '0')}.webp`)
/**
 * Takes the still cover that lies beside each webm, padded to two digits: 4 gives 04.webp.
 */
export const clip = (number: number) =>
  data(`backend/media/clips/${String(number).padStart(2, '0')}.webp`)
const face = (number: number) => data(`backend/media/faces/${String(number).padStart(2, '0')}.webp`)

/** A line icon; `look` is its class. */
export const icon = (Icon: LucideIcon, look = '') =>
  renderToStaticMarkup(createElement(Icon, { className: look }))

/**
 * Stands for a line of text. What comes in `more` is inline style, so it wins over the stylesheet:
 * the first bar in video has opacity .95 although `.said .bar` says .7.
 */
const bar = (width: number, more = '') => `<i class="bar" style="width:${width}%;${more}"></i>`

/**
 * The b is the black pill at the top. It starts at the middle and is pulled back by 52px, half of
 * its 104px width, which centres it.
 */
const status = `<div class="status"><b></b><i></i></div>`
const tabs = `<nav>${icon(House, 'on')}${icon(Play)}<span>${icon(Plus)}</span>${icon(MessageCircle)}${icon(UserRound)}</nav>`

/** What people have made, side by side. */
export function wall(left: [number, number][], right: [number, number][]) {
  // The ratio is width by height, so .8 makes a picture 100 wide 125 high, and object-fit crops
  // what does not fit. The face follows from the picture's number: 102 % 59 is 43, plus 1 gives
  // face 44. The result stays within 1 to 59, so that many faces must exist.
  const card = ([number, ratio]: [number, number]) =>
    `<figure><img src="${picture(number)}" style="aspect-ratio:${ratio}"><figcaption><img src="${face((number % 59) + 1)}">${bar(42)}${icon(Heart)}</figcaption></figure>`
  // The two columns are filled apart from each other, so their heights may differ and the cards
  // need not line up. The logo is the file that own() writes.
  return `${status}<header><img src="${data('public/logo_title@2x.webp')}">${bar(0)}</header><div class="pills"><i class="on"></i><i></i><i></i><i></i></div><div class="wall"><div>${left.map(card).join('')}</div><div>${right.map(card).join('')}</div></div>${tabs}`
}

/** A clip from edge to edge. */
export const video = (number: number, who: number) =>
  `<img class="full" src="${clip(number)}"><div class="shade"></div>${status}<div class="rail"><img src="${face(who)}">${icon(Heart, 'liked')}${icon(MessageCircle)}${icon(Star)}${icon(WandSparkles)}</div><div class="said">${bar(38, 'height:11px;opacity:.95')}${bar(74)}${bar(56)}</div><div class="progress"><i></i></div>`

/** An idea in words and what became of it. */
export const tool = (results: number[], typed: number[]) =>
  `${status}<div class="idea">${typed.map((width) => bar(width)).join('')}<span>${icon(WandSparkles)}</span></div><div class="results">${results.map((number) => `<img src="${picture(number)}">`).join('')}</div><div class="go">${icon(WandSparkles)}${bar(30, 'background:#fff;opacity:1;height:9px')}</div>`

/**
 * The phone is absolute but has no top or left here; the class given to phone() must bring them.
 * The screen hides what runs past its rounded edge, so a long wall is simply cut. Its ::after lays
 * a sheen over the content without taking room, and z-index 2 keeps the status pill above that
 * sheen. Icons take their colour from `color`, and only `.liked` is filled as well.
 */
export const phoneStyles = `
  .phone { position: absolute; width: 400px; height: 840px; padding: 10px; border-radius: 62px;
    background: linear-gradient(135deg, #8d83b8, #2c2742 18%, #17142a 60%, #5a4f86);
    box-shadow: 0 0 0 1.5px #0008, 0 50px 90px -20px #05030fcc, 0 0 120px -10px #a04cf055; }
  .screen { position: relative; width: 100%; height: 100%; overflow: hidden; border-radius: 53px; background: #0d0b17; color: #fff; }
  .screen::after { content: ''; position: absolute; inset: 0; border-radius: inherit; background: linear-gradient(112deg, #fff2 0, #fff0 28%); }
  .bar { display: block; height: 8px; border-radius: 9px; background: #fff; opacity: .38; }
  .status { position: relative; z-index: 2; height: 52px; }
  .status b { position: absolute; top: 14px; left: 50%; width: 104px; height: 29px; margin-left: -52px; border-radius: 20px; background: #000; }
  header { display: flex; align-items: center; height: 54px; padding: 0 20px; }
  header img { height: 40px; }
  .pills { display: flex; gap: 9px; padding: 4px 20px 16px; }
  .pills i { width: 62px; height: 26px; border-radius: 20px; background: #ffffff1c; }
  .pills .on { width: 78px; background: linear-gradient(90deg, #8b5cf6, #ec4899); }
  .wall { display: flex; gap: 10px; padding: 0 12px; }
  .wall > div { flex: 1; }
  figure { margin: 0 0 10px; overflow: hidden; border-radius: 18px; background: #ffffff12; }
  figure > img { display: block; width: 100%; object-fit: cover; }
  figcaption { display: flex; align-items: center; gap: 8px; height: 36px; padding: 0 10px; }
  figcaption img { width: 20px; border-radius: 50%; }
  figcaption svg { width: 16px; margin-left: auto; color: #ff6ab4; }
  nav { position: absolute; right: 0; bottom: 0; left: 0; display: flex; align-items: center; justify-content: space-around; height: 86px; padding: 0 10px 16px; background: #0d0b17ee; }
  nav svg { width: 26px; color: #fff9; }
  nav .on { color: #ff5fb0; }
  nav span { display: grid; place-items: center; width: 54px; height: 40px; border-radius: 15px; background: linear-gradient(120deg, #8b5cf6, #ec4899); }
  nav span svg { color: #fff; }
  .full { position: absolute; inset: 0; width: 100%; height: 100%; object-fit: cover; }
  .shade { position: absolute; inset: 0; background: linear-gradient(#0006, #0000 18%, #0000 62%, #000b); }
  .rail { position: absolute; right: 16px; bottom: 150px; display: grid; gap: 26px; justify-items: center; }
  .rail img { width: 48px; border: 2px solid #fff; border-radius: 50%; }
  .rail svg { width: 34px; filter: drop-shadow(0 2px 5px #0008); }
  .rail .liked { color: #ff4fa4; fill: #ff4fa4; }
  .said { position: absolute; bottom: 74px; left: 22px; display: grid; gap: 11px; width: 62%; }
  .said .bar { opacity: .7; }
  .progress { position: absolute; right: 22px; bottom: 44px; left: 22px; height: 4px; border-radius: 4px; background: #fff5; }
  .progress i { display: block; width: 46%; height: 100%; border-radius: 4px; background: #fff; }
  .idea { position: relative; display: grid; align-content: start; gap: 13px; height: 142px; margin: 12px 16px 14px; padding: 22px 20px; border: 1.5px solid #b46cff66; border-radius: 24px; background: linear-gradient(150deg, #8b5cf633, #ec489922); }
  .idea .bar { opacity: .75; }
  .idea span { position: absolute; right: 14px; bottom: 14px; width: 26px; color: #ff8cc8; }
  .results { display: grid; grid-template-columns: 1fr 1fr; gap: 10px; padding: 0 16px; }
  .results img { width: 100%; aspect-ratio: .8; object-fit: cover; border-radius: 20px; }
  .go { display: flex; align-items: center; justify-content: center; gap: 12px; height: 58px; margin: 18px 16px; border-radius: 30px; background: linear-gradient(90deg, #8b5cf6, #ec4899); box-shadow: 0 10px 30px -6px #ec489988; }
  .go svg { width: 26px; }
`

/**
 * `place` becomes a second class on the case and `screen` goes in as ready markup, unescaped. The
 * element around it must be positioned, or the phone is placed against something further out.
 */
export const phone = (screen: string, place: string) =>
  `<div class="phone ${place}"><div class="screen">${screen}</div></div>`
