import type { Browser, CDPSession } from '@playwright/test'
import { startBackend } from '../backend/server'
import { longestTasks } from './longestTasks'
import { openPhone } from './openPhone'

const SWIPES = 200
const PAUSE_MS = 600

interface Watched {
  /** The most clips that the page held at any time. */
  most: number
  /** Slides whose first picture stood already when the finger came down. */
  ready: number
  /** From letting go until the next clip played, in ms. */
  starts: number[]
}

/** Runs in the page, without inner named functions: the compiler's helper for these is missing there. */
function watchClips() {
  const watched: Watched = { most: 0, ready: 0, starts: [] }
  Object.assign(window, { watched })
  const main = document.querySelector('main')!
  let letGo = 0
  new MutationObserver(() => {
    watched.most = Math.max(watched.most, main.querySelectorAll('video').length)
  }).observe(main, { childList: true, subtree: true })
  document.addEventListener('touchstart', () => {
    const next = main.querySelector<HTMLVideoElement>('[data-video-id]:not([inert]) + * video')
    if (next && next.readyState >= 2) watched.ready++
  })
  document.addEventListener('touchend', () => {
    letGo = performance.now()
  })
  document.addEventListener(
    'playing',
    () => {
      if (letGo) watched.starts.push(performance.now() - letGo)
      letGo = 0
    },
    true,
  )
}

async function swipeUp(devtools: CDPSession) {
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: y === undefined ? [] : [{ x: 200, y }],
    })
  await touch('touchStart', 600)
  for (let y = 560; y >= 400; y -= 40) await touch('touchMove', y)
  await touch('touchEnd')
}

const megabytes = async (devtools: CDPSession) => {
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  return (usedSize / 1e6).toFixed(1)
}

/** What going through a feed of 250 clips costs a phone at a quarter of this machine's speed. */
export async function benchSwipes(browser: Browser) {
  const backend = await startBackend({ port: 0, distDir: 'dist', crowded: true })
  const { context, page, devtools } = await openPhone(browser)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.goto(`${backend.url}/en/short-video`)
  await page.locator('main video').first().waitFor()
  await page.waitForTimeout(4000)

  const before = await megabytes(devtools)
  await page.evaluate(watchClips)
  const tasks = await longestTasks(page, async () => {
    for (let i = 0; i < SWIPES; i++) {
      await swipeUp(devtools)
      await page.waitForTimeout(PAUSE_MS)
    }
  })
  const { most, ready, starts } = await page.evaluate(
    () => (window as unknown as { watched: Watched }).watched,
  )
  const at = (share: number) => starts.sort((a, b) => a - b)[Math.floor(starts.length * share)]
  console.log(
    `\n${SWIPES} swipes: at most ${most} clips in the page, ${ready} stood there before the swipe, ` +
      `playing after ${at(0.5)?.toFixed(0)} ms (slowest ${at(0.99)?.toFixed(0)}), ` +
      `${tasks.filter((ms) => ms > 50).length} tasks over 50 ms, the longest ${tasks[0]?.toFixed(0)}, ${before} MB before, ${await megabytes(devtools)} after`,
  )
  await context.close()
  await backend.close()
}
