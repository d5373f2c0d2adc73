/*
 * Checks when ads appear, what they hold up and how often they are counted. Tests call showOnly
 * before opening a page, so that only the places under test have ads, and then compare what the
 * backend has recorded with the ids in adSlots. Views are compared as exact lists or counts, so an
 * ad reported twice fails a test just as a missing one does.
 */
import type { Page } from '@playwright/test'
import { adSlots } from '../backend/seed/ads'
import { expectAccessible } from './expectAccessible'
import { expect, test } from './test'

test.use({ distDir: 'build/ads' })

/** Leaves the ads of all other places out, above all those that stand before everything. */
const showOnly = (page: Page, ...places: string[]) =>
  page.route('**/api/advertise/list', async (route) => {
    // The request still goes to the backend, which can record it; only the answer is thinned out
    // on its way back. The other fields of the answer stay as they were.
    const response = await route.fetch()
    const answer = (await response.json()) as { data: { locationCode: string }[] }
    const data = answer.data.filter(({ locationCode }) => places.includes(locationCode))
    await route.fulfill({ response, json: { ...answer, data } })
  })
/**
 * A place that is not in the seed throws here, so a misspelt code cannot pass as a place without
 * ads.
 */
const idsOf = (place: string) =>
  adSlots.find(({ locationCode }) => locationCode === place)!.ads.map(({ id }) => id)
const namesOf = (place: string) =>
  adSlots.find(({ locationCode }) => locationCode === place)!.ads.map(({ name }) => name)
/**
 * Fits whichever ad of the place is on show, since the names are joined as alternatives. They go
 * into the pattern unescaped, so a name with special characters would be read as part of it.
 */
const ad = (page: Page, place: string) =>
  page.getByRole('button', { name: new RegExp(namesOf(place).join('|')) }).first()

test('the splash ad can be skipped after five seconds', async ({ page, backend }) => {
  await showOnly(page, 'loading_page')
  await page.goto('/en/community')
  const splash = page.getByRole('dialog', { name: '广告' })
  // The label stays the same while the visible text counts down, so the button is found by the one
  // and checked by the other.
  await expect(splash.getByRole('button', { name: '广告展示中' })).toHaveText(/^[1-5]s$/)
  await expect(splash.getByRole('button', { name: '广告展示中' })).toBeDisabled()
  await expectAccessible(page, 'an ad over everything')
  // Escape must not end the ad early: the click that follows still needs the splash, and waits
  // until the countdown has turned into the skip button.
  await page.keyboard.press('Escape')
  await splash.getByRole('button', { name: '跳过广告' }).click()
  await expect(splash).toBeHidden()
  const seen = backend.reported('adView').map(({ payload }) => payload.adId)
  // Equal lists mean one view for each ad of the place, in the order of the seed.
  expect(seen).toEqual(idsOf('loading_page'))
})

test('floating ads stand on the main pages until they are closed', async ({ page, backend }) => {
  await showOnly(page, 'home1_suspend_ad', 'home1_suspend_bottom')
  await page.goto('/en/community')
  const [square, banner] = [ad(page, 'home1_suspend_ad'), ad(page, 'home1_suspend_bottom')]
  await expect(square).toBeVisible()
  await expect(banner).toBeVisible()
  // The first close button belongs to the square ad, as the next check confirms; the banner stays
  // open.
  await page.getByRole('button', { name: '关闭' }).first().click()
  await expect(square).toBeHidden()

  const tabs = page.getByRole('navigation').last()
  await tabs.getByRole('link', { name: 'Feed' }).click()
  // Feed has no banner, but leaving it brings the banner back, whereas the square ad that was
  // closed stays away.
  await expect(banner).toBeHidden()
  await tabs.getByRole('link', { name: 'Profile' }).click()
  await expect(banner).toBeVisible()
  await expect(square).toBeHidden()
  const seen = backend.reported('adView').map(({ payload }) => payload.adId)
  // The banner was shown twice and is still counted once.
  expect(seen).toEqual([...idsOf('home1_suspend_ad'), ...idsOf('home1_suspend_bottom')])
})

test('an ad of the benefits page leads into the product', async ({ page, backend }) => {
  await showOnly(page, 'appicon_9', 'app_recommend')
  await page.goto('/en/creation')
  await page.getByRole('link', { name: 'Benefits' }).click()
  await expect(page.getByRole('heading', { name: '优质APP推荐' })).toBeVisible()
  await expectAccessible(page, 'the benefits page')
  // Name and id are both taken from the first ad of the place, so the click reported at the end
  // can be tied to the button pressed.
  const [name, id] = [namesOf('app_recommend')[0]!, idsOf('app_recommend')[0]]
  await page.getByRole('button', { name }).click()
  await expect(page).toHaveURL(/\/en\/creation\/tools$/)
  expect(backend.reported('adClick').map(({ payload }) => payload.adId)).toEqual([id])
})

test('an ad stands above the third card of a list', async ({ page }) => {
  await showOnly(page, 'search')
  await page.goto('/en/community/search')
  // nth counts from 0, so this is the third card, and the ad must be the first button inside it.
  const third = page.getByRole('article').nth(2).getByRole('button').first()
  await expect(third).toHaveAccessibleName(namesOf('search')[0]!)
})

/**
 * Gives the id of the first video that is not paused, or undefined when all stand still. It looks
 * once and does not wait, so callers poll it where a clip still has to start.
 */
const playing = (page: Page) =>
  page
    .locator('video')
    .evaluateAll((all) => all.find((clip) => !(clip as HTMLVideoElement).paused)?.id)

test('clips wait for the end of the splash ad', async ({ page, backend, signIn }) => {
  await signIn()
  await showOnly(page, 'loading_page')
  await page.goto('/en/short-video')
  const views = () => backend.received('POST /posts/:id/viewed').length
  const skip = page.getByRole('button', { name: '跳过广告' })
  await expect(skip).toBeVisible()
  // Both checks look just once, which is enough because the splash is already on show; afterwards
  // the start of the clip and its view take time and are polled.
  expect(await playing(page)).toBeUndefined()
  expect(views()).toBe(0)
  await skip.click()
  await expect.poll(() => playing(page)).toBeTruthy()
  await expect.poll(views).toBe(1)
})

test('a splash ad that comes late stops the clip and leaves all else as it is', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await showOnly(page, 'loading_page')
  let letCome = () => {}
  // The function given to a promise runs at once, so letCome is the real release by the time the
  // route below needs it.
  const late = new Promise<void>((done) => (letCome = done))
  // The route added last is asked first. It holds the list back until letCome is called, and
  // fallback then hands the request to the route of showOnly.
  await page.route('**/api/advertise/list', (route) => late.then(() => route.fallback()))
  await page.goto('/en/short-video')
  await expect.poll(() => playing(page)).toBeTruthy()
  await page.getByRole('button', { name: /^Comments/ }).click()
  const comment = page.getByRole('textbox')
  await comment.fill('The light is')

  letCome()
  const skip = page.getByRole('button', { name: '跳过广告' })
  await expect(skip).toBeVisible()
  // The clip that was playing has to pause under the ad, while the open comments and the text
  // typed there stay.
  expect(await playing(page)).toBeUndefined()
  await skip.click()
  await expect.poll(() => playing(page)).toBeTruthy()
  await expect(comment).toHaveValue('The light is')
  // Going on after the ad is not a second view of the same clip.
  expect(backend.received('POST /posts/:id/viewed')).toHaveLength(1)
})

test('clips do not wait for a splash ad whose code is missing', async ({ page }) => {
  // Makes loading the code of the ads fail while their list still arrives, so waiting for the
  // splash would never end.
  await page.route('**/FrameAds-*', (route) => route.abort())
  await showOnly(page, 'loading_page')
  await page.goto('/en/short-video')
  await expect.poll(() => playing(page)).toBeTruthy()
})

test('the splash ad comes once, also for those whom it leads away or who sign out', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await showOnly(page, 'loading_page')
  await page.goto('/en/creation')
  const splash = page.getByRole('dialog', { name: '广告' })
  const lists = () => backend.received('GET /advertise/list').length
  await splash.getByRole('button', { name: namesOf('loading_page')[0] }).click()
  await expect(page).toHaveURL('/en/download')
  await expect(page.getByRole('navigation')).toHaveCount(0)
  await page.goBack()
  // The list is asked for at the first visit, after coming back and after signing out. Waiting for
  // these requests keeps the last check from passing before a second splash had its chance to
  // come.
  await expect.poll(lists).toBe(2)
  await page.getByRole('button', { name: 'Profile', exact: true }).click()
  await page.getByRole('menuitem', { name: 'Logout' }).click()
  await expect.poll(lists).toBe(3)
  await expect(page.getByRole('button', { name: 'Register' })).toBeVisible()
  await expect(splash).toHaveCount(0)
})

test('taps on the countdown of the splash ad do not reach the page', async ({ page, signIn }) => {
  await signIn()
  await showOnly(page, 'loading_page')
  await page.goto('/en/creation')
  const skip = page.getByRole('button', { name: '跳过广告' })
  // The button takes a while to appear, hence the longer wait. Taps at fixed coordinates hit
  // whatever lies there at that moment, unlike locator clicks, which would wait for the button: x
  // 300 and width 60 give 330.
  const { x, y, width, height } = (await skip.boundingBox({ timeout: 20_000 }))!
  const tap = () => page.mouse.click(x + width / 2, y + height / 2)
  await tap()
  await tap()
  await expect(skip).toBeHidden()
  await expect(page.getByRole('menu')).toHaveCount(0)
  // The menu does open when it is asked for, so its absence above was not due to a dead button.
  await page.getByRole('button', { name: 'Profile', exact: true }).click()
  await expect(page.getByRole('menu')).toBeVisible()
})

test('an ad in Explore counts once, however often people scroll past it', async ({
  page,
  backend,
}) => {
  await showOnly(page, 'mix_list')
  await page.goto('/en/community')
  await expect(ad(page, 'mix_list')).toBeVisible()
  // The wheel scrolls what lies under the mouse, which therefore has to be over the list first.
  await page.mouse.move(195, 500)
  const views = () => backend.reported('adView').map(({ payload }) => payload.adId)
  // Goes down 5 × 1200 = 6000 pixels and up again, twice, with short pauses in which the page can
  // notice what has come into view.
  for (const way of [1, -1, 1, -1]) {
    for (let step = 0; step < 5; step++) {
      await page.mouse.wheel(0, way * 1200)
      await page.waitForTimeout(60)
    }
  }
  // Two ads come into view on this stretch, and passing them again adds nothing.
  expect(views()).toEqual(idsOf('mix_list').slice(0, 2))
})

test('an ad of the works wall counts once for each list that it stands in', async ({
  page,
  backend,
}) => {
  await showOnly(page, 'movie_list', 'image_list')
  await page.goto('/en/works-wall')
  await expect(ad(page, 'movie_list')).toBeVisible()
  await page.getByRole('button', { name: 'Image', exact: true }).click()
  await expect(ad(page, 'image_list')).toBeVisible()
  await page.getByRole('button', { name: 'Video', exact: true }).click()
  await expect(ad(page, 'movie_list')).toBeVisible()
  const views = () => backend.reported('adView').map(({ payload }) => payload.adId)
  const [clip, picture] = [idsOf('movie_list')[0], idsOf('image_list')[0]]
  // Returning to the videos counts their ad again, because the list is opened anew; the picture ad
  // in between keeps the order visible.
  await expect.poll(views).toEqual([clip, picture, clip])
})

test('in a series opened from the feed the ad after every fifth clip comes once', async ({
  page,
  backend,
}) => {
  await showOnly(page, 'playmoviead')
  await page.goto('/en/short-video')
  await page.getByRole('tab', { name: 'Drama' }).click()
  await page.getByRole('button', { name: '下一集' }).click()
  const viewer = page.getByRole('dialog', { name: 'Short drama viewer' })
  const shown = page.getByRole('dialog', { name: '广告' })
  const views = () => backend.reported('adView')
  for (let clip = 1; clip <= 5; clip++) {
    await expect(shown).toBeHidden()
    // Finds the current clip as the one that is not inert. The locator is resolved anew each time,
    // so the check after the key waits until another clip has taken over.
    const before = viewer.locator('[data-video-id]:not([inert])')
    const id = await before.getAttribute('data-video-id')
    await page.keyboard.press('ArrowDown')
    await expect(before).not.toHaveAttribute('data-video-id', id!)
  }
  await shown.getByRole('button', { name: '跳过' }).click()
  await page.getByRole('button', { name: 'back' }).click()
  await expect(viewer).toHaveCount(0)
  await expect(shown).toHaveCount(0)
  // The ad came after the fifth clip of the series; closing the viewer must not bring it up again
  // in the feed behind.
  expect(views()).toHaveLength(1)
})

test('the ads before clips and after every fifth one close by themselves', async ({ page }) => {
  await showOnly(page, 'movie_ad', 'playmoviead')
  await page.goto('/en/short-video')
  const shown = page.getByRole('dialog', { name: '广告' })
  await expect(shown.getByRole('button', { name: '跳过' })).toHaveText(/[1-5]s$/)
  // Nobody presses skip here: the ad has to go away when its countdown ends.
  await expect(shown).toBeHidden()

  for (let clip = 1; clip <= 5; clip++) {
    await expect(shown).toBeHidden()
    await expect.poll(() => playing(page)).toBeTruthy()
    // Read only once a clip is playing. Were it undefined, the poll below would be content with
    // the same clip starting late.
    const before = await playing(page)
    await page.keyboard.press('ArrowDown')
    await expect.poll(() => playing(page)).not.toBe(before)
  }
  await expect(shown.getByRole('button', { name: '跳过' })).toHaveText(/[1-5]s$/)
  await expect(shown).toBeHidden()
})

test('an ad comes with the first picture, and banners stay below it', async ({ page }) => {
  await showOnly(page, 'image_viewer_promt', 'image_viewer_banner')
  await page.goto('/en/works-wall?type=image')
  const open = () => page.getByRole('article').first().getByRole('button').first().click()
  await open()
  const prompt = page.getByRole('dialog', { name: '广告' })
  await expect(ad(page, 'image_viewer_promt')).toBeVisible()
  await expectAccessible(page, 'an ad over a picture')
  await prompt.getByRole('button', { name: '关闭' }).click()
  await expect(prompt).toBeHidden()
  await expect(ad(page, 'image_viewer_banner')).toBeVisible()

  await page.keyboard.press('Escape')
  await open()
  // The banner shows that the picture is open again, so the missing prompt is a real absence and
  // not a page still loading.
  await expect(ad(page, 'image_viewer_banner')).toBeVisible()
  await expect(prompt).toBeHidden()
})

test.describe('on the first visit', () => {
  // Applies to this group alone and lets the app meet a visitor who has not been there before.
  test.use({ firstVisit: true })

  test('what opens by itself waits for the end of the splash ad', async ({ page, backend }) => {
    await showOnly(page, 'loading_page', 'index_page_promt')
    await page.goto('/en/creation')
    const skip = page.getByRole('button', { name: '跳过广告' })
    const popup = page.getByRole('button', { name: '关闭', exact: true })
    const app = page.getByRole('dialog', { name: '下载 App' })
    await expect(page.getByRole('button', { name: '广告展示中' })).toBeVisible()
    // It must not close, unseen, what lies below.
    await page.keyboard.press('Escape')
    await expect(skip).toBeVisible()
    // The popup has not been counted yet, since it is still waiting behind the splash.
    expect(backend.reported('adView').map(({ payload }) => payload.adId)).toEqual(
      idsOf('loading_page'),
    )
    // The rest follows one at a time: first the dialog for the app, then the popup. Each Escape
    // closes just the one on top, so the popup is still there after the first.
    await skip.click()
    await expect(app).toBeVisible()
    await page.keyboard.press('Escape')
    await expect(app).toBeHidden()
    await expect(popup).toBeVisible()
    await page.keyboard.press('Escape')
    await expect(popup).toBeHidden()
  })
})
