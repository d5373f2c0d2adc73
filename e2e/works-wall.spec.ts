import { finger } from './finger'
import { expect, test } from './test'

test('a picture of the wall is liked, answered and left, and the wall stands as it was', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/works-wall')
  await page.getByRole('button', { name: 'Image', exact: true }).click()
  await expect(page).toHaveURL(/\?type=image&sort=hot$/)
  const card = page.getByRole('article').nth(9)
  await card.scrollIntoViewIfNeeded()
  await expect(card.getByRole('img')).toBeVisible()
  const badge = card.getByRole('button', { name: 'like' })
  const wasLiked = await badge.getAttribute('aria-pressed')
  const before = await card.boundingBox()
  await page.waitForLoadState('networkidle')
  const asked = backend.received('GET /gallery').length

  await card.getByRole('button').first().click()
  const detail = page.getByRole('dialog')
  await detail.getByRole('button', { name: /^Likes/ }).click()
  await detail.getByRole('textbox').fill('What a light')
  await page.keyboard.press('Enter')
  await expect(detail.getByText('What a light')).toBeVisible()

  await page.keyboard.press('Escape')
  await expect(detail).toBeHidden()
  await expect(badge).toHaveAttribute('aria-pressed', String(wasLiked !== 'true'))
  expect(await card.boundingBox()).toEqual(before)
  expect(backend.received('GET /gallery')).toHaveLength(asked)
})

test('a pull ends although the cards have come meanwhile', async ({ page, backend }) => {
  await page.goto('/en/works-wall')
  await expect(page.getByRole('article').first()).toBeVisible()
  backend.delay('GET /gallery', 1500)
  await page.getByRole('button', { name: 'Latest' }).click()
  const { x, y } = (await page.getByText('Loading...').boundingBox())!
  const thumb = await finger(page)
  await thumb.down({ x: x + 10, y: y + 5 })
  await thumb.move({ x: x + 10, y: y + 100 })
  const band = page.getByText('Pull to refresh')
  await expect(band).toBeVisible()
  await expect(page.getByRole('article').first()).toBeVisible()
  await thumb.up()
  await expect(band).toBeHidden()
})

test('a picture can be looked at closely, and Escape leads back to it', async ({ page }) => {
  await page.goto('/en/works-wall?type=image')
  await page.getByRole('article').first().getByRole('button').first().click()
  const detail = page.getByRole('dialog')
  const picture = detail.getByRole('button', { name: 'Image 1' })
  await picture.click()
  const large = page.getByRole('dialog', { name: 'preview media' }).getByRole('img')
  const width = async () => (await large.boundingBox())!.width
  await expect(large).toBeVisible()
  const before = await width()
  await page.getByRole('button', { name: 'Zoom in' }).click()
  await expect.poll(width).toBeGreaterThan(before * 1.5)

  await page.keyboard.press('Escape')
  await expect(large).toBeHidden()
  await expect(picture).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(detail).toBeHidden()
})

test('a clip of the wall plays, moves on to the next, and closes layer by layer', async ({
  page,
}) => {
  await page.goto('/en/works-wall')
  await page.getByRole('article').nth(1).getByRole('button').first().click()
  const viewer = page.getByRole('dialog', { name: 'Video' })
  const playing = () =>
    viewer
      .locator('video')
      .evaluateAll((videos) =>
        videos.filter((video) => !(video as HTMLVideoElement).paused).map(({ id }) => id),
      )
  await expect.poll(playing).toHaveLength(1)
  const [first] = await playing()
  await page.keyboard.press('ArrowDown')
  await expect.poll(async () => (await playing()).filter((id) => id !== first)).toHaveLength(1)

  await viewer.getByRole('button', { name: 'Comments' }).click()
  const comments = page.getByRole('dialog', { name: /Comments/ })
  await expect(comments).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(comments).toBeHidden()
  await expect(viewer).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(viewer).toBeHidden()
  await expect(page.getByRole('article').nth(1).getByRole('button').first()).toBeFocused()
})

test("what others made with a tool opens over the tool's page, which is found again", async ({
  page,
  backend,
}) => {
  await page.goto('/en/creation/tools/ai-tool')
  const card = page.getByRole('button', { name: '查看预览' }).nth(3)
  await card.scrollIntoViewIfNeeded()
  await card.click()
  const viewer = page.getByRole('dialog', { name: 'Media viewer' })
  await expect(viewer.getByRole('button', { name: 'Share' })).toBeVisible()
  const asked = backend.received('GET /posts').length
  await viewer.getByRole('button', { name: 'Back' }).click()
  await expect(viewer).toBeHidden()
  await expect(card).toBeInViewport()
  expect(backend.received('GET /posts')).toHaveLength(asked)
})

test('a clip with a long prompt and a wordy refusal keeps to the screen', async ({
  page,
  backend,
  signIn,
}) => {
  await page.setViewportSize({ width: 1280, height: 720 })
  await signIn()
  const long = 'A quiet harbour at dawn with boats, gulls and a lighthouse. '.repeat(40)
  await page.route(/\/api\/gallery\?/, async (route) => {
    const response = await route.fetch()
    const body = (await response.text()).replace(/"prompt":"[^"]*"/g, `"prompt":"${long}"`)
    await route.fulfill({ response, body })
  })
  for (const mark of ['like', 'unlike']) backend.fail(`POST /gallery/:id/${mark}`, 503, long)
  await page.goto('/en/works-wall')
  await page.getByRole('article').nth(1).getByRole('button').first().click()
  const viewer = page.getByRole('dialog', { name: 'Video' })
  await viewer.getByRole('button', { name: /Show more/ }).click()
  const words = viewer.getByText('A quiet harbour').and(page.locator('[tabindex="0"]'))
  await expect(words).toBeInViewport({ ratio: 1 })
  await words.hover()
  await page.mouse.wheel(0, 200)
  await expect.poll(() => words.evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(0)
  await expect(words).toBeInViewport({ ratio: 1 })

  await viewer.getByRole('button', { name: /^Likes/ }).click()
  const refusal = page.getByRole('alert').filter({ hasText: 'harbour' })
  await expect(refusal).toBeInViewport({ ratio: 1 })
  const { x, width } = (await refusal.boundingBox())!
  // Nothing is left of the sidebar that it stands beside elsewhere.
  expect(x + width / 2).toBeCloseTo(640, -1)
})

test('cards whose pictures do not load keep their size', async ({ page }) => {
  await page.route(/\.webp/, (route) => route.abort())
  await page.goto('/en/works-wall')
  await expect(page.getByRole('article').first()).toBeVisible()
  await page.waitForLoadState('networkidle')
  for (const card of (await page.getByRole('article').all()).slice(0, 4)) {
    expect((await card.boundingBox())!.height).toBeGreaterThan(200)
  }
})

test('a long list shows the same cards in a narrower window, and others at once after a jump', async ({
  page,
}) => {
  await page.setViewportSize({ width: 390, height: 844 })
  await page.goto('/en/works-wall?type=image')
  const cards = page.locator('article')
  await expect(async () => {
    await cards.last().evaluate((card) => card.scrollIntoView())
    expect(await cards.count()).toBeGreaterThan(60)
  }).toPass()

  const emptyAfterJump = await page.evaluate(async () => {
    const list = document.querySelector('article')!.closest('.overflow-y-auto')!
    list.scrollTop = 0
    // Frames call back between their scroll events and their painting.
    await new Promise(requestAnimationFrame)
    return !document.elementFromPoint(100, 300)?.closest('article')
  })
  expect(emptyAfterJump).toBe(false)

  const card = cards.nth(40)
  await page.evaluate(() => {
    const box = document.querySelectorAll('article')[40]!.parentElement!
    box.closest('.overflow-y-auto')!.scrollTop = parseFloat(box.style.top)
  })
  await expect(card).toBeInViewport()
  await page.setViewportSize({ width: 300, height: 844 })
  await expect.poll(async () => (await card.boundingBox())?.width).toBeLessThan(150)
  await expect(card).toBeInViewport()
})
