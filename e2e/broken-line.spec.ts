import type { Page } from '@playwright/test'
import { expect, test } from './test'

test.use({
  hasTouch: true,
  isMobile: true,
  expectedErrors: [/WebSocket.*ERR_INTERNET_DISCONNECTED/],
})

/** The service takes the next order, but the line breaks before its answer is there. */
const loseAnswer = (page: Page, staysBroken: boolean) =>
  page.route(
    /\/ai-generations$/,
    async (route) => {
      await route.fetch()
      await page.context().setOffline(staysBroken)
      await route.abort('connectionreset')
    },
    { times: 1 },
  )

test('a generation is ordered, lost from view, found and made again, and paid as often as it was made', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
  const generate = button(/^Generate/)
  const orders = () => backend.received('POST /ai-generations').map(({ body }) => body as object)
  const job = page.getByRole('article', { name: 'A lighthouse' })

  await test.step('fill in the form', async () => {
    await page.goto('/en/creation/tools/ai-tool?id=1900000000000000002')
    await page.getByText('Click to upload or take a photo here').tap()
    await button('Asset image 2').tap()
    await button('Confirm selection').tap()
    await page.getByLabel('Prompt').fill('A lighthouse')
    await button('Custom').tap()
    await button('Unlock aspect ratio').tap()
    await page.getByRole('textbox', { name: 'W' }).fill('512')
  })

  await test.step('order it on a line that breaks', async () => {
    await loseAnswer(page, true)
    await generate.tap()
    const failed = page.getByText('Failed to fetch')
    await expect(failed).toBeVisible()
    await expect(failed).toBeHidden()
    await generate.tap()
    await expect(failed).toBeVisible()
    await page.context().setOffline(false)
    await generate.tap()
    await expect(job).toHaveCount(1)
  })

  await test.step('find it on the works wall, and make the same', async () => {
    backend.advance(9000)
    await page.getByRole('tab', { name: /^Records/ }).tap()
    await expect(job).toBeVisible()
    await page.goto('/en/works-wall?type=image&sort=latest')
    await button('Same').first().tap()
    await expect(page.getByLabel('Prompt')).toHaveValue('A lighthouse')
    // The photo has come, and its own size with it.
    await expect(button('Original size')).toBeEnabled()
    await loseAnswer(page, false)
    await generate.tap()
    await expect(job).toHaveCount(1)
  })

  const [first, second, ...others] = orders()
  expect(second).toEqual({ ...first, templateID: expect.any(String) as unknown })
  expect(first).toMatchObject({ generationParameters: { size: { width: 512, height: 320 } } })
  expect(others).toEqual([])
  await page.goto('/en/credits/history')
  const paid = page.getByRole('listitem').filter({ hasText: 'Repaint a photo' })
  // The third was paid days ago.
  await expect(paid).toHaveCount(3)
})

// These have no "Retry": what was lost comes by itself.
for (const [screen, lost, shown] of [
  ['/short-video', 'homepage/tabs', 'text=Latest'],
  ['/personal', 'user-profiles/me', 'text=1124'],
  ['/personal/share', 'invitations/me/link', 'text=creation?invite'],
  ['/community/topic?topicId=701', 'tags/701', 'text=Views 162.4k'],
  ['/notifications', 'notifications/categories', 'role=tab[name="New posts"]'],
  [
    '/creation/tasks/preview?id=2000000000000000505',
    'ai-generations/*',
    'img[alt="preview media"]',
  ],
] as const) {
  test(`${lost} is there on ${screen} once the line is back`, async ({ page, signIn }) => {
    await signIn()
    let lostCount = 0
    await page.route(`**/api/${lost}`, (route) =>
      ++lostCount < 3 ? route.abort('internetdisconnected') : route.continue(),
    )
    await page.goto(`/en${screen}`)
    await expect(page.locator(shown)).toBeVisible()
    expect(lostCount).toBeGreaterThan(2)
  })
}
