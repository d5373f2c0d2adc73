import type { Browser } from '@playwright/test'
import { startBackend } from '../backend/server'
import { asKnownVisitor } from './asKnownVisitor'
import { passListTwice } from './passListTwice'

/** What the feed of a crowded community, half of it videos, costs a phone as it comes page by page. */
export async function benchFeed(browser: Browser) {
  const backend = await startBackend({ port: 0, distDir: 'dist', crowded: true })
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.addInitScript(asKnownVisitor)
  await page.goto(`${backend.url}/en/community`)
  await page.getByRole('article').first().waitFor()
  await page.waitForTimeout(3000)

  console.log('\nThe feed of a crowded community')
  await passListTwice(page, 'main .overflow-y-auto')
  console.log(`${await page.getByRole('article').count()} posts`)
  await page.close()
  await backend.close()
}
