import type { Browser, Locator, Page } from '@playwright/test'
import { startBackend } from '../backend/server'
import { openPhone } from './openPhone'

const TAPS = 9

interface Tap {
  name: string
  /** The screen on which the tap is made. */
  on: string
  what: (page: Page) => Locator
  /** An element of the next screen, and what it says there. */
  shows: [selector: string, text: string]
}

const link = (name: string) => (page: Page) =>
  page.getByRole('navigation').getByRole('link', { name, exact: true })

const taps: Tap[] = [
  {
    name: 'a tool',
    on: 'creation',
    what: (page) => page.getByRole('button', { name: 'Repaint a photo' }),
    shows: ['main [aria-label="Back"]', ''],
  },
  { name: 'Explore', on: 'creation', what: link('Explore'), shows: ['main h1', 'Community'] },
  { name: 'the works wall', on: 'creation', what: link('Works Wall'), shows: ['h1', 'Works Wall'] },
  {
    name: 'a picture',
    on: 'community',
    what: (page) => page.getByRole('article').getByRole('button', { name: 'Image' }).first(),
    shows: ['[role="dialog"]', ''],
  },
  {
    name: '"Latest" in the feed',
    on: 'short-video',
    what: (page) => page.getByRole('tab', { name: 'Latest' }),
    shows: ['[role="tab"][aria-selected="true"]', 'Latest'],
  },
]

/**
 * Runs in the page: presses what is given, and tells after how many ms the next screen is drawn. Without
 * inner named functions: the compiler's helper for these does not exist there.
 */
async function press(button: Element, [selector, text]: Tap['shows']) {
  const start = performance.now()
  ;(button as HTMLElement).click()
  do await new Promise(requestAnimationFrame)
  while (![...document.querySelectorAll(selector)].some((one) => one.textContent.includes(text)))
  // This frame is about to be painted; a task behind it runs when that is done.
  await new Promise((painted) => setTimeout(painted))
  return performance.now() - start
}

/** From a tap to the next screen's first frame, with its code at hand, at a quarter of this machine's speed. */
export async function benchTaps(browser: Browser) {
  const backend = await startBackend({ port: 0, distDir: 'dist' })
  const { context, page, devtools } = await openPhone(browser)
  const figures: string[] = []
  for (const { name, on, what, shows } of taps) {
    const times: number[] = []
    for (let i = 0; i < TAPS; i++) {
      await page.goto(`${backend.url}/en/${on}`)
      await what(page).waitFor()
      await page.waitForTimeout(1500)
      await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
      times.push(await what(page).evaluate(press, shows))
      await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 })
    }
    times.sort((a, b) => a - b)
    figures.push(`${name} ${times[TAPS >> 1]!.toFixed(0)}`)
  }
  console.log(`\nFrom a tap to the next screen, in ms: ${figures.join(', ')}`)
  await context.close()
  await backend.close()
}
