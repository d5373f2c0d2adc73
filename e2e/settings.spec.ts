import { expect, test } from './test'

test('an invitation leads a friend to an account, and its own goes with the password', async ({
  page,
  context,
  backend,
  signIn,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await signIn()
  await page.goto('/en/personal/share')
  await page.getByRole('button', { name: '复制' }).last().click()
  await expect(page.getByText('复制成功')).toBeVisible()
  const link = await page.evaluate(() => navigator.clipboard.readText())

  await page.goto('/en/personal/settings')
  await page.getByRole('button', { name: 'Log out' }).click()
  await expect(page).toHaveURL(/\/en\/personal\b/)
  expect(backend.received('POST /auth/logout')).toHaveLength(1)

  await page.goto(link)
  await page.getByLabel('Username', { exact: true }).fill('river_otter')
  await page.getByLabel('Set password', { exact: true }).fill('secret123')
  await page.getByRole('button', { name: 'Sign up', exact: true }).click()
  await expect(page.getByLabel('Set password')).toBeHidden()
  const inviteCode = new URL(link).searchParams.get('inviteCode')
  expect(backend.received('POST /auth/register')[0]!.body).toMatchObject({ inviteCode })

  await page.goto('/en/personal')
  await expect(page.getByText('No works yet')).toBeInViewport({ ratio: 1 })

  await page.goto('/en/personal/settings')
  await page.getByRole('button', { name: 'Delete account' }).click()
  const dialog = page.getByRole('dialog')
  await dialog.getByLabel('Account password').fill('secret12')
  await page.keyboard.press('Enter')
  await expect(page.getByText('The password is wrong')).toBeVisible()
  await dialog.getByLabel('Account password').fill('secret123')
  await page.keyboard.press('Enter')
  await expect(page.getByText('Account deleted')).toBeVisible()
  await page.goto('/en/personal/settings')
  await expect(page.getByRole('button', { name: 'Profile', exact: true })).toBeVisible()
  await expect(page.getByRole('button', { name: 'Log out' })).toBeHidden()
})

test('a complaint with a picture arrives with where it was written, without tokens', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/creation?token=secret')
  await page.goto('/en/personal/settings')
  await page.getByRole('button', { name: 'Feedback & Complaints' }).click()
  await page.getByLabel(/问题描述/).fill('It came out upside down')
  await page.getByRole('button', { name: '投诉' }).click()
  const choosing = page.waitForEvent('filechooser')
  await page
    .getByRole('button', { name: /上传图片/ })
    .first()
    .click()
  await (await choosing).setFiles('public/images/c2c-share/reward-gift.png')
  await expect(page.getByAltText('attachment-0')).toBeVisible()
  await page.getByRole('button', { name: '提交', exact: true }).click()

  await page.getByRole('button', { name: /It came out upside down/ }).click()
  await expect(page.getByRole('dialog').getByAltText('attachment-0')).toBeVisible()
  const [report] = backend.received('POST /feedback')
  expect(report!.body).toMatchObject({
    feedbackType: 'complaint',
    clientInfo: { device: 'mobile_web', platform: 'web', browser: { engine: 'Blink' } },
  })
  const text = JSON.stringify(report!.body)
  expect(text).toContain('/personal/settings/feedback?from=settings')
  expect(text).not.toContain('secret')
})
