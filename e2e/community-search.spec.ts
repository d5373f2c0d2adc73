import { expect, test } from './test'

for (const width of [390, 1280]) {
  test(`a search finds posts and is found again, ${width} px wide`, async ({ page, backend }) => {
    await page.setViewportSize({ width, height: 844 })
    await page.goto('/en/community/search')
    const field = page.getByRole('textbox', { name: 'Search posts, videos, images' })
    const results = page.getByRole('article')
    await expect(results.first()).toBeVisible()

    await field.fill(' night ')
    await field.press('Enter')
    await expect(page).toHaveURL('/en/community/search?q=night')
    await page.getByRole('tab', { name: 'Image' }).click()
    await expect(page).toHaveURL('/en/community/search?q=night&tab=image')
    await expect(results.first()).toBeVisible()

    const firstPages = () =>
      backend.received('GET /posts').filter(({ query }) => query.page === '1').length
    await expect.poll(firstPages).toBe(2)
    await results.nth(1).scrollIntoViewIfNeeded()
    const words = await results.nth(1).innerText()
    await results.nth(1).click({ position: { x: 60, y: 60 } })
    await expect(page).toHaveURL(/media-viewer\?source=search-results-image.*searchQ=night/)
    await page.goBack()
    expect(await results.nth(1).innerText()).toBe(words)
    expect(firstPages()).toBe(2)

    await page.reload()
    await expect(field).toHaveValue('night')
    await expect(page.getByRole('tab', { name: 'Image' })).toHaveAttribute('aria-selected', 'true')
    await page.getByRole('button', { name: 'Delete night' }).click()
    await page.goto('/en/community/search')
    await expect(results.first()).toBeVisible()
    await expect(page.getByText('Recent')).toBeHidden()
  })
}

test('a page that fails says so and comes when it is asked for again', async ({
  page,
  backend,
}) => {
  await page.goto('/en/community/search')
  const posts = page.getByRole('article')
  await expect(posts.first()).toBeVisible()
  backend.fail('GET /recommend', 503, 'Out for lunch', { times: 1 })
  const failed = page.getByRole('alert')
  await expect(async () => {
    await posts.last().scrollIntoViewIfNeeded()
    await expect(failed).toContainText('Out for lunch', { timeout: 500 })
  }).toPass()
  const before = await posts.count()
  await failed.getByRole('button', { name: 'Retry' }).click()
  await expect.poll(() => posts.count()).toBeGreaterThan(before)
})

test('after a logout no step back leads to what was searched for, however the pages were loaded', async ({
  page,
  signIn,
}) => {
  await signIn()
  for (const words of ['lighthouse', 'harbour']) {
    await page.goto(`/en/community/search?q=${words}`)
    await expect(page.getByRole('tab', { name: 'Video' })).toBeVisible()
  }
  await page.goto('/en/personal/settings')
  await page.getByRole('button', { name: 'Log out' }).click()
  await expect(page).toHaveURL(/personal$/)
  for (let step = 0; step < 2; step++) {
    await page.evaluate(() => window.history.back())
    await expect(page).toHaveURL(/search$/)
    await expect(page.getByRole('heading', { name: 'For You' })).toBeVisible()
    await expect(page.getByText(/lighthouse|harbour/)).toHaveCount(0)
  }
})
