import type { Locator, Page } from '@playwright/test'
import { expect, test } from './test'

const LIST = '/en/creation/ai-short-drama'

type Point = [x: number, y: number]

async function middleOf(place: Locator): Promise<Point> {
  const { x, y, width, height } = (await place.boundingBox())!
  return [x + width / 2, y + height / 2]
}

/** A finger that rests where it lands, then moves on and leaves. */
async function drag(page: Page, [x, y]: Point, [toX, toY]: Point, restMs = 0) {
  const devtools = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: object[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints } as never)
  await touch('touchStart', { x, y })
  await page.waitForTimeout(restMs)
  for (const part of [0.2, 0.4, 0.6, 0.8, 1]) {
    await touch('touchMove', { x: x + (toX - x) * part, y: y + (toY - y) * part })
  }
  await touch('touchEnd')
}

const cards = (page: Page) => page.getByRole('article')
const tiles = (page: Page) => page.getByRole('button', { name: /^segment-/ })
const durations = (page: Page) => tiles(page).locator('text=/^\\d+s$/').allInnerTexts()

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

    await cards(page).first().scrollIntoViewIfNeeded()
    backend.fail('GET /short-videos/dramas', 503, 'The cutting room is closed', { times: 1 })
    await drag(page, [195, 300], [195, 500])
    await expect(page.getByText('The cutting room is closed')).toBeVisible()
    await expect(cards(page)).toHaveCount(27)
    await drag(page, [195, 300], [195, 500])
    await expect(cards(page)).toHaveCount(20)

    const first = cards(page).first()
    await expect(first).toContainText('The lighthouse that answers')
    await first.getByRole('button', { name: 'more' }).tap()
    await page.getByRole('menuitem', { name: 'Delete' }).tap()
    await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).tap()
    await expect(page.getByText('Deleted successfully')).toBeVisible()
    await expect(first).toContainText('Untitled')
    expect(backend.received('DELETE /short-videos/dramas/:id')).toHaveLength(1)
  })
})
