import { expect, test } from './test'

const tool = '/en/creation/tools/ai-tool?id=1900000000000000001'

test('one press of Escape closes one thing, the kit’s own lists first', async ({ page }) => {
  await page.goto(tool)
  await page.getByRole('button', { name: /^Generate/ }).click()
  const drawer = page.getByRole('dialog', { name: 'Sign in to explore more' })
  await expect(drawer).toBeVisible()
  await page.getByRole('button', { name: 'Style' }).click()
  const list = page.locator('.ant-select-dropdown')
  await expect(list).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(list).toBeHidden()
  await expect(drawer).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(drawer).toBeHidden()
})
