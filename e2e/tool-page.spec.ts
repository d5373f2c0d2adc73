import { expect, test } from './test'

const id = (place: number) => `19000000000000000${place}`
const tool = (place: number) => `/en/creation/tools/ai-tool?id=${id(place)}`
const [still, moving] = [23, 24]

test('a tool in two forms: nothing can be started until the chosen one is there', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto(`${tool(still)}&generationID=77`)
  const generate = page.getByRole('button', { name: /^Generat/ })
  await expect(page.getByRole('heading', { name: 'Strike a pose' }).last()).toBeVisible()

  backend.fail(`GET /ai-tools/${id(moving)}`, 500, 'The dancers are asleep', { times: 1 })
  await page.getByRole('tab', { name: '视频生成' }).click()
  await expect(page.getByText('The dancers are asleep')).toBeVisible()
  await expect(generate).toBeDisabled()
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(page.getByRole('heading', { name: 'Dance for me' }).last()).toBeVisible()
  await expect(page).toHaveURL(new RegExp(`id=${id(moving)}&generationID=77`))
  await expect(generate).toBeEnabled()
})

test('an earlier generation fills the form, and its id goes along', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto(tool(0))
})
