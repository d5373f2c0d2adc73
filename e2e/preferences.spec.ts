import { expect, test } from './test'

test('language and region change at once and stay, and the legal texts can be read', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/personal/settings')
  await page.getByRole('button', { name: 'Language' }).click()
  const save = page.getByRole('button', { name: 'Save' })
  await expect(save).toBeDisabled()
  await page.getByRole('button', { name: 'Português (Brasil)' }).click()
  await save.click()
  await expect(page).toHaveURL('/pt-br/personal/settings/language')
  await expect(page.getByRole('button', { name: 'Salvar' })).toBeDisabled()
  expect(backend.received('PUT /users/:id')).toHaveLength(1)

  await page.goto('/en/personal/settings/region')
  const japan = page.getByRole('button', { name: 'Japan' })
  await japan.click()
  await expect(japan).toHaveAttribute('aria-pressed', 'true')
  await page.reload()
  await expect(japan).toHaveAttribute('aria-pressed', 'true')

  backend.fail('GET /settings/public/:key', 500, 'Out of order')
  await page.goto('/en/personal/settings/terms')
  await expect(page.getByText('Operation failed, please check network')).toBeVisible()
  backend.reset()
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(page.getByRole('article').getByRole('heading').first()).toBeVisible()
})

test('a step back leads to the pages from before in the language chosen since', async ({
  page,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/personal/settings')
  await page.getByRole('button', { name: 'Language' }).click()
  await page.getByRole('button', { name: '日本語' }).click()
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(page.getByRole('heading', { name: '言語' })).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('heading', { name: '設定' })).toBeVisible()
  await expect(page).toHaveURL('/jp/personal/settings')
  await page.goForward()
  await expect(page.getByRole('button', { name: '日本語' })).toBeVisible()
  await page.goto('/')
  await expect(page).toHaveURL('/jp/creation')

  // A page that was opened from elsewhere in another language is left as it was.
  await page.goto('/en/community')
  await page.goBack()
  await expect(page).toHaveURL('/jp/creation')
})

for (const [screen, address] of [
  ['a search', '/community/search?q=cat'],
  ['a tool', '/creation/tools/ai-tool?id=1900000000000000001'],
] as const) {
  test(`a language saved late leaves ${screen} as it is`, async ({ page, backend, signIn }) => {
    await signIn()
    backend.delay('PUT /users/:id', 2000)
    await page.goto('/en/personal/settings/language')
    await page.getByRole('button', { name: 'Português (Brasil)' }).click()
    await page.getByRole('button', { name: 'Save' }).click()
    await page.evaluate((path) => {
      history.pushState(null, '', path)
      dispatchEvent(new PopStateEvent('popstate'))
    }, `/en${address}`)
    const field = page.getByRole('textbox').first()
    await field.fill('a cat on the moon')
    await expect(page).toHaveURL(`/pt-br${address}`)
    await page.waitForLoadState('networkidle')
    await expect(field).toHaveValue('a cat on the moon')
  })
}
