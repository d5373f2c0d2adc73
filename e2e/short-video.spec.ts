import type { Page } from '@playwright/test'
import { drag, finger } from './finger'
import { expect, test } from './test'

test.use({ hasTouch: true })

/** The slide that plays: the one in view of another tab holds no clip. */
const slide = (page: Page) =>
  page
    .locator('[data-video-id]:not([inert]) article:visible')
    .filter({ has: page.locator('video') })
    .first()
const clip = (page: Page) => slide(page).locator('video')
const playsOn = async (page: Page) => {
  await expect(clip(page)).toHaveJSProperty('paused', false)
  await expect
    .poll(() => clip(page).evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0.2)
}

const swipe = (page: Page, x: number, y: number, from = { x: 200, y: 450 }) =>
  drag(page, from, { x: from.x + x, y: from.y + y })

test('a thumb moves from clip to clip, likes, follows and comments', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn()
  await page.goto('/en/short-video')
  await playsOn(page)
  const first = await clip(page).getAttribute('id')
  await swipe(page, 0, -250)
  await expect(clip(page)).not.toHaveAttribute('id', first!)
  await playsOn(page)
  expect(await page.locator('main video').count()).toBe(3)

  const like = page.getByRole('button', { name: /^Likes/ })
  const wasLiked = await like.getAttribute('aria-pressed')
  await like.tap()
  await expect(like).toHaveAttribute('aria-pressed', String(wasLiked !== 'true'))
  const follow = page.getByRole('button', { name: /^(Follow|Unfollow)$/ })
  const before = await follow.getAttribute('aria-label')
  backend.fail('* /followers', 500, 'No')
  backend.fail('* /followers/:id', 500, 'No')
  await follow.tap()
  await expect(follow).toBeEnabled()
  await expect(follow).toHaveAttribute('aria-label', before!)

  const comments = page.getByRole('button', { name: /^Comments/ })
  const count = Number((await comments.innerText()).replace(/\D/g, ''))
  await comments.tap()
  const sheet = page.getByRole('dialog')
  await sheet.getByRole('textbox').fill('The light is lovely')
  await sheet.getByRole('textbox').press('Enter')
  await expect(sheet.getByText('The light is lovely')).toBeVisible()
  // The small clip has taken their place.
  await expect(page.getByRole('tab')).toHaveCount(0)
  await page.touchscreen.tap(60, 150)
  await expect(sheet).toHaveCount(0)
  await expect(clip(page)).toHaveJSProperty('paused', false)
  await expect(comments).toContainText(String(count + 1))
})

test('a series goes on by button, swipe and list, and the tab resumes where it was left', async ({
  page,
}) => {
  await page.goto('/en/short-video')
  await page.getByRole('tab', { name: 'Drama' }).tap()
  await playsOn(page)
  await page.getByRole('button', { name: '下一集' }).tap()
  const viewer = page.getByRole('dialog', { name: 'Short drama viewer' })
  const part = (number: number) => viewer.getByRole('button', { name: `, part ${number}:` })
  await expect(part(2)).toBeVisible()
  await swipe(page, 0, -250)
  await expect(part(3)).toBeVisible()
  // Playwright scrolls to what it taps; a list that still glides would take that for a swipe.
  const slide = viewer.locator('[data-video-id]:not([inert])')
  await expect.poll(async () => (await slide.boundingBox())?.y).toBe(0)
  await part(3).tap()
  await page.getByRole('button', { name: '1', exact: true }).tap()
  const first = viewer.locator('[data-video-id]:not([inert]) video')
  await expect
    .poll(() => first.evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(1.5)

  await page.getByRole('button', { name: 'back' }).tap()
  await expect(viewer).toHaveCount(0)
  await expect(page.getByRole('tab', { name: 'Drama' })).toHaveAttribute('aria-selected', 'true')
  await expect
    .poll(() =>
      page
        .locator('main [data-video-id]:not([inert]) video')
        .first()
        .evaluate((video: HTMLVideoElement) => video.currentTime),
    )
    .toBeGreaterThan(1.4)
})

test('a feed stays as it was while another tab or a series is watched', async ({
  page,
  backend,
}) => {
  await page.goto('/en/short-video')
  await playsOn(page)
  const moveOn = async () => {
    const before = await clip(page).getAttribute('id')
    await page.keyboard.press('ArrowDown')
    await expect(clip(page)).not.toHaveAttribute('id', before!)
    await playsOn(page)
    return (await clip(page).getAttribute('id'))!
  }
  const first = await moveOn()
  await page.getByRole('tab', { name: 'Drama' }).tap()
  await playsOn(page)
  const episode = await moveOn()

  await slide(page).getByRole('button', { name: ', part ' }).tap()
  const viewer = page.getByRole('dialog', { name: 'Short drama viewer' })
  await expect(viewer.locator('video').first()).toHaveJSProperty('paused', false)
  await page.getByRole('button', { name: 'back' }).tap()
  await expect(viewer).toHaveCount(0)
  await expect(clip(page)).toHaveAttribute('id', episode)
  await playsOn(page)

  await page.getByRole('tab', { name: 'For You' }).tap()
  await expect(clip(page)).toHaveAttribute('id', first)
  await playsOn(page)
  expect(backend.received('GET /homepage/short-videos')).toHaveLength(1)
})

test('a tab is back at its clip after a way from the series to a profile, a new visit is new', async ({
  page,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/short-video')
  await page.getByRole('tab', { name: 'Drama' }).tap()
  await playsOn(page)
  const first = await clip(page).getAttribute('id')
  await page.keyboard.press('ArrowDown')
  await expect(clip(page)).not.toHaveAttribute('id', first!)
  await playsOn(page)
  const left = await clip(page).getAttribute('id')
  await slide(page).getByRole('button', { name: ', part ' }).tap()
  const viewer = page.getByRole('dialog', { name: 'Short drama viewer' })
  await viewer
    .locator('[data-video-id]:not([inert])')
    .getByRole('button', { name: 'open profile' })
    .tap()
  await expect(page).toHaveURL(/personal\/user/)
  await page.goBack()
  await expect(viewer.locator('video').first()).toBeVisible()
  await page.goBack()
  await expect(viewer).toHaveCount(0)
  await expect(clip(page)).toHaveAttribute('id', left!)

  const feed = page.getByRole('navigation').getByRole('link', { name: 'Feed' })
  await page.getByRole('navigation').getByRole('link', { name: 'Create' }).tap()
  await feed.tap()
  await page.getByRole('tab', { name: 'Drama' }).tap()
  await expect(clip(page)).toHaveAttribute('id', first!)
  await page.reload()
  await expect(clip(page)).toHaveAttribute('id', first!)
})

test('the clips of people that one follows come anew after a follow', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn()
  await page.goto('/en/short-video?tab=following')
  await playsOn(page)
  await page.getByRole('tab', { name: 'For You' }).tap()
  await playsOn(page)
  const follow = page.getByRole('button', { name: /^(Follow|Unfollow)$/ })
  const before = await follow.getAttribute('aria-label')
  await follow.tap()
  await expect(follow).not.toHaveAttribute('aria-label', before!)
  await expect(follow).toBeEnabled()
  await page.getByRole('tab', { name: 'Following' }).tap()
  await expect.poll(() => backend.received('GET /homepage/following-videos')).toHaveLength(2)
})

test('a swipe to the side turns to the next tab, but not on the seek bar', async ({ page }) => {
  await page.goto('/en/short-video')
  await playsOn(page)
  const selected = page.getByRole('tab', { selected: true })
  const bar = page.getByRole('slider')
  const { x, y } = (await bar.boundingBox())!
  await swipe(page, 300, 0, { x: x + 20, y: y + 1 })
  await expect(bar).not.toHaveAttribute('aria-valuenow', /^[01]$/)
  await expect(selected).toHaveText('For You')
  await swipe(page, 150, 0)
  await expect(selected).toHaveText('Following')
})

test.describe('on a laptop with a touch screen', () => {
  test.use({ hasTouch: false, viewport: { width: 1280, height: 800 } })

  test('the browser follows a finger up and down only: to the side it would leave the page', async ({
    page,
  }) => {
    await page.goto('/en/short-video')
    await playsOn(page)
    const thumb = await finger(page)
    const takenOver = async (...way: { x: number; y: number }[]) => {
      const end = page.evaluate(
        () =>
          new Promise<boolean>((tell) => {
            addEventListener('pointerup', () => tell(false), { once: true })
            addEventListener('pointercancel', () => tell(true), { once: true })
          }),
      )
      await thumb.down({ x: 500, y: 400 })
      for (const point of way) await thumb.move(point)
      await thumb.up()
      return end
    }
    // Hardly anybody sets out quite straight.
    expect(await takenOver({ x: 540, y: 436 }, { x: 1100, y: 436 })).toBe(false)
    await expect(page.getByRole('tab', { selected: true })).toHaveText('Following')
    await page.getByRole('tab', { name: 'For You' }).click()
    await playsOn(page)
    expect(await takenOver({ x: 500, y: 200 })).toBe(true)
  })
})

test('a swipe ends although what it began on has gone: the clips took its place', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn()
  await page.goto('/en/short-video')
  await playsOn(page)
  backend.delay('GET /homepage/following-videos', 700)
  await swipe(page, 150, 0)
  await expect(page.getByRole('tab', { selected: true })).toHaveText('Following')
  const thumb = await finger(page)
  await thumb.down({ x: 195, y: 420 })
  await thumb.move({ x: 155, y: 420 })
  await expect(slide(page)).toBeVisible()
  await thumb.up()
  await expect.poll(async () => (await slide(page).boundingBox())?.x).toBe(0)
})

test('the tap that brings the sound never pauses', async ({ page }) => {
  // Told from inside the page: asking from here would count as a gesture.
  await page.addInitScript(() =>
    setInterval(() => {
      const video = document.querySelector<HTMLVideoElement>('[data-video-id]:not([inert]) video')
      if (video && video.currentTime > 0.5) {
        console.info(`${video.paused ? 'paused' : 'plays'} ${video.muted ? 'muted' : 'with sound'}`)
      }
    }, 50),
  )
  const says = (text: string) =>
    page.waitForEvent('console', { predicate: (message) => message.text() === text })
  const muted = says('plays muted')
  await page.goto('/en/short-video')
  await muted
  const heard = says('plays with sound')
  await page.touchscreen.tap(150, 300)
  await heard
  const paused = says('paused with sound')
  await page.touchscreen.tap(150, 300)
  await paused
})

test('a clip rests behind the sign-in form and while the phone is locked, and then goes on', async ({
  page,
}) => {
  await page.goto('/en/short-video')
  await playsOn(page)
  const isPaused = (is: boolean) => expect(clip(page)).toHaveJSProperty('paused', is)
  const comeBack = () =>
    page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')))
  const signIn = async () => {
    await page.getByRole('button', { name: /^Likes/ }).tap()
    await expect(page.getByRole('heading', { name: 'Welcome back' })).toBeVisible()
    await isPaused(true)
  }
  await signIn()
  await comeBack()
  await page.waitForTimeout(200)
  await isPaused(true)
  await page.getByRole('button', { name: 'Close' }).tap()
  await isPaused(false)

  // Until it is heard, a tap brings the sound and pauses nothing.
  await expect(clip(page)).toHaveJSProperty('muted', false)
  await page.touchscreen.tap(150, 300)
  await isPaused(true)
  await signIn()
  await page.getByRole('button', { name: 'Close' }).tap()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await isPaused(true)
  await comeBack()
  await isPaused(true)

  await page.getByRole('button', { name: 'paused-indicator' }).tap()
  // It goes once the clip is heard to play.
  await expect(page.getByRole('button', { name: 'paused-indicator' })).toHaveCount(0)
  await clip(page).evaluate((video: HTMLVideoElement) => video.pause())
  await comeBack()
  await isPaused(false)
})

for (const [feed, ways] of [
  ['the feed', [/^Curtidas/, 'Mei Lin Zhao', 'Criar igual']],
  ['a series', [/^Curtidas/, 'Tomasz Wrona', '下一集']],
] as const) {
  test(`a clip of ${feed} that does not play leaves every way on free, also on small phones`, async ({
    page,
  }) => {
    const noClip = { contentType: 'video/webm', body: 'no clip' }
    await page.route(/\.(webm|mp4)/, (route) => route.fulfill(noClip))
    // The longest words.
    await page.goto('/pt-br/short-video')
    if (feed === 'a series') await page.getByRole('tab', { name: 'Drama' }).click()
    const slide = page.getByRole('article').filter({ hasText: ways[1] }).first()
    for (const [width, height] of [
      [320, 460],
      [320, 568],
      [360, 640],
      [667, 375],
    ] as const) {
      await page.setViewportSize({ width, height })
      for (const name of ['Tentar novamente', 'Copiar link', ...ways]) {
        await slide.getByRole('button', { name }).first().click({ trial: true })
      }
      const title = slide.getByRole('heading', { name: /reproduzir/ })
      await title.click({ trial: true })
      const why = (await title.boundingBox())!
      const like = (await slide.getByRole('button', { name: /^Curtidas/ }).boundingBox())!
      expect(why.x + why.width).toBeLessThanOrEqual(like.x)
    }
  })
}

test('a failed page is asked for again at the next move; a post that is gone says so', async ({
  page,
  backend,
}) => {
  await page.goto('/en/short-video')
  await playsOn(page)
  backend.fail('GET /homepage/short-videos', 503, 'Busy', { times: 1 })
  // On a busy machine the refusal may come only after several moves: it takes one more then.
  await expect(async () => {
    await page.keyboard.press('ArrowDown')
    const answers = backend.received('GET /homepage/short-videos').map(({ status }) => status)
    expect(answers).toEqual([200, 503, 200])
  }).toPass({ intervals: [350] })

  await page.goto('/en/short-drama-viewer?source=home&startId=999999')
  await expect(page.getByText('Failed to load short videos')).toBeVisible()
  await page.getByRole('button', { name: 'back' }).click()
  await expect(page).toHaveURL(/\/en\/short-video$/)
})

test('refused words stay in their fields; accepted ones are there after a reload', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn()
  await page.goto('/en/short-video')
  const comments = page.getByRole('button', { name: /^Comments/ })
  const sheet = page.getByRole('dialog', { name: /Comments$/ })
  const say = async (text: string) => {
    const field = sheet.getByRole('textbox').first()
    backend.fail('POST /posts/:id/comment', 500, 'The pen broke', { times: 1 })
    await field.fill(text)
    await field.press('Enter')
    await page.getByRole('button', { name: 'Got it' }).tap()
    await expect(field).toHaveValue(text)
    await field.press('Enter')
    await expect(sheet.getByText(text)).toBeVisible()
  }
  await comments.tap()
  await expect(sheet.getByRole('button', { name: 'Reply' }).first()).toBeVisible()
  await say('The light is lovely')
  await sheet.getByRole('button', { name: 'Reply' }).first().tap()
  await say('It was the evening')

  await page.reload()
  await comments.tap()
  await expect(sheet.getByText('The light is lovely')).toBeVisible()
  await sheet
    .getByRole('button', { name: /Show \d+ replies/ })
    .first()
    .tap()
  await expect(sheet.getByText('It was the evening')).toBeVisible()
})

test('guests who like a comment are asked to sign in', async ({ page }) => {
  await page.goto('/en/short-video')
  await page.getByRole('button', { name: /^Comments/ }).tap()
  await page.getByRole('dialog').getByRole('button', { name: /like/i }).first().tap()
  await expect(page.getByRole('heading', { name: 'Welcome back' })).toBeVisible()
})

test('a clip that one has liked is still liked on the way back over a page load', async ({
  page,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/creation')
  await page.getByRole('navigation').getByRole('link', { name: 'Feed' }).tap()
  await playsOn(page)
  const marks = [/^Likes/, /^Favorites/].map((name) => page.getByRole('button', { name }))
  const shown = () =>
    Promise.all(
      marks.map(async (mark) => [await mark.getAttribute('aria-pressed'), await mark.innerText()]),
    )
  const before = await shown()
  for (const mark of marks) await mark.tap()
  await expect.poll(shown).not.toContainEqual(before[0])
  const marked = await shown()
  await page.getByRole('button', { name: 'open profile' }).tap()
  await expect(page).toHaveURL(/personal\/user/)
  await page.reload()
  await page.goBack()
  await expect(marks[0]!).toBeVisible()
  expect(await shown()).toEqual(marked)
})

test('the way back from a profile leads to the clip that was left', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/short-video')
  await playsOn(page)
  for (const key of ['ArrowDown', 'ArrowDown']) {
    const before = await clip(page).getAttribute('id')
    await page.keyboard.press(key)
    await expect(clip(page)).not.toHaveAttribute('id', before!)
  }
  const left = await clip(page).getAttribute('id')
  await page.getByRole('button', { name: 'open profile' }).tap()
  await expect(page).toHaveURL(/personal\/user/)
  await page.goBack()
  await expect(clip(page)).toHaveAttribute('id', left!)
  await playsOn(page)
  await page.keyboard.press('ArrowUp')
  await expect(clip(page)).not.toHaveAttribute('id', left!)
})
