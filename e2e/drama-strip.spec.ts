/*
 * Moves segments of the drama editor's strip by touch, mouse and keyboard. A tile's name tells its
 * present place, while its data-segment-id stays with the segment, so the tests find tiles by name
 * and read the order from the ids. A press that rests lifts a segment, whereas a touch that moves
 * at once scrolls the row. The tests therefore wait for the lifted copy before they carry it
 * anywhere.
 */
import type { Page } from '@playwright/test'
import { finger } from './finger'
import { expect, test } from './test'

const EDITOR = '/en/creation/ai-short-drama/create'

const tile = (page: Page, place: number) =>
  page.getByRole('button', { name: `segment-${place}`, exact: true })
/** The segments from first to last, by their numbers at the start. */
const order = (page: Page) =>
  page
    .locator('[data-segment-id]')
    .evaluateAll((tiles) => tiles.map((each) => each.getAttribute('data-segment-id')?.slice(-1)))
/**
 * The copy that follows the pointer hangs directly under the body, outside the row.
 */
const lifted = (page: Page) => page.locator('body > [aria-hidden]:not([role])')

async function middleOf(page: Page, place: number) {
  const box = (await tile(page, place).boundingBox())!
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 }
}

test.describe('with a thumb', () => {
  test.use({ hasTouch: true, isMobile: true })

  test('a segment is held, lifted, carried and dropped; a swipe scrolls', async ({ page }) => {
    await page.goto(EDITOR)
    const [first, third] = [await middleOf(page, 1), await middleOf(page, 3)]
    const thumb = await finger(page)
    await thumb.down(first)
    await expect(lifted(page)).toBeVisible()
    // Held 40 px above the row: the copy has to follow the thumb in height too, and the segment
    // still finds its place by x.
    await thumb.move({ x: third.x, y: third.y - 40 })
    const box = (await lifted(page).boundingBox())!
    expect(box.x + box.width / 2).toBeCloseTo(third.x, 0)
    expect(box.y + box.height / 2).toBeCloseTo(third.y - 40, 0)
    // The others make room during the drag, before the thumb is up. The first segment now stands
    // third.
    expect(await order(page)).toEqual(['2', '3', '1'])
    // The row has more to the right, and stays where it is.
    await thumb.move({ x: 389, y: third.y })
    // Place 1 is taken by another segment now, but its middle must not have moved, or the row has
    // scrolled under the drag.
    expect(await middleOf(page, 1)).toEqual(first)
    await thumb.up()
    await expect(lifted(page)).toHaveCount(0)
    // Dropping a segment also chooses it, under the name of its new place.
    await expect(tile(page, 3)).toHaveAttribute('aria-pressed', 'true')

    // No wait for a lift here: the thumb moves on at once, so the browser scrolls and the order
    // stays.
    await thumb.down(third)
    await thumb.move({ x: third.x - 150, y: third.y })
    await thumb.up()
    await expect.poll(async () => (await middleOf(page, 1)).x).toBeLessThan(first.x - 10)
    expect(await order(page)).toEqual(['2', '3', '1'])
    await tile(page, 2).tap()
    await expect(tile(page, 2)).toHaveAttribute('aria-pressed', 'true')
  })

  test('a turned phone goes on, a call ends the drag where it was', async ({ page }) => {
    await page.goto(EDITOR)
    const thumb = await finger(page)
    await thumb.down(await middleOf(page, 3))
    await expect(lifted(page)).toBeVisible()
    await page.setViewportSize({ width: 844, height: 390 })
    // The new window has moved the tiles, so the target is brought into view and measured again
    // while the thumb is still down.
    await tile(page, 2).scrollIntoViewIfNeeded()
    await thumb.move(await middleOf(page, 2))
    expect(await order(page)).toEqual(['1', '3', '2'])
    await thumb.cancel()
    await expect(lifted(page)).toHaveCount(0)
    // The cancelled touch keeps the order reached so far, but does not choose the carried segment:
    // place 1 stays pressed, not place 2.
    expect(await order(page)).toEqual(['1', '3', '2'])
    await expect(tile(page, 1)).toHaveAttribute('aria-pressed', 'true')
  })
})

test.describe('at a desk', () => {
  test.use({ viewport: { width: 1280, height: 800 } })

  test('the mouse holds and drags, the keyboard moves and chooses', async ({ page }) => {
    await page.goto(EDITOR)
    const [first, second] = [await middleOf(page, 1), await middleOf(page, 2)]
    await page.mouse.move(first.x, first.y)
    await page.mouse.down()
    await expect(lifted(page)).toBeVisible()
    await page.mouse.move(second.x, second.y, { steps: 5 })
    await page.mouse.up()
    await expect(lifted(page)).toHaveCount(0)
    expect(await order(page)).toEqual(['2', '1', '3'])
    await expect(tile(page, 2)).toHaveAttribute('aria-pressed', 'true')

    await tile(page, 1).focus()
    await page.keyboard.press('Shift+ArrowRight')
    await page.keyboard.press('Shift+ArrowRight')
    // From 2, 1, 3 the focused segment 2 moves one place with each press: first 1, 2, 3, then 1,
    // 3, 2. The focus goes with it to place 3.
    expect(await order(page)).toEqual(['1', '3', '2'])
    await expect(tile(page, 3)).toBeFocused()
    await page.keyboard.press('Enter')
    await expect(tile(page, 3)).toHaveAttribute('aria-pressed', 'true')
  })
})
