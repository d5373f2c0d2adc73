/*
 * Follows a tool page beyond its form: switching between two forms of a tool, reusing an earlier
 * generation, and leaving while a submission is pending. Failures and delays are set in the
 * backend before the step that runs into them, which lets a test decide what the page has to cope
 * with at that moment. What was sent is read from the backend's own record.
 */
import { expect, test } from './test'

/**
 * Also used in the backend's route names, so that a failure or delay is laid on the very tool that
 * the page opens.
 */
const id = (place: string) => `19000000000000000${place}`
const tool = (place: string) => `/en/creation/tools/ai-tool?id=${id(place)}`

test('a tool in two forms: nothing starts until the chosen one is there', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto(tool('23'))
  const card = (name: string) => page.getByRole('heading', { name, level: 2 })
  const generate = page.getByRole('button', { name: /^Generat/ })
  await expect(card('Strike a pose')).toBeVisible()

  // Fails once, so Retry gets the real form. Until then Generate must stay disabled, or the form
  // shown before could be sent.
  backend.fail(`GET /ai-tools/${id('24')}`, 500, 'The dancers are asleep', { times: 1 })
  await page.getByRole('tab', { name: '视频生成' }).click()
  await expect(page.getByText('The dancers are asleep')).toBeVisible()
  await expect(generate).toBeDisabled()
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(card('Dance for me')).toBeVisible()
  await expect(generate).toBeEnabled()

  await generate.click()
  const missing = 'Please complete required fields: Your photo、Movement to copy'
  await expect(page.getByText(missing)).toBeVisible()
  expect(backend.received('POST /ai-generations')).toEqual([])
})

test('an earlier generation fills the form and goes along with the new one', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto(tool('01'))
  const generate = page.getByRole('button', { name: /^Generate/ })
  await page.getByLabel('Prompt').fill('A lighthouse')
  await page.getByRole('button', { name: '16:9' }).click()
  // Listens before the click, and the `$` leaves out addresses that go on with an id.
  const created = page.waitForResponse(/\/ai-generations$/)
  await generate.click()
  const { data } = (await (await created).json()) as { data: { id: string } }

  // The tool may come later than what it was used for.
  backend.delay(`GET /ai-tools/${id('01')}`, 500)
  await page.goto(`${tool('01')}&generationID=${data.id}`)
  await expect(page.getByLabel('Prompt')).toHaveValue('A lighthouse')
  await generate.click()
  await expect(page).toHaveURL(/creation\/tasks/)
  // In order of arrival. The second body must equal the first plus templateID, with nothing else
  // added.
  const [first, second] = backend.received('POST /ai-generations').map(({ body }) => body)
  expect(second).toEqual({ ...(first as object), templateID: data.id })
})

test('the way to the tasks follows on return from a post, but not into the tool that it leads to', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  const generate = page.getByRole('button', { name: /^Generat/ })
  const post = page.getByRole('article').first().getByRole('button').first()
  const back = () => page.goBack()
  const tryThis = () => page.getByRole('button', { name: 'Try This' }).click()
  // Going back from the post still leads on to the tasks, whereas 'Try This' opens a tool and has
  // to stay there.
  for (const [leave, address] of [
    [back, /creation\/tasks/],
    [tryThis, /ai-tool\?id=/],
  ] as const) {
    await page.goto(tool('01'))
    await page.getByLabel('Prompt').fill('A lighthouse')
    await post.scrollIntoViewIfNeeded()
    // Holds the answer for 1500 ms, so that the post is already open when the submission succeeds.
    backend.delay('POST /ai-generations', 1500, 1)
    await generate.click()
    await post.click()
    await expect(page.getByText('Submitted successfully')).toBeVisible()
    await leave()
    await expect(page).toHaveURL(address)
    // Nothing leads on from there.
    await page.waitForLoadState('networkidle')
    // The first check passes at the earliest match; this one catches a redirect that comes later.
    await expect(page).toHaveURL(address)
  }
  await expect(generate).toBeEnabled()
})

test('"Try This" opens the same tool anew; a step back finds the form and the place', async ({
  page,
  signIn,
}) => {
  await signIn()
  await page.goto(tool('01'))
  const prompt = page.getByLabel('Prompt')
  await prompt.fill('A lighthouse')
  const post = page.getByRole('article').nth(3).getByRole('button').first()
  await post.scrollIntoViewIfNeeded()
  // Taken after scrolling. The same offset is expected after two steps back, first to the viewer
  // and then to this form.
  const { y } = (await post.boundingBox())!
  await post.click()
  await page.getByRole('button', { name: 'Try This' }).click()
  await expect(prompt).toBeInViewport()
  await expect(prompt).toHaveValue('')

  await page.goBack()
  await expect(page).toHaveURL(/media-viewer/)
  await page.goBack()
  await expect.poll(async () => (await post.boundingBox())?.y).toBe(y)
  await expect(prompt).toHaveValue('A lighthouse')
})
