/*
 * Measures in a real browser what a long list of videos costs. `passListTwice` starts the
 * observers of `watchPage`, lets `passAll` wheel down to the end, then reads the gathered numbers,
 * the living videos and the heap through the devtools session. It goes back to the top between
 * passes, so that both cover the same way.
 */
import type { Page } from '@playwright/test'
import { seenBy, watchPage } from './watchPage'

/** Beyond it no video may hold a source. */
const NEAR_PX = 240

/** Scrolls to the end; gives the most videos that held a source at any time, and how many far off. */
async function passAll(page: Page, scroller: string) {
  const most = { loaded: 0, far: 0 }
  // Ends after five rounds in a row without movement, about 750 ms, which gives a list that loads
  // more at its end time to grow.
  for (let still = 0; still < 5;) {
    await page.mouse.wheel(0, 700)
    await page.waitForTimeout(150)
    const seen = await page.evaluate(
      ([selector, near]) => {
        const element = document.querySelector<HTMLElement>(selector)!
        // The last position is kept on the element between rounds. At first there is none:
        // `Number(undefined)` is NaN, which equals nothing, so the first round counts as moved.
        const moved = element.scrollTop !== Number(element.dataset.before)
        element.dataset.before = String(element.scrollTop)
        const { top, bottom } = element.getBoundingClientRect()
        const loaded = [...document.querySelectorAll('video[src]:not([src=""])')]
        const far = loaded.filter((video) => {
          const box = video.getBoundingClientRect()
          return box.bottom < top - near || box.top > bottom + near
        })
        return { moved, loaded: loaded.length, far: far.length }
      },
      [scroller, NEAR_PX] as const,
    )
    most.loaded = Math.max(most.loaded, seen.loaded)
    most.far = Math.max(most.far, seen.far)
    still = seen.moved ? 0 : still + 1
  }
  return most
}

/** Prints what it costs to scroll through a list, and once more: the second time adds nothing. */
export async function passListTwice(page: Page, scroller: string) {
  const devtools = await page.context().newCDPSession(page)
  // Counts the video objects in memory, also those that were taken out of the document but are
  // still held by something.
  const videosAlive = async () => {
    const { result } = await devtools.send('Runtime.evaluate', {
      expression: 'HTMLVideoElement.prototype',
    })
    const { objects } = await devtools.send('Runtime.queryObjects', {
      prototypeObjectId: result.objectId!,
    })
    const { result: count } = await devtools.send('Runtime.callFunctionOn', {
      objectId: objects.objectId,
      functionDeclaration: 'function () { return this.length }',
      returnByValue: true,
    })
    // The handle on the found list would itself keep its videos alive and spoil the next count.
    await devtools.send('Runtime.releaseObject', { objectId: objects.objectId! })
    return count.value as number
  }

  // The wheel acts on what lies under the pointer, so it has to rest over the list.
  await page.mouse.move(200, 400)
  for (const pass of ['first pass', 'second pass']) {
    // Only what scrolling itself causes.
    await page.evaluate(watchPage)
    const { loaded, far } = await passAll(page, scroller)
    const { longestTask, shift } = await seenBy(page)
    const alive = await videosAlive()
    const { usedSize } = await devtools.send('Runtime.getHeapUsage')
    console.log(
      `${pass}: at most ${loaded} videos with a source, ${far} of them far off, ${alive} alive at the end, ` +
        `${(usedSize / 1e6).toFixed(1)} MB, longest task ${longestTask.toFixed(0)} ms, shift ${shift.toFixed(4)}`,
    )
    await page.evaluate((selector) => document.querySelector(selector)!.scrollTo(0, 0), scroller)
    await page.waitForTimeout(3000)
  }
}
