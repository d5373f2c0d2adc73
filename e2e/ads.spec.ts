import type { Page } from '@playwright/test'
import { adSlots } from '../backend/seed/ads'
import { expectAccessible } from './expectAccessible'
import { expect, test } from './test'

test.use({ distDir: 'build/ads' })

/** Leaves the ads of all other places out, above all those that stand before everything. */
const showOnly = (page: Page, ...places: string[]) =>
  page.route('**/api/advertise/list', async (route) => {
    const response = await route.fetch()
    const answer = (await response.json()) as { data: { locationCode: string }[] }
    const data = answer.data.filter(({ locationCode }) => places.includes(locationCode))
    await route.fulfill({ response, json: { ...answer, data } })
  })
const idsOf = (place: string) =>
  adSlots.find(({ locationCode }) => locationCode === place)!.ads.map(({ id }) => id)
const namesOf = (place: string) =>
  adSlots.find(({ locationCode }) => locationCode === place)!.ads.map(({ name }) => name)
const ad = (page: Page, place: string) =>
  page.getByRole('button', { name: new RegExp(namesOf(place).join('|')) }).first()

test('the splash ad can be skipped after five seconds', async ({ page, backend }) => {
  await showOnly(page, 'loading_page')
  await page.goto('/en/community')
  const splash = page.getByRole('dialog', { name: '广告' })
  await expect(splash.getByRole('button', { name: '广告展示中' })).toHaveText(/^[1-5]s$/)
  await expect(splash.getByRole('button', { name: '广告展示中' })).toBeDisabled()
  await expectAccessible(page, 'an ad over everything')
  await page.keyboard.press('Escape')
  await splash.getByRole('button', { name: '跳过广告' }).click()
  await expect(splash).toBeHidden()
  const seen = backend.reported('adView').map(({ payload }) => payload.adId)
  expect(seen).toEqual(idsOf('loading_page'))
})

test('floating ads stand on the main pages until they are closed', async ({ page, backend }) => {
  await showOnly(page, 'home1_suspend_ad', 'home1_suspend_bottom')
  await page.goto('/en/community')
  const [square, banner] = [ad(page, 'home1_suspend_ad'), ad(page, 'home1_suspend_bottom')]
  await expect(square).toBeVisible()
  await expect(banner).toBeVisible()
  await page.getByRole('button', { name: '关闭' }).first().click()
  await expect(square).toBeHidden()

  const tabs = page.getByRole('navigation').last()
  await tabs.getByRole('link', { name: 'Feed' }).click()
  await expect(banner).toBeHidden()
  await tabs.getByRole('link', { name: 'Profile' }).click()
  await expect(banner).toBeVisible()
  await expect(square).toBeHidden()
  const seen = backend.reported('adView').map(({ payload }) => payload.adId)
  expect(seen).toEqual([...idsOf('home1_suspend_ad'), ...idsOf('home1_suspend_bottom')])
})

test('an ad of the benefits page leads into the product', async ({ page, backend }) => {
  await showOnly(page, 'appicon_9', 'app_recommend')
  await page.goto('/en/creation')
  await page.getByRole('link', { name: 'Benefits' }).click()
  await expect(page.getByRole('heading', { name: '优质APP推荐' })).toBeVisible()
  await expectAccessible(page, 'the benefits page')
  const [name, id] = [namesOf('app_recommend')[0]!, idsOf('app_recommend')[0]]
  await page.getByRole('button', { name }).click()
  await expect(page).toHaveURL(/\/en\/creation\/tools$/)
  expect(backend.reported('adClick').map(({ payload }) => payload.adId)).toEqual([id])
})

test('an ad stands above the third card of a list', async ({ page }) => {
  await showOnly(page, 'search')
  await page.goto('/en/community/search')
  const third = page.getByRole('article').nth(2).getByRole('button').first()
  await expect(third).toHaveAccessibleName(namesOf('search')[0]!)
})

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
  expect(await playing(page)).toBeUndefined()
  expect(views()).toBe(0)
  await skip.click()
  await expect.poll(() => playing(page)).toBeTruthy()
  await expect.poll(views).toBe(1)
})

test('the ads before clips and after every fifth one close by themselves', async ({ page }) => {
  await showOnly(page, 'movie_ad', 'playmoviead')
  await page.goto('/en/short-video')
  const shown = page.getByRole('dialog', { name: '广告' })
  await expect(shown.getByRole('button', { name: '跳过' })).toHaveText(/[1-5]s$/)
  await expect(shown).toBeHidden()

  for (let clip = 1; clip <= 5; clip++) {
    await expect(shown).toBeHidden()
    await expect.poll(() => playing(page)).toBeTruthy()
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
  await expect(ad(page, 'image_viewer_banner')).toBeVisible()
  await expect(prompt).toBeHidden()
})

test.describe('on the first visit', () => {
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
    expect(backend.reported('adView').map(({ payload }) => payload.adId)).toEqual(
      idsOf('loading_page'),
    )
    await skip.click()
    await expect(app).toBeVisible()
    await page.keyboard.press('Escape')
    await expect(app).toBeHidden()
    await expect(popup).toBeVisible()
    await page.keyboard.press('Escape')
    await expect(popup).toBeHidden()
  })
})
