import type { Browser } from '@playwright/test'
import { startBackend } from '../backend/server'
import { buildDemo } from '../e2e/demo/buildDemo'

/** Runs in the page: notes how long each change of a text keeps it busy, layout included. */
function watchKeys() {
  const busy: number[] = []
  Object.assign(window, { busy })
  let start = 0
  window.addEventListener('input', () => (start = performance.now()), true)
  // After the screen's own listeners, when the change is drawn.
  window.addEventListener('input', () => {
    document.body.getBoundingClientRect()
    busy.push(performance.now() - start)
  })
}

/** What a key press costs in a form of 40 fields, at a quarter of this machine's speed. */
export async function benchForm(browser: Browser) {
  const backend = await startBackend({ port: 0, distDir: await buildDemo() })
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  const devtools = await page.context().newCDPSession(page)
  await page.goto(`${backend.url}/#/en/form`)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.evaluate(watchKeys)
  await page.getByLabel('Prompt').pressSequentially('A lighthouse on a tiny planet with rings', {
    delay: 50,
  })
  const busy = await page.evaluate(() => (window as unknown as { busy: number[] }).busy)
  busy.sort((a, b) => a - b)
  const [middle, most] = [busy[busy.length >> 1]!, busy[busy.length - 1]!]
  console.log(
    `\nA form of 40 fields: a key press takes ${middle.toFixed(1)} ms, at most ${most.toFixed(1)} ms`,
  )
  await page.close()
  await backend.close()
}
