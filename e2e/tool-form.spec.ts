/*
 * Tests the form of a tool page: what it sends, how its tags are laid out, and whether its file
 * buttons can be reached on a narrow screen. The first test compares the recorded request with
 * what was filled in. The second measures the tags at many widths. The last alters answers on
 * their way to the page, to get a full upload field with another one beside it.
 */
import { expect, test } from './test'

const tool = (id: string) => `/en/creation/tools/ai-tool?id=19000000000000000${id}`

test('everything that a person fills in reaches the generation', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto(tool('01'))
  // Spaces at the ends go and the chosen tags are appended: ' A lighthouse ' becomes 'A
  // lighthouse, dreamy, bridge'.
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

  // The change of address is awaited first, because the received requests are read once, without
  // waiting.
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
      // A gap of 35 pixels between the tops puts More on the second row. The block is retried, as
      // the tags may still be settling after the resize.
      const [last, start] = [await more.boundingBox(), await first.boundingBox()]
      expect(last!.y - start!.y).toBe(35)
    }).toPass({ timeout: 3000 })
  }
  // Each time a hair too narrow for what filled a row.
  const tops = await first.evaluate(async ({ parentElement: chips }) => {
    const tops = new Set<number>()
    while (chips!.clientWidth > 200) {
      const { left, top } = chips!.getBoundingClientRect()
      const ends = Array.from(chips!.children, (chip) => chip.getBoundingClientRect().right)
      // Takes 0.02 px off what the widest row needs: with left at 16 and the farthest end at 366,
      // the width becomes 349.98px and the tag that ended there has to move.
      chips!.parentElement!.style.width = `${Math.max(...ends) - left - 0.02}px`
      // Two frames let the page lay the tags out again before the last child is measured.
      await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)))
      tops.add(chips!.lastElementChild!.getBoundingClientRect().top - top)
    }
    return [...tops]
  })
  // The set keeps distinct offsets, so a single 35 means the last child stayed on the second row
  // at every width tried.
  expect(tops).toEqual([35])
})

test('a field for several files beside another has room for all its buttons', async ({
  page,
  signIn,
}) => {
  await signIn()
  const earlier = { refs: Array.from({ length: 4 }, () => '/images/coins-pile.webp') }
  await page.route('**/ai-generations/5', (route) =>
    route.fulfill({ json: { success: true, data: { generationParameters: earlier } } }),
  )
  await page.route('**/ai-tools/*03', async (route) => {
    const response = await route.fetch()
    const json = (await response.json()) as { data: { uiConfig: { fields: object[] } } }
    const [refs] = json.data.uiConfig.fields
    // With 4 of 5 files filled in, the field still offers to add one. The field pushed next is
    // what it has to share the width with.
    Object.assign(refs!, { maxCount: 5 })
    json.data.uiConfig.fields.push({ key: 'look', type: 'image', position: 'top' })
    await route.fulfill({ json })
  })
  await page.setViewportSize({ width: 360, height: 700 })
  await page.goto(`${tool('03')}&generationID=5`)
  const bins = page.getByRole('button', { name: 'Remove selected asset' })
  await expect(bins).toHaveCount(4)
  await bins.last().click()
  await expect(bins).toHaveCount(3)
  const title = page.getByRole('dialog').getByText('Upload local asset')
  // Playwright clicks the middle of an element and waits while another would catch the click, so a
  // bin lying there makes this time out.
  for (const name of ['add', 'coins-pile.webp']) {
    // In its middle, where a bin must not be.
    await page.getByRole('button', { name, exact: true }).last().click()
    await expect(title).toBeVisible()
    await page.getByRole('button', { name: 'Close' }).click()
    await expect(title).toBeHidden()
  }
})
