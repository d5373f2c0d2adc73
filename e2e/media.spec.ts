/*
 * Tests how clips and pictures behave in a demo build made for this purpose: starting with or
 * without sound, letting go of media that have left the screen, and holding few videos in a long
 * list. The backend fixture is replaced by one that builds the demo and serves it, and the demo's
 * screens are chosen by the part of the address after the hash. Some checks keep hold of elements
 * the page has already removed, since a locator would find only their successors.
 */
import type { Page } from '@playwright/test'
import { startBackend } from '../backend/server'
import { buildDemo } from './demo/buildDemo'
import { layoutShift } from './layoutShift'
import { expect, test as base } from './test'

/**
 * The worker scope means one build and one backend for all tests that run in the same worker. What
 * follows provide runs only when that worker ends, so these tests share the backend's state.
 */
const test = base.extend({
  backend: [
    // eslint-disable-next-line no-empty-pattern -- the form Playwright asks for
    async ({}, provide) => {
      const distDir = await buildDemo()
      const backend = await startBackend({ distDir, testControls: true })
      await provide(backend)
      await backend.close()
    },
    { scope: 'worker' },
  ],
})

/** Tells from inside the page how the clip does: asking from here would count as a gesture. */
const watchClip = (page: Page) =>
  page.addInitScript(() =>
    setInterval(() => {
      const video = document.querySelector('video')
      // A clip counts as playing only from its first second on, so one that starts and is stopped
      // straight away is not reported.
      if (!video || video.paused || video.currentTime < 1) return
      console.info(video.muted ? 'plays without sound' : 'plays with sound')
    }, 50),
  )
/**
 * The page repeats its message every 50 ms while the clip plays, so a wait that begins a little
 * late still finds one.
 */
const says = (page: Page, text: string) =>
  page.waitForEvent('console', { predicate: (message) => message.text() === text })

// Safari reports a gesture and still stops a clip that was not started by one.
for (const gestures of ['reported', 'not reported', 'not enough']) {
  test(`a clip opened by its address plays on, and has its sound from the first tap (gestures ${gestures})`, async ({
    page,
  }) => {
    await watchClip(page)
    if (gestures !== 'reported') {
      // Three browsers are imitated: one left as it is, one where userActivation is undefined, and
      // one that claims a gesture from the start although there was none. In the last, the page
      // cannot rely on the claim and has to notice that the clip does not play.
      await page.addInitScript(
        (value) => Object.defineProperty(navigator, 'userActivation', { value }),
        gestures === 'not enough' ? { hasBeenActive: true } : undefined,
      )
    }
    const playsOn = says(page, 'plays without sound')
    await page.goto('/#/en/sound')
    await playsOn
    const hasSound = says(page, 'plays with sound')
    await page.mouse.click(200, 700)
    await hasSound
  })
}

test('a clip that stays beside a switched tab plays again', async ({ page }) => {
  await page.goto('/#/en/tabs')
  const clip = page.locator('video')
  await expect(clip).toHaveJSProperty('paused', false)
  // A handle stays with this very element, while the locator finds whichever clip is there now.
  // That is how the old one can be examined after the switch.
  const before = await clip.elementHandle()
  await page.getByRole('button', { name: 'Other tab' }).click()
  await expect(clip).toHaveJSProperty('paused', false)
  expect(
    await before!.evaluate((video: HTMLVideoElement) => [
      video.isConnected,
      video.getAttribute('src'),
    ]),
  ).toEqual([false, ''])
})

test('leaving a section frees its media and spares the next screen; coming back shows all', async ({
  page,
}) => {
  await page.goto('/#/en/cards')
  const cards = page.getByRole('article')
  await expect(cards.first()).toBeVisible()
  await expect(page.locator('video[src*="/media/"]').first()).toBeAttached()
  // Holds on to the elements themselves, as they can no longer be found through the document once
  // the section is left.
  const left = await page.evaluateHandle(() => [...document.querySelectorAll('video, img')])

  await page.getByRole('link', { name: 'Tabs' }).click()
  const picture = page.getByAltText('A picture')
  await expect(picture).toBeVisible()
  // A width of 0 means that the picture has not loaded, so this waits until it has: clearing the
  // old section must not touch the new screen's media.
  await expect(picture).not.toHaveJSProperty('naturalWidth', 0)
  expect(
    await left.evaluate((all) => all.filter((media) => media.getAttribute('src')).length),
  ).toBe(0)

  await page.goBack()
  await expect(cards.first().locator('img').first()).not.toHaveJSProperty('naturalWidth', 0)
  await expect(page.locator('video[src*="/media/"]').first()).toBeAttached()
})

test('a list shows what it cannot show, holds only the videos near the screen, and nothing jumps', async ({
  page,
}) => {
  // Some pictures come later than anybody waits for their size.
  await page.route(/pictures\/\d*[37]\.webp/, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 3000))
    // The request may be gone after three seconds, when its card or the whole page has been left;
    // that must not fail the test.
    await route.continue().catch(() => {})
  })
  await page.goto('/#/en/cards')
  await expect(page.getByRole('article').first()).toBeVisible()
  // The wheel scrolls whatever lies under the pointer, so the pointer has to be over the list
  // first.
  await page.mouse.move(200, 400)
  const card = (title: string) => page.getByRole('article').filter({ hasText: title })
  const expected = {
    'Still being processed': 'Under review...',
    'No media': 'No cover',
    Gone: 'Unable to load media content',
    Sound: 'No cover',
  }
  for (const [title, text] of Object.entries(expected)) {
    // Cards far from the screen are not in the document, and count does not wait, so the list is
    // scrolled step by step until the card exists. Only the test's timeout ends the search for a
    // card that never comes.
    while (!(await card(title).count())) {
      // Slowly enough for pictures that come late: cards far from the screen can't be found.
      await page.mouse.wheel(0, 400)
      await page.waitForTimeout(500)
    }
    await card(title).first().scrollIntoViewIfNeeded()
    await expect(card(title).first()).toContainText(text)
    // Checked at every stop on the way down, since videos that were never let go would add up as
    // the list is scrolled.
    expect(await page.locator('video[src*="/media/"]').count()).toBeLessThan(10)
  }
  // Read last, so that the sum covers the whole journey, including the pictures that came late.
  expect(await layoutShift(page)).toBeLessThan(0.01)
})
