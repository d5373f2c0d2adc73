import { layoutShift } from './layoutShift'
import { expect, test } from './test'

test('people see who they are, change their name, and take a work down', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/personal')
  await expect(page).toHaveURL('/en/personal?tab=works')
  await page.getByRole('button', { name: 'Edit Profile' }).click()
  await page.getByRole('button', { name: /^Nickname/ }).click()
  // As long as the field allows.
  const name = 'Night Owl of the Quiet Northern Harbours'
  await page.getByRole('textbox').fill(name)
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(page.getByRole('dialog')).toBeHidden()
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByRole('heading', { name })).toBeVisible()

  const works = page.getByRole('article')
  const title = await works.first().getByRole('heading').innerText()
  await works.first().getByRole('button', { name: '更多操作' }).click()
  await page.getByRole('menuitem', { name: 'Delete' }).click()
  await page
    .getByRole('dialog', { name: 'Delete work' })
    .getByText('Delete', { exact: true })
    .click()
  await expect(page.getByRole('heading', { name: title })).toBeHidden()
  expect(backend.received('DELETE /posts/:id')).toHaveLength(1)
})

test('the code that leads to the app can be read whole in a low window, and closed', async ({
  page,
  signIn,
}) => {
  await page.setViewportSize({ width: 683, height: 330 })
  await signIn()
  await page.goto('/en/personal')
  await page.getByRole('button', { name: /^Scan to download/ }).click()
  const opened = page.getByRole('dialog')
  await expect(opened.getByRole('img')).toBeInViewport({ ratio: 1 })
  await opened.hover()
  await page.mouse.wheel(0, 400)
  await expect(opened.getByRole('button')).toBeInViewport({ ratio: 1 })
})

test('a kept work opens over the page, and leaves it once it is let go of', async ({
  page,
  backend,
  request,
  signIn,
}) => {
  const { accessToken } = await backend.signIn()
  const headers = { authorization: `Bearer ${accessToken}` }
  const page2 = '/api/gallery?contentType=image&page=2&size=50&sort=latest'
  const { data } = (await (await request.get(page2, { headers })).json()) as {
    data: { id: string; prompt: string; isFavorited: boolean }[]
  }
  const work = data.find(({ prompt, isFavorited }) => prompt && !isFavorited)!
  await request.post(`/api/gallery/${work.id}/favorite`, { headers })

  await signIn()
  await page.goto('/en/personal?tab=favorites')
  const newest = page.getByRole('article').first()
  // Posts have a title, works of the wall have none.
  await expect(newest.getByRole('heading')).toHaveCount(0)
  await newest.getByRole('button', { name: '查看预览' }).click()
  const viewer = page.getByRole('dialog', { name: 'Image' })
  await expect(viewer.getByText(work.prompt)).toBeVisible()
  const favorite = viewer.getByRole('button', { name: /favorite/i })
  await expect(favorite).toHaveAttribute('aria-pressed', 'true')
  await favorite.click()
  await expect(favorite).toHaveAttribute('aria-pressed', 'false')
  await page.keyboard.press('Escape')
  await expect(viewer).toBeHidden()
  await expect(newest.getByRole('heading')).toHaveCount(1)
})

test('anybody can be visited, followed, and found among those one follows', async ({
  page,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/personal/user?uid=1010')
  const name = await page.getByRole('heading', { level: 1 }).innerText()
  const follow = page.getByRole('button', { name: 'Follow', exact: true })
  await follow.click()
  await expect(follow).toBeHidden()
  await page.goto('/en/personal')
  await page.getByRole('button', { name: /Following$/ }).click()
  await page.getByRole('button', { name }).click()
  await expect(page.getByRole('button', { name: 'Following', exact: true })).toBeVisible()
})

for (const [address, late, seen] of [
  ['personal', 'GET /activities/status', 'Share'],
  ['publish', 'GET /tags/hot', '#Neon nights'],
] as const)
  test(`nothing moves on ${address} when an answer comes late`, async ({
    page,
    backend,
    signIn,
  }) => {
    await page.setViewportSize({ width: 390, height: 844 })
    backend.delay(late, 700)
    await signIn()
    await page.goto(`/en/${address}`)
    await expect(page.getByRole('button', { name: seen, exact: true })).toBeVisible()
    expect(await layoutShift(page)).toBeLessThan(0.02)
  })
