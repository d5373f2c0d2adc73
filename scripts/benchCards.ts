import type { Browser, CDPSession, Page } from '@playwright/test'
import { startBackend } from '../backend/server'
import { buildDemo } from '../e2e/demo/buildDemo'
import { seenBy, watchPage } from './watchPage'

/** Scrolls to the end and gives the most videos that held a source at any time. */
async function passAllCards(page: Page): Promise<number> {
  let most = 0
  for (let still = 0; still < 5;) {
    await page.mouse.wheel(0, 700)
    await page.waitForTimeout(150)
    const { moved, loaded } = await page.evaluate(() => {
      const scroller = document.querySelector('main')!
      const moved = scroller.scrollTop !== Number(scroller.dataset.before)
      scroller.dataset.before = String(scroller.scrollTop)
      return { moved, loaded: document.querySelectorAll('video[src]:not([src=""])').length }
    })
    most = Math.max(most, loaded)
    still = moved ? 0 : still + 1
  }
  return most
}

async function videosAlive(devtools: CDPSession): Promise<number> {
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
  await devtools.send('Runtime.releaseObject', { objectId: objects.objectId! })
  return count.value as number
}

/** What a list of 500 mixed cards costs a phone at a quarter of this machine's speed. */
export async function benchCards(browser: Browser) {
  const backend = await startBackend({ port: 0, distDir: await buildDemo() })
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.goto(`${backend.url}/#/en/cards`)
  await page.getByRole('article').first().waitFor()
  await page.waitForTimeout(3000)
  await page.mouse.move(200, 400)

  console.log('\n500 mixed cards')
  for (const pass of ['first pass', 'second pass']) {
    // Only what scrolling itself causes.
    await page.evaluate(watchPage)
    const most = await passAllCards(page)
    const { longestTask, shift } = await seenBy(page)
    const alive = await videosAlive(devtools)
    const { usedSize } = await devtools.send('Runtime.getHeapUsage')
    console.log(
      `${pass}: at most ${most} videos with a source, ${alive} alive at the end, ` +
        `${(usedSize / 1e6).toFixed(1)} MB, longest task ${longestTask.toFixed(0)} ms, shift ${shift.toFixed(4)}`,
    )
    await page.evaluate(() => document.querySelector('main')!.scrollTo(0, 0))
    await page.waitForTimeout(3000)
  }
  await page.close()
  await backend.close()
}
