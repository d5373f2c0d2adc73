import { expect, test } from './test'

const tool = (id: string) => `/en/creation/tools/ai-tool?id=19000000000000000${id}`

test('everything that a person fills in reaches the generation', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto(tool('01'))
  await page.getByLabel('Prompt').fill(' A lighthouse ')

  await page.getByRole('combobox', { name: 'Style' }).fill('film')
  await page.keyboard.press('Enter')

  await page.getByRole('button', { name: 'dreamy' }).click()
  await page.getByRole('tab', { name: 'Things' }).click()
  await page.getByRole('button', { name: /^More/ }).click()
  await page.getByRole('button', { name: 'bridge' }).click()
  await page.getByRole('button', { name: '16:9' }).click()
  await page.getByRole('button', { name: 'Advanced settings' }).click()
  await page.getByRole('switch', { name: 'Leave out' }).click()
  await page.getByRole('textbox', { name: 'Seed' }).fill('12')
  await page.getByRole('button', { name: /^Generate/ }).click()

  await expect(page).toHaveURL(/creation\/tasks/)
  const [sent] = backend.received('POST /ai-generations')
  expect(sent?.body).toMatchObject({
    generationParameters: {
      prompt: 'A lighthouse, dreamy, bridge',
      style: 'film',
      ratio: '16:9',
      seed: 12,
    },
  })
})

test('tags keep to two rows, whatever the width', async ({ page }) => {
  await page.goto(tool('01'))
  await page.getByRole('tab', { name: 'Things' }).click()
  const more = page.getByRole('button', { name: /^More/ })
  const first = page.getByRole('button', { name: 'cat', exact: true })
  for (const width of [390, 700, 1280]) {
    await page.setViewportSize({ width, height: 800 })
    await expect(async () => {
      const [last, start] = [await more.boundingBox(), await first.boundingBox()]
      expect(last!.y - start!.y).toBe(35)
    }).toPass({ timeout: 3000 })
  }
})
