/*
 * Follows the making of one picture from photo and style to the finished entry in the task list,
 * and checks that the styles can be seen and reached on a low screen. The backend has a clock of
 * its own, which the test moves on instead of waiting for the work to be done.
 */
import { expect, test } from './test'

test('one photo and one style become a picture in the task list', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/creation/tools/one-stop')
  const generate = page.getByRole('button', { name: /^Generate/ })
  await expect(generate).toBeDisabled()

  await page.getByText('Click to upload or take a photo here').click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Browse files' }).click()
  await (await chooser).setFiles('backend/media/faces/01.webp')
  // A square picture is not what videos are made of.
  await page.getByRole('button', { name: 'Continue anyway' }).click()
  await expect(page.getByRole('button', { name: 'Preparing asset...' })).toBeVisible()
  // This moves the backend's time but not the page's, which still needs real seconds to notice;
  // hence the longer limit on the next click.
  backend.advance(9000)
  await page.getByRole('button', { name: 'Confirm selection' }).click({ timeout: 12_000 })

  await page.getByRole('button', { name: 'Film portrait' }).click()
  await expect(generate).toBeEnabled()

  backend.fail('POST /ai-generations', 500, 'The studio is closed for a moment', { times: 1 })
  await generate.click()
  await expect(page.getByText('The studio is closed for a moment')).toBeVisible()
  await generate.dblclick()
  await expect(page).toHaveURL(/\/en\/creation\/tasks/)
  await expect(page.getByRole('article', { name: 'Film portrait' })).toBeVisible()
  // One request was refused and one accepted, so the double click sent a single order.
  expect(backend.received('POST /ai-generations')).toHaveLength(2)

  backend.advance(9000)
  await page.getByRole('tab', { name: /Records/ }).click()
  const done = page.getByRole('article', { name: 'Film portrait' })
  await done.getByRole('button', { name: 'View' }).click({ timeout: 12_000 })
  await expect(page.getByRole('img', { name: 'preview media' })).toBeVisible()
})

test('on a laptop the styles are in view with the photo', async ({ page }) => {
  await page.setViewportSize({ width: 1366, height: 768 })
  await page.goto('/en/creation/tools/one-stop')
  const style = page.getByRole('button', { name: 'Film portrait' })
  await expect(style).toBeInViewport({ ratio: 0.9 })
  // The bar at the bottom does not cover it.
  await style.click({ position: { x: 20, y: 110 } })
  await expect(style).toHaveAttribute('aria-pressed', 'true')
})
