import { expect, test } from './test'

test('a session that the backend no longer knows ends with a fresh sign-in', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn()
  await page.goto('/en/creation')
  const token = () =>
    page.evaluate(() => JSON.parse(localStorage.getItem('user-storage')!).state.accessToken)
  expect(await token()).toBeTruthy()

  backend.reset()
  await page.reload()
  await page.getByRole('button', { name: 'Log in again' }).click()
  await expect(page.getByText('Re-establishing your login session')).toBeHidden()
  expect(await token()).toBeNull()
})
