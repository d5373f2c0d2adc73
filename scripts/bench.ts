/*
 * Measures screens one after another against a local backend serving `dist`, with network and
 * processor slowed, and prints one table row for each. A visit loads the screen, lets it settle,
 * scrolls it and reads the heap; a second visit in the same context gives the last column. Without
 * arguments it takes a built-in list of screens and afterwards runs the other benchmarks, which
 * share this browser but start backends of their own.
 */
import { chromium, type Page } from '@playwright/test'
import { startBackend } from '../backend/server'
import { benchCards } from './benchCards'
import { benchChat } from './benchChat'
import { benchFeed } from './benchFeed'
import { benchForm } from './benchForm'
import { benchSwipes } from './benchSwipes'
import { benchTaps } from './benchTaps'
import { benchTasks } from './benchTasks'
import { benchWall } from './benchWall'
import { browserOptions } from './findBrowser'
import { seenBy, watchPage } from './watchPage'
import { openPhone } from './openPhone'

/** Opens the main screens as a cheap phone on a slow line would and prints what that costs. */
const screens = process.argv.slice(2).length
  ? process.argv.slice(2)
  : [
      'creation',
      'creation/tools',
      'creation/tools/ai-tool?id=1900000000000000001',
      'creation/tools/one-stop',
      'creation/ai-short-drama',
      'works-wall',
      'community',
      'short-video',
      'ad-page',
      'personal',
      'notifications',
      'publish',
      'recharge',
    ]

/**
 * Latency is in ms, throughput in bytes per second: 200,000 bytes are 1.6 Mbit/s down, 94,000 are
 * 752 kbit/s up.
 */
const SLOW_4G = {
  offline: false,
  latency: 150,
  downloadThroughput: 200_000,
  uploadThroughput: 94_000,
}

async function scrollTenPages(page: Page) {
  // In its corner the mouse is over nothing that scrolls.
  await page.mouse.move(195, 500)
  for (let i = 0; i < 10; i++) {
    await page.mouse.wheel(0, 800)
    await page.waitForTimeout(300)
  }
}

const backend = await startBackend({ port: 0, distDir: 'dist' })
const browser = await chromium.launch(browserOptions())
const row = (cells: string[]) =>
  console.log(cells.map((cell, i) => (i ? cell.padStart(11) : cell.padEnd(24))).join(''))
row(['screen', 'requests', 'kB', 'content ms', 'blocked ms', 'shift', 'memory MB', 'again ms'])

for (const screen of screens) {
  const { context, page, devtools } = await openPhone(browser)
  await devtools.send('Network.enable')
  await devtools.send('Network.emulateNetworkConditions', SLOW_4G)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  let requests = 0
  let bytes = 0
  devtools.on('Network.loadingFinished', ({ encodedDataLength }) => {
    requests++
    bytes += encodedDataLength
  })
  await page.addInitScript(watchPage)
  await page.goto(`${backend.url}/en/${screen}`)
  // What it takes to open the screen; later it fetches others ahead.
  await page.waitForLoadState('networkidle')
  // Copied now, because the listener goes on counting during the pause, the scrolling and the
  // second visit.
  const [count, kB] = [requests, bytes / 1000]
  await page.waitForTimeout(4000)
  const seen = await seenBy(page)
  await scrollTenPages(page)
  // Without this, `usedSize` would include garbage that merely has not been collected yet.
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  // Leaves the screen first, so that the next `goto` loads a new document. The init script runs
  // `watchPage` again there, while the context keeps what the first visit stored.
  await page.goto('about:blank')
  await page.goto(`${backend.url}/en/${screen}`)
  await page.waitForLoadState('networkidle')
  const again = await seenBy(page)
  row([
    screen.replace(/\?.*/, ''),
    String(count),
    kB.toFixed(0),
    seen.content.toFixed(0),
    seen.blocked.toFixed(0),
    seen.shift.toFixed(3),
    (usedSize / 1e6).toFixed(1),
    again.content.toFixed(0),
  ])
  await context.close()
}
await backend.close()
// Naming screens on the command line skips these. They run in turn, since two at once would
// compete for the processor and spoil each other's times.
if (!process.argv[2]) {
  await benchTaps(browser)
  await benchCards(browser)
  await benchFeed(browser)
  await benchForm(browser)
  await benchTasks(browser)
  await benchWall(browser)
  await benchSwipes(browser)
  await benchChat(browser)
}
await browser.close()
