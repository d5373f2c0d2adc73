import type { Browser } from '@playwright/test'
import { startBackend } from '../backend/server'
import { buildDemo } from '../e2e/demo/buildDemo'

const KEY_COSTS = ['ScriptDuration', 'RecalcStyleDuration', 'LayoutDuration']

/**
 * What a key press costs in a form of 40 fields, at a quarter of this machine's speed. It counts
 * the time that the page computes, not that in which it waits for a busy machine.
 */
export async function benchForm(browser: Browser) {
  const backend = await startBackend({ port: 0, distDir: await buildDemo() })
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' })
  const computed = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics')
    const costs = metrics.filter(({ name }) => KEY_COSTS.includes(name))
    return costs.reduce((sum, { value }) => sum + value * 1000, 0)
  }

  await page.goto(`${backend.url}/#/en/form`)
  await page.getByLabel('Prompt').fill('A lighthouse')
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const keys: number[] = []
  for (const key of ' on a tiny planet with rings, at night') {
    const before = await computed()
    await page.keyboard.type(key)
    await page.waitForTimeout(50)
    keys.push((await computed()) - before)
  }
  keys.sort((a, b) => a - b)
  const [middle, most] = [keys[keys.length >> 1]!, keys[keys.length - 1]!]
  console.log(
    `\nA form of 40 fields: a key press takes ${middle.toFixed(1)} ms, at most ${most.toFixed(1)} ms`,
  )
  await page.close()
  await backend.close()
}
