/*
 * Walks through the list of dramas and the editor behind it, by finger and by mouse and keys. The
 * list comes in two loads, 20 cards and then 7 more, and the tests use these counts to tell
 * whether it has grown, been kept or started anew. In the editor a segment is added, removed,
 * resized and moved before the drama is saved or published. Locators look the page up afresh on
 * each use, so the same one can stand for another card or segment after a change.
 */
import type { Page } from '@playwright/test'
import { drag } from './finger'
import { expect, test } from './test'

const LIST = '/en/creation/ai-short-drama'

const cards = (page: Page) => page.getByRole('article')
const tiles = (page: Page) => page.getByRole('button', { name: /^segment-/ })

test.describe('with a finger', () => {
  test.use({ hasTouch: true, isMobile: true })

  test('the list pages, is pulled to load anew, and loses what is deleted', async ({
    page,
    backend,
    signIn,
  }) => {
    await signIn()
    await page.goto(LIST)
    await expect(cards(page)).toHaveCount(20)
    await cards(page).last().scrollIntoViewIfNeeded()
    await expect(page.getByText('No more content')).toBeVisible()
    await expect(cards(page)).toHaveCount(27)

    // Pulling works from the top of the list, so the scroll to its end is undone first.
    await cards(page).first().scrollIntoViewIfNeeded()
    const pull = () => drag(page, { x: 195, y: 300 }, { x: 195, y: 500 })
    // Only the first pull meets the failure. It must leave the 27 cards as they are; the second
    // one loads anew and is back at the first 20.
    backend.fail('GET /short-videos/dramas', 503, 'The cutting room is closed', { times: 1 })
    await pull()
    await expect(page.getByText('The cutting room is closed')).toBeVisible()
    await expect(cards(page)).toHaveCount(27)
    await pull()
    await expect(cards(page)).toHaveCount(20)

    const first = cards(page).first()
    await expect(first).toContainText('The lighthouse that answers')
    await first.getByRole('button', { name: 'more' }).tap()
    await page.getByRole('menuitem', { name: 'Delete' }).tap()
    await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).tap()
    await expect(page.getByText('Deleted successfully')).toBeVisible()
    // The locator means whatever card is first now, so another title shows that the deleted one
    // has gone and the next has moved up.
    await expect(first).toContainText('Untitled')
    expect(backend.received('DELETE /short-videos/dramas/:id')).toHaveLength(1)
  })

  test('a drama is put together, saved and left', async ({ page, signIn }) => {
    /** For what lies where the last tap was: nobody means two of them there at once. */
    const tapBelow = async (name: string) => {
      await page.waitForTimeout(300)
      await page.getByRole('button', { name }).tap()
    }
    await signIn()
    await page.goto(LIST)
    await cards(page).first().getByRole('button').first().tap()
    await expect(page).toHaveURL(/\/create\?id=d101$/)
    await expect(tiles(page)).toHaveCount(3)
    await expect(page.getByText('0:00 / 0:06')).toBeVisible()

    await page.getByRole('button', { name: 'New Segment' }).tap()
    const settings = page.getByRole('dialog', { name: 'AI Short Creator' })
    const story = settings.getByRole('textbox', { name: 'Story' })
    // The line break and the two spaces are there to be compared after the pickers have come and
    // gone.
    await story.fill('She runs.\n  It rains.')
    // Chooses the first match in a picker and confirms it. The wait for it to close keeps the next
    // tap from landing on a picker that is still on its way out.
    const pick = async (prompt: string, title: string, choice: string) => {
      await settings.getByText(prompt).tap()
      const picker = page.getByRole('dialog', { name: title, exact: true })
      await picker.getByRole('button', { name: choice }).first().tap()
      await picker.getByRole('button', { name: 'Confirm' }).tap()
      await expect(picker).toBeHidden()
    }
    await pick('Tap to add character', 'Add Character', '阳光男生')
    await pick('Add voice', 'Voice', '温柔女声')
    await pick('Tap to add scene', 'Add Scene', '豪宅-花园')
    await expect(settings.getByText('Change scene')).toBeVisible()
    await expect(settings.getByText('温柔女声')).toBeVisible()
    // The three pickers opened over the settings must not have cost the text that was typed
    // before.
    await expect(story).toHaveValue('She runs.\n  It rains.')
    await tapBelow('Start Creating')
    await expect(tiles(page)).toHaveCount(4)
    // The new segment is chosen by itself, which the deletion below relies on.
    await expect(tiles(page).last()).toHaveAttribute('aria-pressed', 'true')

    // Composing is refused as long as a segment is being generated. Deleting the new one leaves
    // the three finished ones, and the second attempt goes through.
    await tapBelow('Compose')
    await expect(page.getByText('Some segments are still generating')).toBeVisible()
    await page.getByRole('button', { name: 'Delete' }).tap()
    await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).tap()
    await expect(tiles(page)).toHaveCount(3)
    await tapBelow('Compose')
    await tapBelow('Save Save to drafts')
    const name = page.getByRole('textbox', { name: 'Project Name' })
    // The name is filled in already, so the draft can be saved without typing.
    await expect(name).toHaveValue('霓虹渔业')
    await tapBelow('Confirm & Save to Drafts')
    await expect(name).toBeHidden()

    // The question comes even after saving. Staying closes it and changes nothing, so the way back
    // has to be asked for a second time.
    const leave = page.getByRole('dialog', { name: 'Leave Page' })
    await page.getByRole('button', { name: 'Back', exact: true }).tap()
    await leave.getByRole('button', { name: 'Stay' }).tap()
    await expect(leave).toBeHidden()
    await page.getByRole('button', { name: 'Back', exact: true }).tap()
    await leave.getByRole('button', { name: 'Leave' }).tap()
    await expect(page).toHaveURL(LIST)
  })

  test('the way back from a drama deep in the list ends beside it', async ({ page, signIn }) => {
    await signIn()
    await page.goto(LIST)
    // Index 19 is the last card of the first load, and reaching it brings the others. Index 24 is
    // therefore a card that is there only after the second load.
    await cards(page).nth(19).scrollIntoViewIfNeeded()
    await expect(cards(page)).toHaveCount(27)
    await cards(page).nth(24).getByRole('button').first().tap()
    await expect(page).toHaveURL(/\/create\?id=/)
    await page.goBack()
    // Passes only if the list comes back with both loads and at its old height, not just with its
    // first 20 cards.
    await expect(cards(page).nth(24)).toBeInViewport()
  })
})

test.describe('with mouse and keys', () => {
  test.use({ viewport: { width: 1280, height: 800 } })

  test('segments are changed, moved, watched and published', async ({ page, signIn }) => {
    await signIn()
    await page.goto(`${LIST}/create`)
    await page.getByRole('button', { name: 'Edit' }).click()
    const settings = page.getByRole('dialog', { name: 'AI Short Creator' })
    await settings.getByRole('slider').focus()
    // Six presses, for 6 up to 11, after which the segment has to show 10s.
    for (let second = 6; second < 12; second += 1) await page.keyboard.press('ArrowRight')
    await settings.getByRole('button', { name: 'Save Changes' }).click()
    await expect(tiles(page).first()).toContainText('10s')

    // Both places are measured before the press, while nothing has been lifted or moved aside yet.
    const [from, to] = await Promise.all(
      [0, 2].map((place) => tiles(page).nth(place).boundingBox()),
    )
    await page.mouse.move(from!.x + 40, from!.y + 80)
    await page.mouse.down()
    // The mouse rests before it moves, because the segment is picked up by holding. A drag that
    // started at once would not be one.
    await page.waitForTimeout(450)
    await page.mouse.move(to!.x + 40, to!.y + 80, { steps: 8 })
    await page.mouse.up()
    // The length of 10s marks the segment that was moved: it was on the first tile and is on the
    // last one now.
    await expect(tiles(page).last()).toContainText('10s')
    await expect(tiles(page).last()).toHaveAttribute('aria-pressed', 'true')

    // Second 5 of a segment of 10 is half of it. The video is compared by its share, not by
    // seconds, so its file may be longer or shorter than the segment.
    await page.getByRole('slider', { name: 'progress' }).fill('5')
    const clip = page.locator('main video')
    const share = () =>
      clip.evaluate(({ currentTime, duration }: HTMLVideoElement) => currentTime / duration)
    await expect.poll(share).toBeCloseTo(0.5)
    await page.getByRole('button', { name: 'Play' }).click()
    // Any time from 0:06 to 0:10 will do, since the clip plays on while the test is looking.
    await expect(page.getByText(/^0:(0[6-9]|10) \/ 0:10/)).toBeVisible()
    const fillsScreen = () => page.evaluate(() => document.fullscreenElement !== null)
    await page.getByRole('button', { name: 'Fullscreen' }).click()
    // The browser enters and leaves fullscreen some time after the click, hence the polling both
    // ways.
    await expect.poll(fillsScreen).toBe(true)
    await page.getByRole('button', { name: 'Fullscreen' }).click()
    await expect.poll(fillsScreen).toBe(false)
    await page.getByRole('button', { name: 'Compose' }).click()
    await page.getByRole('button', { name: /^Publish & Save/ }).click()
    // Escape has to close the dialog without publishing, so the same choice can be made again and
    // confirmed with Enter.
    await page.keyboard.press('Escape')
    await expect(page.getByRole('dialog', { name: 'Save Project' })).toBeHidden()
    await page.getByRole('button', { name: /^Publish & Save/ }).click()
    await page.getByRole('textbox', { name: 'Project Name' }).press('Enter')
    await expect(page).toHaveURL('/en/publish?type=video')
  })
})
