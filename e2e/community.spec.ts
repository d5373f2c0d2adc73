import type { Page } from '@playwright/test'
import { layoutShift } from './layoutShift'
import { expect, test } from './test'

const posts = (page: Page) => page.getByRole('article')
const tab = (page: Page, name: string) => page.getByRole('tab', { name })

/** Scrolls past the first pages; gives a post in view there, which only its own words tell apart. */
async function postFarDown(page: Page) {
  await posts(page).first().waitFor()
  await page.mouse.move(300, 600)
  for (let turn = 0; turn < 6; turn++) {
    await page.mouse.wheel(0, 800)
    await page.waitForTimeout(300)
  }
  for (const post of await posts(page).all()) {
    const box = await post.boundingBox()
    if (!box || box.y < 130 || box.y > 600) continue
    const words = await post.locator('p').first().innerText()
    return posts(page).filter({ hasText: words }).first()
  }
  throw new Error('No post begins in view')
}

for (const width of [390, 1280]) {
  test(`a visit to a profile and to the viewer ends where it began, ${width} px wide`, async ({
    page,
    signIn,
  }) => {
    await page.setViewportSize({ width, height: 844 })
    await signIn()
    await page.goto('/en/community')
    await page.getByRole('button', { name: 'Latest' }).click()
    const post = await postFarDown(page)
    const place = async () => Math.round((await post.boundingBox())!.y)
    const before = await place()

    await post.getByRole('button', { name: /Published/ }).click()
    await expect(page).toHaveURL(/\/personal\/user/)
    await page.goBack()
    await expect(post).toBeInViewport()
    await expect.poll(place).toBe(before)

    // The button may lie below the window: reaching it moves the list.
    const comments = post.getByRole('button', { name: /^Comments/ })
    await comments.evaluate((button) => button.scrollIntoView({ block: 'center' }))
    await page.waitForTimeout(300)
    const atComments = await place()
    await comments.click()
    await expect(page).toHaveURL(/media-viewer\?source=discovery-latest.*focusComments=1/)
    await page.goBack()
    await expect.poll(place).toBe(atComments)

    // The way back has been taken: from now on the address says what opens.
    await page.goto('/en/community?tab=topic')
    await expect(tab(page, 'Topic')).toHaveAttribute('aria-selected', 'true')
  })
}

test('who steps back before the viewer is there finds the page', async ({ page }) => {
  await page.goto('/en/community')
  const comments = page.getByRole('button', { name: /^Comments/ }).first()
  await comments.click()
  await expect(page.getByRole('dialog', { name: 'Media viewer' })).toBeVisible()
  await page.goBack()
  await expect(comments).toBeInViewport()
  await comments.evaluate(async (button: HTMLElement) => {
    button.click()
    // The address changes at once, the screen a little later.
    while (!location.pathname.endsWith('/media-viewer')) await Promise.resolve()
    history.back()
  })
  await expect(page).toHaveURL('/en/community')
  await expect(comments).toBeVisible()
  await page.getByRole('tab', { name: 'Topic' }).click()
  await expect(page).toHaveURL('/en/community?tab=topic')
})

test('the words of a post open it on the page of its topic', async ({ page }) => {
  await page.goto('/en/community/topic?topicId=701')
  const words = page.getByText('I have never been here and I miss it.')
  // The button over them takes the click.
  await words.click({ force: true })
  await expect(page.getByRole('dialog', { name: 'Media viewer' })).toBeVisible()
  await page.goBack()
  await expect(words).toBeInViewport()
})

test('the rest of a caption is offered on its last line, also with larger letters', async ({
  page,
}) => {
  await page.route('**/api/tags/701/posts?*', async (route) => {
    const response = await route.fetch()
    const json = await response.json()
    json.data[0].caption = 'All night the rain went on. '.repeat(20)
    await route.fulfill({ response, json })
  })
  await page.goto('/en/community/topic?topicId=701')
  const words = page.getByText(/^All night the rain went on/)
  const more = page.getByRole('button', { name: /Show more/ })
  await expect(more).toBeVisible()
  // As the phone's own text size does it: letters and lines grow, margins stay.
  for (const part of [words, more]) {
    await part.evaluate((element) => (element.style.lineHeight = '33px'))
  }
  const endOf = async (part: typeof more) => {
    const { y, height } = (await part.boundingBox())!
    return y + height
  }
  expect(await endOf(more)).toBeCloseTo(await endOf(words), 0)
})

test('every tab has its address and adds no step back', async ({ page }) => {
  await page.goto('/en/creation')
  await page.goto('/en/community?from=mail')
  for (const [name, key] of [
    ['Topic', 'topic'],
    ['Competition', 'competition'],
    ['Dynamic', 'dynamic'],
    ['Creator', 'creator'],
    ['Discover', 'discover'],
  ] as const) {
    await tab(page, name).click()
    await expect(tab(page, name)).toHaveAttribute('aria-selected', 'true')
    await expect(page).toHaveURL(`/en/community?from=mail&tab=${key}`)
  }
  await page.goBack()
  await expect(page).toHaveURL('/en/creation')
})

for (const name of ['Topic', 'Competition', 'Dynamic']) {
  test(`${name} is found again after a look at another tab from far down`, async ({
    page,
    signIn,
  }) => {
    await signIn()
    await page.goto(`/en/community?tab=${name.toLowerCase()}`)
    await posts(page).first().waitFor()
    const scroller = page
      .locator('main .overflow-y-auto')
      .filter({ has: posts(page) })
      .first()
    const scrollDown = () =>
      scroller.evaluate((element) => {
        element.scrollTop = element.scrollHeight
        return element.scrollTop
      })
    await expect.poll(scrollDown).toBeGreaterThan(3500)
    // The cards above are left out only once it has come to rest.
    await page.waitForTimeout(300)
    await tab(page, 'Creator').click()
    await expect(posts(page)).toHaveCount(0)
    await tab(page, name).click()
    await expect(posts(page).first()).toBeInViewport()
  })
}

test('a step back after a link to another tab ends where it was followed', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 844 })
  await page.goto('/en/community')
  const post = await postFarDown(page)
  const place = async () => Math.round((await post.boundingBox())?.y ?? 0)
  const before = await place()
  await page.getByRole('link', { name: 'More', exact: true }).click()
  await expect(tab(page, 'Topic')).toHaveAttribute('aria-selected', 'true')
  await expect(post).toBeHidden()
  await page.goBack()
  await expect.poll(place).toBe(before)
})

test('a like shows at once, survives a reload and is taken back when refused', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/community')
  const like = posts(page)
    .first()
    .getByRole('button', { name: /^Likes/ })
  const before = await like.getAttribute('aria-pressed')
  const after = before === 'true' ? 'false' : 'true'
  backend.delay('POST /posts/:id/*', 500)
  await like.click()
  await expect(like).toHaveAttribute('aria-pressed', after, { timeout: 400 })
  await expect(like).toHaveAttribute('aria-disabled', 'false')
  await page.reload()
  await expect(like).toHaveAttribute('aria-pressed', after)

  backend.fail('POST /posts/:id/*', 409, 'Not today')
  await like.click()
  await expect(page.getByText('Not today')).toBeVisible()
  await expect(like).toHaveAttribute('aria-pressed', after)
})

test('a guest who likes is asked to sign in and finds the post again', async ({ page }) => {
  await page.goto('/en/community')
  const post = await postFarDown(page)
  const like = post.getByRole('button', { name: /^Likes/ })
  await like.click()
  const dialog = page.getByRole('dialog')
  await dialog.getByLabel('Account').fill('demo')
  await dialog.getByLabel('Password', { exact: true }).fill('demo1234')
  await dialog.getByRole('button', { name: 'Sign in', exact: true }).click()
  await expect(dialog).toBeHidden()
  await expect(post).toBeInViewport()
  await like.click()
  await expect(like).toHaveAttribute('aria-pressed', 'true')
})

test('what stands beside the posts comes without moving anything', async ({ page, backend }) => {
  await page.setViewportSize({ width: 1280, height: 800 })
  backend.delay('GET /tags/hot', 500)
  await page.goto('/en/community')
  await expect(page.getByRole('link', { name: /^1\s*#/ })).toBeVisible()
  expect(await layoutShift(page)).toBeLessThan(0.01)
})

test('pictures that do not load leave quiet boxes', async ({ page }) => {
  await page.route('**/media/pictures/**', (route) => route.fulfill({ status: 404 }))
  await page.goto('/en/community?tab=competition')
  await expect(page.getByAltText('Postcards from nowhere').first()).toHaveCSS('opacity', '0')

  await page.setViewportSize({ width: 390, height: 844 })
  await page.goto('/en/community')
  await expect(page.getByText('Unable to load').first()).toBeInViewport({ ratio: 1 })
})

test('a mouse reaches the last places of the weekly list', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 1100 })
  await page.goto('/en/community')
  const last = page.getByRole('button', { name: /第 8 名/ })
  const list = page.locator('section', { has: last })
  // Clear of the header, under which a click would bring only its edge.
  await list.evaluate((element) => element.scrollIntoView({ block: 'center' }))
  const onwards = list.getByLabel('Scroll right')
  await expect(async () => {
    // At the end of the list it is gone.
    if (await onwards.isVisible()) await onwards.click({ timeout: 1000 })
    await expect(last).toBeInViewport({ ratio: 0.8, timeout: 1000 })
  }).toPass()
})
