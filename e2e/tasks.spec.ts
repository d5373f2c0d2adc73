/*
 * Follows generation jobs through the task pages: retrying, previewing, downloading, deleting, and
 * finding the list again where it was left. Each test signs in before it opens the task list. The
 * last one measures how far a card lies from the top of the viewport and compares that after
 * changes of tab, turns of the phone and a trip to the publish page.
 */
import { expect, test } from './test'

test('a failed job is started again, followed to its end, looked at and saved', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/creation/tasks')
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(page.getByText('Please wait')).toBeVisible()

  // The page has to learn by itself that the job is done, hence the longer wait of 12 seconds
  // below.
  backend.advance(9000)
  await expect(page.getByText('No data')).toBeVisible({ timeout: 12_000 })
  await page.getByRole('tab', { name: /Records/ }).click()
  const newest = page.getByRole('article').first()
  await newest.getByRole('button', { name: 'View' }).click()
  const preview = page.getByRole('dialog', { name: 'preview media' })
  await expect(preview.locator('img, video').first()).toBeVisible()
  // The wait is set up before the click and awaited after it; begun later, it could miss the
  // event.
  const download = page.waitForEvent('download')
  await preview.getByRole('button', { name: 'Download' }).click()
  expect((await download).suggestedFilename()).toMatch(/^review-media\.(jpg|mp4)$/)

  await page.keyboard.press('Escape')
  await expect(preview).toBeHidden()
  await expect(newest.getByRole('button', { name: 'View' })).toBeFocused()
})

test('a job can be deleted, and its preview link says what is left', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/creation/tasks?tab=records')
  const first = page.getByRole('article').first()
  // The first four characters are the label: 'ID: 57' gives '57', which is what the preview
  // address takes.
  const id = (await first.getByText(/^ID: /).textContent())!.slice(4)
  await first.getByRole('button', { name: 'more' }).click()
  await page.getByRole('menuitem', { name: 'Delete' }).click()
  await page.getByRole('button', { name: 'Confirm' }).click()
  await expect(page.getByText(`ID: ${id}`)).toBeHidden()

  await page.goto(`/en/creation/tasks/preview?id=${id}`)
  await expect(page.getByText('No media to preview')).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  await expect(page).toHaveURL(/\/en\/creation\/tasks/)
})

test('the menu of a job stays on a small phone, however long the words beside it', async ({
  page,
  signIn,
}) => {
  await page.setViewportSize({ width: 360, height: 740 })
  await signIn()
  await page.goto('/pt-pt/creation/tasks?tab=records')
  await page.getByRole('button', { name: 'more' }).first().click()
  await expect(page.getByRole('menuitem')).toBeInViewport({ ratio: 1 })
})

test('the records are where they were after a look elsewhere, and after a turn of the phone', async ({
  page,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/creation/tasks?tab=records')
  const cards = page.getByRole('article')
  await expect(cards.first()).toBeVisible()
  await cards.last().scrollIntoViewIfNeeded()
  // The end of the list shows that the records are loaded. The 22nd card is then followed by its
  // ID text, not by its position.
  await expect(page.getByText('No more content')).toBeAttached()
  const id = await cards.nth(21).getByText(/^ID: /).innerText()
  const card = cards.filter({ hasText: id })
  await card.evaluate((element) => element.scrollIntoView())
  const place = async () => Math.round((await card.boundingBox())?.y ?? 0)
  const before = await place()

  await page.getByRole('tab', { name: /Processing/ }).click()
  await expect(card).toBeHidden()
  await page.getByRole('tab', { name: /Records/ }).click()
  // Not polled: the place has to be right as soon as the tab is back.
  expect(await place()).toBe(before)

  await page.setViewportSize({ width: 844, height: 390 })
  await expect(card).toBeInViewport({ ratio: 0.5 })
  // The tab is left in landscape and reopened in portrait, so an offset kept from the wide layout
  // would put the card elsewhere.
  await page.getByRole('tab', { name: /Processing/ }).click()
  await page.setViewportSize({ width: 390, height: 844 })
  await page.getByRole('tab', { name: /Records/ }).click()
  await expect.poll(place).toBe(before)

  // The click may have to scroll the button clear of what floats over the page.
  await card.getByRole('button', { name: 'View' }).click()
  // Measured again, because `before` no longer holds if the click has scrolled the page.
  const left = await place()
  await page.getByRole('dialog').getByRole('button', { name: 'Publish' }).click()
  await expect(page).toHaveURL(/publish/)
  await page.goBack()
  await expect.poll(place).toBe(left)
})
