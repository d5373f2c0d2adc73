import { expect, test } from './test'

test('a newcomer verifies an e-mail address by keyboard and gets the coins', async ({
  page,
  backend,
}) => {
  await page.goto('/en/auth/register?next=%2Fen%2Fcreation')
  await page.getByLabel('Username', { exact: true }).fill('new_heron')
  await page.getByLabel('Set password', { exact: true }).fill('secret123')
  await page.getByRole('button', { name: 'Sign up', exact: true }).click()

  await expect(page).toHaveURL('/en/creation')
  const dialog = page.getByRole('dialog', { name: '验证邮箱' })
  // It comes after the home, the profile and its own code: a busy machine takes its time.
  await expect(dialog).toBeFocused({ timeout: 30_000 })
  const coins = () =>
    page.evaluate(() => {
      const { state } = JSON.parse(localStorage.getItem('user-storage')!) as {
        state: { creditsBalance: string }
      }
      return Number(state.creditsBalance)
    })
  await expect.poll(coins).toBeGreaterThan(0)
  const before = await coins()

  const pressTabs = async (count: number) => {
    for (let i = 0; i < count; i++) await page.keyboard.press('Tab')
  }
  await pressTabs(2)
  await page.keyboard.type('heron@example.com')
  await pressTabs(2)
  await page.keyboard.press('Enter')
  await expect(page.getByText('Verification code sent')).toBeVisible()

  await expect(page.getByLabel('请输入验证码')).toBeFocused()
  await page.keyboard.type('000000')
  await pressTabs(3)
  await page.keyboard.press('Enter')
  await expect(page.getByText('Invalid or expired code')).toBeVisible()
  await expect(page.getByRole('button', { name: '完成验证' })).toBeFocused()
  await page.getByLabel('请输入验证码').fill('123456')
  await pressTabs(3)
  await page.keyboard.press('Enter')

  await expect(page.getByText('恭喜你，绑定成功')).toBeVisible()
  await pressTabs(2)
  await page.keyboard.press('Enter')
  await expect(page.getByRole('dialog')).toBeHidden()
  const [award] = backend.received('GET /settings/public/verification_award')
  expect(award).toBeDefined()
  await expect.poll(coins).toBeGreaterThan(before)
})
