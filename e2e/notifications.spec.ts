/*
 * Checks the notification screen: where an entry of each listed kind leads, how the list pages,
 * filters and counts what is unread, and how an arrival joins it. The first test walks through a
 * table of kinds and their outcomes. The others work on the list itself, while the backend refuses
 * a deletion or a second person writes a comment. The numbers expected here come from the
 * backend's data and change with it.
 */
import type { Response } from '@playwright/test'
import { expect, test } from './test'

/**
 * The mime type goes into the pattern as it stands, so it has to be escaped for an address already
 * and may be a group of choices. The kind returns in backTo, so that the viewer leads back to the
 * tab it was opened from.
 */
const viewer = (type: string, mime: string) =>
  new RegExp(
    `/en/media-viewer\\?focusComments=1&source=notification&startId=\\d+&mimeType=${mime}` +
      `&backTo=%2Fen%2Fnotifications%3Ftab%3D${type}$`,
  )
const picture = (type: string) => viewer(type, '(image%2Fjpeg|video%2Fmp4)')

/**
 * The key is also the tab that the test opens. A pattern is matched against the address, a string
 * against the text of a dialog.
 */
const ways: Record<string, RegExp | string> = {
  like: picture('like'),
  favorite: picture('favorite'),
  comment: picture('comment'),
  video_comment: viewer('video_comment', 'video%2Fmp4'),
  reply: picture('reply'),
  work_approved: picture('work_approved'),
  author_update: picture('author_update'),
  follow: /\/en\/personal\/user\?uid=\d+$/,
  group_application: /\/en\/notifications\?center=groups&groupId=\d+&settings=applications$/,
  ai_complete: /\/en\/creation\/tasks\?tab=records$/,
  recharge_success: /\/en\/credits\/history$/,
  // What opens over the list, by words of its own.
  group_invitation: 'Accept invitation',
  sign_in: 'days in a row',
  checkin_success: 'days in a row',
  use_same: 'Close',
  interaction: 'Close',
  creator: 'Close',
  support_reply: 'Close',
  system: 'Close',
}

test('every notification leads where it should', async ({ page, signIn }) => {
  // This triples the time limit, as each of the 19 kinds takes a full page load.
  test.slow()
  await signIn()
  for (const [type, way] of Object.entries(ways)) {
    await page.goto(`/en/notifications?tab=${type}`)
    await page.locator('main').getByRole('listitem').getByRole('button').first().click()
    if (way instanceof RegExp) await expect(page, type).toHaveURL(way)
    else await expect(page.getByRole('dialog').filter({ hasText: way }), type).toBeVisible()
  }
})

test('a thousand notifications page, filter, are read and deleted', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn('amara.draws')
  await page.goto('/en/notifications')
  const rows = page.locator('main').getByRole('listitem')
  const unread = page.getByText(/^Unread \d+$/)
  await expect(unread).toHaveText('Unread 140')
  await expect(rows).toHaveCount(20)
  await rows.last().scrollIntoViewIfNeeded()
  await expect(rows).toHaveCount(40)

  await page.getByRole('tab', { name: 'Favorites' }).click()
  await expect(page).toHaveURL(/\?tab=favorite$/)
  await expect(rows.first()).toContainText('saved your post')
  await expect(unread).toHaveText('Unread 35')
  // The place is looked up anew at each use: once a row is deleted, the same number means the row
  // that moved up.
  const menuOf = (place: number) => rows.nth(place).getByRole('button', { name: 'more' })

  await menuOf(0).click()
  await page.getByRole('menuitem', { name: 'Mark as read' }).click()
  await expect(unread).toHaveText('Unread 34')
  const second = await rows.nth(1).innerText()
  const isDeletion = (answer: Response) => answer.request().method() === 'DELETE'
  await menuOf(1).click()
  // Set up before the click, or a quick answer could be over before anyone waits for it.
  const deletion = page.waitForResponse(isDeletion)
  await page.getByRole('menuitem', { name: 'Delete' }).click()
  await expect(unread).toHaveText('Unread 33')
  await deletion
  await expect(rows.nth(1)).not.toHaveText(second)

  // A refusal brings back the row in its place, and its count.
  backend.fail('DELETE /notifications/:id', 500, 'Not today')
  const first = await rows.nth(1).innerText()
  await menuOf(1).click()
  await page.getByRole('menuitem', { name: 'Delete' }).click()
  await expect(page.getByText('Not today')).toBeVisible()
  // The text was read with innerText, which follows the rendered line breaks. The comparison has
  // to read it the same way, as textContent would run the parts together.
  await expect(rows.nth(1)).toHaveText(first, { useInnerText: true })
  await expect(unread).toHaveText('Unread 33')

  await page.getByRole('button', { name: 'Mark all read' }).click()
  await expect(unread).toHaveText('Unread 0')
  await page.getByRole('tab', { name: 'All', exact: true }).click()
  // Marking all as read touched the open tab alone. Of 140 unread, the 35 favorites are gone, one
  // read by hand, one deleted and 33 read together, which leaves 105.
  await expect(unread).toHaveText('Unread 105')
  await page.reload()
  await expect(unread).toHaveText('Unread 105')
})

test('what arrives joins the list without moving what is being read', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/notifications')
  // Safari leaves it to the page to keep the place.
  await page.addStyleTag({ content: '* { overflow-anchor: none }' })
  const rows = page.locator('main').getByRole('listitem')
  await expect(rows).toHaveCount(20)
  const read = rows.filter({ hasText: 'commented on your video' })
  await read.scrollIntoViewIfNeeded()
  const place = await read.boundingBox()

  const me = await backend.signIn()
  const friend = await backend.signIn('amara.draws')
  const as = ({ accessToken }: typeof me) => ({ authorization: `Bearer ${accessToken}` })
  const comments = await page.request.get('/api/notifications?type=comment', { headers: as(me) })
  const { data } = (await comments.json()) as { data: { targetID: string }[] }
  // The friend comments on a post that already brought this person a comment, so the new one is
  // for them too. It is sent past the page, which has to learn of it by itself.
  const sent = await page.request.post(`/api/posts/${data[0]!.targetID}/comment`, {
    headers: as(friend),
    data: { content: 'Fresh from the press' },
  })
  expect(sent.ok()).toBe(true)
  await expect(rows.first()).toContainText('Fresh from the press')
  // The new row stands above the one being read and would push it down by its own height, unless
  // the page scrolls by as much. Zero digits allow a difference of less than half a pixel.
  expect((await read.boundingBox())!.y).toBeCloseTo(place!.y, 0)
})
