import type { Browser } from '@playwright/test'
import { asKnownVisitor } from './asKnownVisitor'

/** A phone of somebody who has been here before, and what sets its speed. */
export async function openPhone(browser: Browser) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    deviceScaleFactor: 2,
  })
  const page = await context.newPage()
  await page.addInitScript(asKnownVisitor)
  return { context, page, devtools: await context.newCDPSession(page) }
}
