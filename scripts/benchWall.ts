/*
 * Measures a long wall of pictures in two parts. It first scrolls until 500 cards are in the page
 * and reads the longest task, the layout shift and the heap. Then it opens a picture from where it
 * stands and steps back, checking that the wall is there again in the next frame and counting the
 * requests this causes. The second part relies on the scroll position that the first one left.
 */
import type { Browser, Page } from '@playwright/test'
import { startBackend } from '../backend/server'
import { seenBy, watchPage } from './watchPage'
import { openPhone } from './openPhone'

const WORKS = 500

async function scrollDown(page: Page, until: () => Promise<boolean>) {
  // The limit of 600 turns ends the loop even if the wall never grows to the wanted length.
  for (let i = 0; i < 600 && !(await until()); i++) {
    await page.mouse.wheel(0, 700)
    await page.waitForTimeout(100)
  }
}

/** Closes the open layer and tells whether the wall stood at its old place in the very next frame. */
const stepBack = (page: Page) =>
  page.evaluate(async () => {
    const list = document.querySelector('article')!.closest('.overflow-y-auto')!
    const before = list.scrollTop
    document.querySelector<HTMLElement>('[role="dialog"] [aria-label="Back"]')!.click()
    await new Promise(requestAnimationFrame)
    const { top, width } = list.getBoundingClientRect()
    // A point inside the list, a quarter of its width across and 200 px below its top. If the
    // layer still covers it, the element found there is not part of the list.
    const front = document.elementFromPoint(width / 4, top + 200)
    const pictures = [...list.querySelectorAll('img')].filter((picture) => {
      const { bottom, top } = picture.getBoundingClientRect()
      return bottom > 0 && top < innerHeight
    })
    const isThere = list.contains(front) && list.scrollTop === before
    // `every` is true for an empty array, so a wall without any picture in view has to be ruled
    // out separately.
    return isThere && pictures.length > 0 && pictures.every((picture) => picture.complete)
  })

/** What a works wall of 500 items costs a phone at a quarter of this machine's speed. */
export async function benchWall(browser: Browser) {
  const backend = await startBackend({ port: 0, distDir: 'dist', crowded: true })
  const { context, page, devtools } = await openPhone(browser)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.goto(`${backend.url}/en/works-wall?type=image`)
  await page.locator('article').first().waitFor()
  await page.waitForTimeout(5000)
  await page.mouse.move(200, 400)

  await page.evaluate(watchPage)
  const cards = page.locator('article')
  await scrollDown(page, async () => (await cards.count()) >= WORKS)
  await page.waitForTimeout(2000)
  const { longestTask, blocked, shift } = await seenBy(page)
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')

  const inView = cards.filter({ visible: true }).last()
  await inView.scrollIntoViewIfNeeded()
  await inView.getByRole('button').first().click()
  await page.getByRole('dialog').getByRole('heading', { level: 3 }).waitFor()
  await page.waitForTimeout(1000)
  // Counted only from here, so that loading the wall and opening the picture are left out.
  let requests = 0
  page.on('request', () => requests++)
  const isThere = await stepBack(page)
  await page.waitForTimeout(1000)

  console.log(
    `\nWorks wall with ${await cards.count()} items: longest task ${longestTask.toFixed(0)} ms, ` +
      `${blocked.toFixed(0)} ms blocked, shift ${shift.toFixed(4)}, ${(usedSize / 1e6).toFixed(1)} MB; ` +
      `back from a picture ${isThere ? 'there in the first frame' : 'NOT there at once'}, ${requests} requests`,
  )
  await context.close()
  await backend.close()
}
