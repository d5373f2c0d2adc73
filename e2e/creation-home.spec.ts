import type { Page } from '@playwright/test'
import { drag } from './finger'
import { expect, test } from './test'

const firstCard = (page: Page) =>
  page.getByRole('button', { name: 'Bring a photo to life' }).first()

test.describe('the first visit', () => {
  test.use({ firstVisit: true })

  test('the launch clip ends on a page that is drawn', async ({ page, backend }) => {
    backend.delay('GET /categories', 1200)
    // On a busy machine the clip is over before the last picture has loaded.
    await page.goto('/en/creation', { waitUntil: 'commit' })
    const welcome = page.getByRole('status', { name: 'Welcome' })
    await expect(welcome).toBeVisible()
    await expect(welcome).toBeHidden()
    expect(await firstCard(page).isVisible()).toBe(true)
    // Not because the clip had waited long enough.
    expect(await page.evaluate(() => window.__mivoCreationHomeReady)).toBe(true)
  })
})

test('coming back finds the page where it was left', async ({ page }) => {
  await page.goto('/en/creation')
  const tool = page.getByRole('button', { name: 'Dance for me' })
  await tool.scrollIntoViewIfNeeded()
  await expect(firstCard(page)).not.toBeInViewport()
  await tool.click()
  await expect(page).toHaveURL(/\/en\/creation\/tools\/ai-tool\?id=\d+$/)
  await page.goBack()
  await expect(tool).toBeInViewport()
  await page.reload()
  await expect(tool).toBeInViewport()
})

test('a step back from the last card of a long row finds that card', async ({ page }) => {
  await page.goto('/en/creation')
  await page.getByRole('heading', { name: 'One photo, one tap' }).scrollIntoViewIfNeeded()
  // The row draws its later cards once people come near them.
  await page.getByRole('button', { name: 'Clay figure' }).last().scrollIntoViewIfNeeded()
  const last = page.getByRole('button', { name: 'Behind a rainy window' })
  await last.scrollIntoViewIfNeeded()
  await last.click()
  await expect(page).toHaveURL(/ai-tool\?id=/)
  await page.goBack()
  await expect(last).toBeInViewport()
})

test.describe('with a finger', () => {
  test.use({ hasTouch: true, isMobile: true })

  test('a pull loads the lists anew, and only a long one', async ({ page, backend }) => {
    await page.goto('/en/creation')
    await expect(firstCard(page)).toBeVisible()
    const pull = (by: number) => drag(page, { x: 195, y: 300 }, { x: 195, y: 300 + by })
    const asked = () => backend.received('GET /ai-tool-categories').length
    await pull(120)
    expect(asked()).toBe(1)
    backend.delay('GET /categories', 300)
    await pull(180)
    await expect(page.getByText('Refreshing...')).toBeVisible()
    await expect(page.getByText('Refreshing...')).toBeHidden()
    expect(asked()).toBe(2)
  })
})

test('a home without a backend offers another try', async ({ page, backend }) => {
  // The page's head asks first, then the app itself.
  backend.fail('GET /categories', 403, 'Closed', { times: 2 })
  backend.fail('GET /ai-tool-categories', 403, 'Closed', { times: 2 })
  await page.goto('/en/creation')
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(firstCard(page)).toBeVisible()
})
