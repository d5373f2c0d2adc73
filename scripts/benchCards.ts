import type { Browser } from '@playwright/test'
import { startBackend } from '../backend/server'
import { buildDemo } from '../e2e/demo/buildDemo'
import { passListTwice } from './passListTwice'

/** What a list of 500 mixed cards costs a phone at a quarter of this machine's speed. */
export async function benchCards(browser: Browser) {
  const backend = await startBackend({ port: 0, distDir: await buildDemo() })
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.goto(`${backend.url}/#/en/cards`)
  await page.getByRole('article').first().waitFor()
  await page.waitForTimeout(3000)

  console.log('\n500 mixed cards')
  await passListTwice(page, 'main')
  await page.close()
  await backend.close()
}
