/*
 * Sends touches through the browser's own devtools protocol, so that scrolling and pressing happen
 * as on a device. A touch begins with down, and move goes on from the last point.
 */
import type { Page } from '@playwright/test'

type Point = { x: number; y: number }

/** A real finger: the browser decides itself whether it scrolls or presses. */
export async function finger(page: Page) {
  const devtools = await page.context().newCDPSession(page)
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', point?: Point) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: point ? [point] : [] })
  let at: Point = { x: 0, y: 0 }
  return {
    down: (point: Point) => send('touchStart', (at = point)),
    async move(to: Point) {
      const from = at
      // Shares of the whole way: from x 100 to 200 the steps are 110, 125, 140 and so on.
      for (const share of [0.1, 0.25, 0.4, 0.55, 0.7, 0.85, 1]) {
        at = { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share }
        await send('touchMove', at)
      }
    },
    up: () => send('touchEnd'),
    cancel: () => send('touchCancel'),
  }
}

export async function drag(page: Page, from: Point, to: Point) {
  const thumb = await finger(page)
  await thumb.down(from)
  await thumb.move(to)
  await thumb.up()
}
