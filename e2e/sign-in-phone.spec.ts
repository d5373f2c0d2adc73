import type { Page } from '@playwright/test'
import { callerOf } from '../backend/testClient'
import { expect, test } from './test'

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).first().tap()
const goTo = (page: Page, tab: string) => page.getByRole('link', { name: tab }).tap()
const form = (page: Page) => page.getByRole('dialog', { name: 'Welcome back' })

async function signInByHand(page: Page) {
  await page.getByLabel('Account', { exact: true }).fill('demo')
  await page.getByLabel('Password', { exact: true }).fill('demo1234')
  await press(page, 'Sign in')
}

test('a step back closes the sign-in form, also one whose code is still on the way', async ({
  page,
}) => {
  let letGo = () => {}
  const released = new Promise<void>((resolve) => (letGo = resolve))
  await page.route(/assets\/AuthModal.*\.js/, async (route) => {
    await released
    await route.continue()
  })
  await page.goto('/en/creation')
  await goTo(page, 'Explore')
  await goTo(page, 'Profile')
  await press(page, 'Log in')
  await page.goBack()
  await expect(page).toHaveURL(/\/en\/community/)
  letGo()
  await goTo(page, 'Profile')
  await expect(form(page)).toBeHidden()

  await press(page, 'Log in')
  await expect(form(page)).toBeVisible()
  await page.goBack()
  await expect(form(page)).toBeHidden()
  await expect(page).toHaveURL(/\/en\/community/)
})

test('a sign-in that ends late leaves people where they have gone', async ({ page, backend }) => {
  backend.delay('POST /auth/login', 2000)
  await page.goto('/en/auth/login?next=%2Fen%2Fworks-wall')
  await signInByHand(page)
  await press(page, 'Close')
  await expect(page).toHaveURL(/\/en\/creation/)
  await expect(page.getByText('Login successful')).toBeVisible()
  await expect(page.getByText('Login successful')).toBeHidden()
  await expect(page).toHaveURL(/\/en\/creation/)
})

test('the edges of a field take its taps, not the link beside it', async ({ page }) => {
  await page.goto('/en/auth/login')
  const eye = (await page.getByRole('button', { name: 'Show password' }).boundingBox())!
  await page.touchscreen.tap(eye.x + eye.width / 2, eye.y + eye.height - 2)
  await expect(page.getByRole('button', { name: 'Hide password' })).toBeVisible()
  await expect(page).toHaveURL(/login/)
})

for (const [name, verdict] of [
  ['demo', 'Username is taken'],
  ['river_otter', ''],
] as const) {
  test(`the tap that leaves the username "${name}" arrives, and nothing moves`, async ({
    page,
  }) => {
    await page.goto('/en/auth/register')
    await page.getByLabel('Username').fill(name)
    const place = await page.getByLabel('Set password').boundingBox()
    const asked = page.waitForResponse('**/username-available*')
    await press(page, 'Show password')
    await expect(page.getByRole('button', { name: 'Hide password' })).toBeVisible()
    await asked
    await expect(page.getByRole('status').last()).toHaveText(verdict)
    expect(await page.getByLabel('Set password').boundingBox()).toEqual(place)
  })
}

test('the sign-in form that a failed "Save" asks for lies over its dialog', async ({
  page,
  backend,
}) => {
  await page.goto('/en/personal')
  await press(page, 'Log in')
  await signInByHand(page)
  await expect(form(page)).toBeHidden()

  await press(page, 'Edit Profile')
  await press(page, /^Nickname/)
  const field = page.getByRole('dialog').getByRole('textbox')
  await field.fill('Night heron')
  backend.reset()
  await press(page, 'Save')
  await press(page, 'Log in again')
  await signInByHand(page)
  await expect(form(page)).toBeHidden()
  await expect(field).toHaveValue('Night heron')
  await press(page, 'Save')
  await expect(field).toBeHidden()
})

test('a low window scrolls the e-mail dialog and leaves its field whole', async ({
  page,
  signIn,
  backend,
}) => {
  await page.setViewportSize({ width: 390, height: 400 })
  await callerOf(backend)('POST', '/auth/register', { username: 'newbie', password: 'letters1' })
  await signIn('newbie')
  await page.goto('/en/creation')
  const field = page.getByPlaceholder('请输入您的邮箱地址')
  await expect(field).toBeVisible({ timeout: 30_000 })
  expect((await field.boundingBox())!.height).toBeGreaterThan(40)
})

test('the help after a wrong password can be read to its end on a phone on its side', async ({
  page,
}) => {
  await page.setViewportSize({ width: 568, height: 320 })
  await page.goto('/en/auth/login')
  await page.getByLabel('Account', { exact: true }).fill('demo')
  await page.getByLabel('Password', { exact: true }).fill('forgotten1')
  await press(page, 'Sign in')
  const help = page.getByRole('dialog')
  await help.hover()
  await page.mouse.wheel(0, 400)
  await expect(help.getByRole('button').last()).toBeInViewport({ ratio: 1 })
})

test('a window that was once the Google popup stays when Google is pressed in it', async ({
  page,
}) => {
  await page.goto('/en/auth/login')
  await page.evaluate(() => (window.name = 'mivoai_oauth_popup'))
  const opened = page.waitForEvent('popup')
  await press(page, 'Google')
  await expect((await opened).getByRole('heading', { name: 'Sign in with Google' })).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Welcome back' })).toBeVisible()
})
