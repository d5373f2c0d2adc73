import type { Locator, Page } from '@playwright/test'
import { readFileSync } from 'node:fs'
import { drag } from './finger'
import { expect, test } from './test'

const picture = (number: string, name = `${number}.webp`) => ({
  name,
  mimeType: 'image/webp',
  buffer: readFileSync(`backend/media/pictures/${number}.webp`),
})

const captionOf = (page: Page) => page.getByRole('textbox', { name: /^Share your/ })
const publishOf = (page: Page) => page.getByRole('button', { name: 'Publish Work' })

async function add(page: Page, files: string | ReturnType<typeof picture>[]) {
  const chooser = page.waitForEvent('filechooser')
  await page
    .getByRole('button', { name: /^Add image\/video/ })
    .last()
    .click()
  await (await chooser).setFiles(files)
}

/** The newest post of the community, as somebody else sees it. */
async function newestPost(friend: Page) {
  await friend.goto('/en/community')
  await friend.getByRole('button', { name: 'Latest' }).click()
  return friend.getByRole('article').first()
}

const centre = async (tile: Locator) => {
  const { x, y, width, height } = (await tile.boundingBox())!
  return { x: x + width / 2, y: y + height / 2 }
}

async function dragByMouse(page: Page, from: Locator, to: Locator) {
  const [start, end] = [await centre(from), await centre(to)]
  await page.mouse.move(start.x, start.y)
  await page.mouse.down()
  await page.mouse.move(end.x, end.y, { steps: 4 })
  await page.mouse.up()
}

const dragByFinger = async (page: Page, from: Locator, to: Locator) =>
  drag(page, await centre(from), await centre(to))

for (const { how, move, ...device } of [
  { how: 'by finger', move: dragByFinger, hasTouch: true, viewport: { width: 390, height: 844 } },
  { how: 'by mouse', move: dragByMouse, hasTouch: false, viewport: { width: 1280, height: 800 } },
]) {
  test.describe(how, () => {
    test.use(device)

    test('pictures are sorted, found again after the tab was closed, and seen by others', async ({
      page,
      backend,
      openAs,
      signIn,
    }) => {
      await signIn()
      await page.goto('/en/publish')
      await add(page, [picture('001')])
      await expect(page.getByText('1/20')).toBeVisible()
      await add(page, [picture('002')])
      await expect(page.getByText('2/20')).toBeVisible()
      const [first, second] = [page.getByAltText('001.webp'), page.getByAltText('002.webp')]
      await move(page, second, first)
      await captionOf(page).fill('Half a thought')

      const next = await page.context().newPage()
      await page.close()
      await next.goto('/en/publish')
      await next.getByRole('button', { name: 'Load Draft' }).click()
      await expect(captionOf(next)).toHaveValue('Half a thought')
      await expect(next.getByText('2/20')).toBeVisible()

      backend.advance(9000)
      await expect(publishOf(next)).toBeEnabled()
      await publishOf(next).dblclick()
      await expect(next).toHaveURL(/\/en\/personal/)
      const sent = backend.received('POST /posts')
      expect(sent).toHaveLength(1)
      expect(sent[0]).toMatchObject({
        status: 200,
        body: {
          contentType: 'carousel',
          visibility: 'public',
          mediaMetadata: [{ fileName: '002.webp' }, { fileName: '001.webp' }],
        },
      })
      await expect(
        (await newestPost(await openAs('yuki_t'))).getByText('Half a thought'),
      ).toBeVisible()
    })
  })
}

test.describe('many pictures on a phone', () => {
  test.use({ hasTouch: true })

  test('a finger scrolls past them, and still sorts when it sets out sideways', async ({
    page,
    signIn,
  }) => {
    await signIn()
    await page.goto('/en/publish')
    await add(
      page,
      Array.from({ length: 10 }, (_, place) => picture('001', `${place}.webp`)),
    )
    await expect(page.getByText('10/20')).toBeVisible()
    const tiles = page.getByRole('img', { name: /^\d\.webp$/ })
    const names = () => tiles.evaluateAll((all) => all.map((one) => one.getAttribute('alt')))
    const [first, second, ...others] = await names()

    await dragByFinger(page, tiles.nth(6), tiles.nth(0))
    await expect(tiles.nth(0)).not.toBeInViewport()
    expect(await names()).toEqual([first, second, ...others])
    await tiles.nth(0).scrollIntoViewIfNeeded()
    await dragByFinger(page, tiles.nth(1), tiles.nth(0))
    expect(await names()).toEqual([second, first, ...others])
  })
})

test('a clip goes to the others once it is ready to play', async ({
  page,
  backend,
  openAs,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/publish')
  await add(page, 'public/launch-page.mp4')
  await captionOf(page).fill('Four seconds of light')
  backend.advance(9000)
  await expect(publishOf(page)).toBeEnabled()
  await publishOf(page).click()
  await expect(page).toHaveURL(/\/en\/personal/)
  backend.advance(9000)
  const post = await newestPost(await openAs('yuki_t'))
  await expect(post.getByText('Four seconds of light')).toBeVisible()
  await expect(post.getByText('Video', { exact: true })).toBeVisible()
})

test('a finished work becomes a post, which is edited later', async ({ page, openAs, signIn }) => {
  await signIn()
  await page.goto('/en/creation/tasks?tab=records')
  await page.getByRole('button', { name: 'View' }).first().click()
  const preview = page.getByRole('dialog', { name: 'preview media' })
  await preview.getByRole('button', { name: 'Publish' }).click()
  await expect(page).toHaveURL(/\/en\/publish\?/)
  await captionOf(page).fill('Made this morning')
  await publishOf(page).click()
  await expect(page).toHaveURL(/\/en\/personal/)

  const own = page.getByRole('article').filter({ hasText: 'Made this morning' })
  await own.getByRole('button', { name: '更多操作' }).click()
  await page.getByRole('menuitem', { name: 'Edit' }).click()
  await expect(captionOf(page)).toHaveValue('Made this morning')
  await captionOf(page).fill('Made this morning, in bed')
  await page.getByRole('button', { name: '#Soft colours' }).click()
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(page).toHaveURL(/\/en\/personal/)
  // Also in the list from which the form was opened.
  await page.goBack()
  await expect(captionOf(page)).toBeVisible()
  await page.goBack()
  await expect(own).toContainText('Made this morning, in bed')
  const post = await newestPost(await openAs('yuki_t'))
  await expect(post.getByText('Made this morning, in bed')).toBeVisible()
  await expect(post.getByText('#softcolours')).toBeVisible()
})

test('what its author keeps from others by now is gone from the list behind', async ({
  page,
  signIn,
}) => {
  const words = 'Only for a day'
  const tab = (name: string) => page.getByRole('navigation').getByRole('link', { name }).click()
  const post = page.getByRole('article').filter({ hasText: words })
  await signIn()
  await page.goto('/en/publish?type=image&url=/files/1.webp')
  await captionOf(page).fill(words)
  await publishOf(page).click()
  await expect(post).toBeVisible()
  await tab('Explore')
  await page.getByRole('button', { name: 'Latest' }).click()
  await expect(post).toBeVisible()

  await tab('Profile')
  await post.getByRole('button', { name: '更多操作' }).click()
  await page.getByRole('menuitem', { name: 'Edit' }).click()
  await page.getByRole('button', { name: 'Only me' }).click()
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(post).toBeVisible()
  await page.evaluate(() => history.go(-3))
  await expect(page).toHaveURL(/community/)
  await expect(page.getByRole('article').first()).toBeVisible()
  await expect(post).toHaveCount(0)
})

test('what can not be published is said, and can be put right', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.route('**/api/files/upload', (route) => {
    const hangs = route.request().postDataBuffer()?.includes('endless.webp')
    return hangs ? undefined : route.continue()
  })
  await page.goto('/en/publish')
  await add(page, [picture('001'), picture('002', 'reject.webp'), picture('003', 'endless.webp')])
  await expect(page.getByText('2/20')).toBeVisible()
  backend.advance(9000)
  const refused = page.getByRole('listitem').filter({ has: page.getByAltText('reject.webp') })
  await expect(refused.getByText('we do not allow')).toBeVisible()
  await refused.getByRole('button', { name: 'Remove' }).click()
  await captionOf(page).fill('A forbidden word')
  await expect(publishOf(page)).toBeDisabled()
  await page.getByRole('button', { name: 'Cancel' }).click()

  await publishOf(page).click()
  await expect(page.getByText('Content Review Failed')).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  await expect(captionOf(page)).toBeFocused()
  await captionOf(page).fill('A better word')
  await publishOf(page).click()
  await expect(page).toHaveURL(/\/en\/personal/)
})

test('a newcomer proves an address at the gate, waits for a day and may post', async ({
  page,
  backend,
}) => {
  await page.goto('/en/auth/register?next=%2Fen%2Fpublish')
  await page.getByLabel('Username', { exact: true }).fill('new_heron')
  await page.getByLabel('Set password', { exact: true }).fill('secret123')
  await page.getByRole('button', { name: 'Sign up', exact: true }).click()
  await page.getByRole('button', { name: 'Bind Email' }).click()
  await page.getByPlaceholder('请输入您的邮箱地址').fill('heron@example.com')
  await page.getByRole('button', { name: '立即验证' }).click()
  await page.getByLabel('请输入验证码').fill('123456')
  await page.getByRole('button', { name: '完成验证' }).click()
  await page.getByRole('button', { name: '领取奖励' }).click()
  await expect(page.getByRole('button', { name: /^23:59:\d\d remaining$/ })).toBeDisabled()

  const day = 86_400_000
  await page.clock.install({ time: Date.now() + day })
  backend.advance(day)
  await page.reload()
  await page.getByRole('button', { name: 'I Understand' }).click()
  await expect(page.getByText('Community Posting Guidelines')).toBeHidden()
  await expect(captionOf(page)).toBeEnabled()
})

test('whoever may not post finds the way back, also as the first page of a visit', async ({
  page,
  signIn,
}) => {
  await signIn('vhale')
  await page.goto('/en/publish')
  await page.getByRole('button', { name: 'I Understand' }).click()
  await expect(page).toHaveURL('/en/creation')
  await page.goto('/en/community')
  await page.getByRole('button', { name: 'Publish', exact: true }).click()
  await page.getByRole('button', { name: 'I Understand' }).click()
  await expect(page).toHaveURL('/en/community')
})

test('a post that goes out from one tab leaves what is written in another', async ({
  page,
  backend,
  context,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/publish')
  await add(page, [picture('001')])
  await captionOf(page).fill('First tab')
  await expect(page.getByText('1/20')).toBeVisible()

  const other = await context.newPage()
  await other.goto('/en/publish')
  await other.getByRole('button', { name: 'Load Draft' }).click()
  await captionOf(other).fill('Second tab')
  backend.advance(9000)
  await expect(publishOf(page)).toBeEnabled()
  await publishOf(page).click()
  await expect(page).toHaveURL(/\/en\/personal/)

  await other.reload()
  await other.getByRole('button', { name: 'Load Draft' }).click()
  await expect(captionOf(other)).toHaveValue('Second tab')
})

test('an edit is found again as well, and leaves the new post alone', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/publish')
  await captionOf(page).fill('A new post')
  await page.goto('/en/personal')
  await page.getByRole('button', { name: '更多操作' }).first().click()
  await page.getByRole('menuitem', { name: 'Edit' }).click()
  await expect(captionOf(page)).not.toHaveValue('')
  await captionOf(page).fill('An old one, edited')
  await page.reload()
  await expect(captionOf(page)).toHaveValue('An old one, edited')
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(page).toHaveURL(/\/en\/personal/)

  await page.goto('/en/publish')
  await page.getByRole('button', { name: 'Load Draft' }).click()
  await expect(captionOf(page)).toHaveValue('A new post')
})

test('a session that ends while somebody writes costs no word', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/publish')
  await add(page, [picture('001')])
  await captionOf(page).fill('Written in one go')
  backend.advance(9000)
  await expect(publishOf(page)).toBeEnabled()

  backend.fail('POST /posts', 409, 'The wall is full', { times: 1 })
  await publishOf(page).click()
  await expect(page.getByText('The wall is full')).toHaveCount(2)
  // Seen in two places, heard once.
  await expect(page.getByRole('alert')).toHaveText('The wall is full')

  backend.fail('POST /posts', 401, 'Please sign in to continue', { times: 1 })
  backend.fail('GET /users/me', 401, 'Please sign in to continue', { times: 1 })
  await publishOf(page).click()
  await page.getByRole('button', { name: 'Log in again' }).click()
  await page.getByPlaceholder('Enter your account').fill('demo')
  await page.getByPlaceholder('Enter your password').fill('demo1234')
  await page.getByRole('button', { name: 'Sign in', exact: true }).click()
  await expect(captionOf(page)).toHaveValue('Written in one go')
  await publishOf(page).click()
  await expect(page).toHaveURL(/\/en\/personal/)
})

test('Enter that confirms an input method adds no tag yet', async ({ page, backend, signIn }) => {
  await signIn()
  await page.goto('/en/publish')
  const tag = page.getByRole('textbox', { name: /custom tag/ })
  await tag.focus()
  const keyboard = await page.context().newCDPSession(page)
  const composition = { text: 'ねこ', selectionStart: 2, selectionEnd: 2 }
  await keyboard.send('Input.imeSetComposition', composition)
  await page.keyboard.press('Enter')
  await keyboard.send('Input.insertText', { text: '猫 🐈' })
  await expect(tag).toHaveValue('猫 🐈')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('button', { name: '#猫 🐈', exact: true })).toBeVisible()
  expect(backend.received('POST /tags').map(({ body }) => body)).toEqual([{ name: '猫 🐈' }])
})

test('of a task with two pictures the chosen one goes out, with the words begun for the other', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  let files: { url: string }[] = []
  await page.route('**/api/ai-generations/history*', async (route) => {
    const response = await route.fetch()
    const body = (await response.json()) as { data: { resultFiles: typeof files }[] }
    const [work, other] = body.data.filter(({ resultFiles }) => resultFiles.length > 0)
    if (work && other) work.resultFiles = files = [work.resultFiles[0]!, other.resultFiles[0]!]
    await route.fulfill({ response, json: body })
  })
  const view = page.getByRole('button', { name: 'View' }).first()
  const preview = page.getByRole('dialog', { name: 'preview media' })
  await page.goto('/en/creation/tasks?tab=records')
  await view.click()
  await preview.getByRole('button', { name: 'Publish' }).click()
  await captionOf(page).fill('Soft light')
  await page.goBack()
  await expect(page).toHaveURL(/tasks/)
  await view.click()
  await preview.getByRole('button', { name: 'Next media' }).click()
  await preview.getByRole('button', { name: 'Publish' }).click()
  await expect(captionOf(page)).toHaveValue('Soft light')
  await publishOf(page).click()
  await expect(page).toHaveURL(/\/en\/personal/)
  const [sent] = backend.received('POST /posts')
  expect(sent!.body).toMatchObject({ mediaMetadata: [{ fileURL: files[1]!.url }] })
})
