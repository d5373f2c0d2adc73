import type { Locator, Page } from '@playwright/test'
import { callerOf } from '../backend/testClient'
import type { Backend } from '../backend/server'
import { expect, test } from './test'

test.use({ expectedErrors: [/WebSocket connection/] })

async function friendIn(backend: Backend, groupId: string) {
  const { accessToken } = await backend.signIn(groupId === '504' ? 'ingrid.s' : 'amara.draws')
  const call = callerOf(backend, accessToken)
  await call('POST', `/chat-groups/${groupId}/members`)
  return (content: string) =>
    call('POST', `/chat-groups/${groupId}/messages`, { type: 'text', content })
}
const area = (page: Page) => page.locator('[data-group-chat-message-list]')
const rows = (page: Page) => page.locator('[data-message-id]')
const topOf = async (row: Locator) => Math.round((await row.boundingBox())!.y)
const wheel = async (page: Page, by: number) => {
  await page.mouse.move(200, 400)
  await page.mouse.wheel(0, by)
  await page.waitForTimeout(300)
}
/** The first row that stands in view as a whole, by its id. */
const firstInView = async (page: Page) => {
  const id = await area(page).evaluate((list) => {
    const { top } = list.getBoundingClientRect()
    const all = [...list.querySelectorAll('[data-message-id]')]
    return all
      .find((row) => row.getBoundingClientRect().top >= top)!
      .getAttribute('data-message-id')
  })
  return page.locator(`[data-message-id="${id}"]`)
}

test('whoever reads what is old is left alone, until they write', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  const say = await friendIn(backend, '504')
  await page.goto('/en/notifications?center=groups&groupId=504')
  await expect(rows(page).last()).toBeInViewport({ ratio: 1 })

  const older = () => backend.received('GET /chat-groups/504/messages')
  for (let pages = 2; pages <= 4; pages++) {
    await expect(async () => {
      await wheel(page, -1200)
      expect(older().at(-1)!.query.page).toBe(String(pages))
    }).toPass()
  }
  await wheel(page, -400)
  const row = await firstInView(page)
  const place = await topOf(row)
  await say('Is anybody there?')
  await say('Well then')
  await page.waitForTimeout(500)
  expect(await topOf(row)).toBe(place)

  await row.getByRole('button').first().click()
  await expect(page).toHaveURL(/\/personal\/user/)
  await say('Still nobody')
  await page.goBack()
  await expect(row).toBeVisible()
  expect(Math.abs((await topOf(row)) - place)).toBeLessThanOrEqual(1)

  await page.getByRole('textbox', { name: 'Message' }).fill('Here!')
  await page.keyboard.press('Enter')
  await expect(area(page).getByText('Here!')).toBeInViewport({ ratio: 1 })
  await expect(area(page).getByText('Still nobody')).toBeInViewport()
})

test('many messages at once take nobody away from what is old', async ({
  page,
  context,
  backend,
  signIn,
}) => {
  await signIn()
  const say = await friendIn(backend, '504')
  const sayMany = async (count: number) => {
    for (let number = 1; number <= count; number++) await say(`Number ${number} of ${count}`)
  }
  await page.goto('/en/notifications?center=groups&groupId=504')
  await expect(rows(page).last()).toBeInViewport({ ratio: 1 })
  await wheel(page, -500)
  const row = await firstInView(page)
  const place = await topOf(row)

  // More than a page: the newest one does not meet what is here.
  await context.setOffline(true)
  backend.cutLines()
  await sayMany(40)
  await context.setOffline(false)
  const reads = () => backend.received('POST /chat-groups/504/messages/read').length
  const before = reads()
  await expect.poll(reads, { timeout: 20_000 }).toBeGreaterThan(before)
  expect(await topOf(row)).toBe(place)

  await page.getByRole('button', { name: 'One picture a day', exact: true }).last().click()
  await expect(area(page)).toBeHidden()
  await sayMany(18)
  await page.getByRole('button', { name: 'Back', exact: true }).last().click()
  await expect(area(page)).toBeVisible()
  await page.waitForTimeout(500)
  expect(await topOf(row)).toBe(place)

  await expect(async () => {
    await wheel(page, 5000)
    await expect(area(page).getByText('Number 18 of 18')).toBeInViewport({ timeout: 100 })
  }).toPass()
})

test('long messages among short ones can be read up to the oldest, also on a phone that is turned', async ({
  page,
  backend,
  signIn,
}) => {
  await page.setViewportSize({ width: 390, height: 844 })
  await signIn()
  const say = await friendIn(backend, '502')
  const long = 'Nine tries to get the light right. '.repeat(42)
  for (let number = 1; number <= 15; number++) await say(number % 3 ? `Number ${number}` : long)
  await page.goto('/en/notifications?center=groups&groupId=502')
  await expect(rows(page).last()).toBeInViewport()
  const oldest = area(page).getByText('Number 1', { exact: true })
  await expect(async () => {
    await wheel(page, -300)
    await expect(oldest).toBeInViewport({ timeout: 1 })
  }).toPass({ intervals: [1] })
  // Turned, the long ones take less room.
  await wheel(page, 700)
  const row = await firstInView(page)
  const place = await topOf(row)
  await page.setViewportSize({ width: 844, height: 390 })
  await page.waitForTimeout(300)
  await expect(row).toBeInViewport()
  await page.setViewportSize({ width: 390, height: 844 })
  await page.waitForTimeout(300)
  expect(Math.abs((await topOf(row)) - place)).toBeLessThanOrEqual(2)
})

test('older messages come to the top of the list, also after a failure', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/notifications?center=groups&groupId=504')
  await expect(rows(page).last()).toBeInViewport({ ratio: 1 })
  const asked = () => backend.received('GET /chat-groups/504/messages').at(-1)!
  backend.fail('GET /chat-groups/504/messages', 503, 'Busy', { times: 2 })
  await expect(async () => {
    await wheel(page, -1200)
    expect(asked().status).toBe(503)
  }).toPass()
  const row = await firstInView(page)
  await expect.poll(() => asked().status).toBe(200)
  await expect(area(page).getByRole('status')).toBeHidden()
  await expect(row).toBeInViewport()
  await wheel(page, -1200)
  await expect(row).not.toBeInViewport()
})

test('whoever waits for older messages stays, also where the oldest so far shows nothing', async ({
  page,
  signIn,
}) => {
  await signIn()
  let bringOlder = () => {}
  const isAwaited = new Promise<void>((done) => (bringOlder = done))
  await page.route('**/chat-groups/504/messages?*', async (route) => {
    if (!route.request().url().includes('page=1&')) await isAwaited
    const response = await route.fetch()
    const answer = (await response.json()) as { data: object[] }
    Object.assign(answer.data.at(-1)!, { type: 'system', content: '' })
    await route.fulfill({ response, json: answer })
  })
  await page.goto('/en/notifications?center=groups&groupId=504')
  await expect(rows(page).last()).toBeInViewport({ ratio: 1 })
  const waiting = area(page).getByRole('status')
  await expect(async () => {
    await wheel(page, -1200)
    await expect(waiting).toBeInViewport({ ratio: 1, timeout: 100 })
  }).toPass()
  const row = await firstInView(page)
  bringOlder()
  await expect(waiting).toBeHidden()
  await expect(row).toBeInViewport()
})

test('a broken line costs no message, and shows none twice or in another order', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  const say = await friendIn(backend, '502')
  await page.goto('/en/notifications?center=groups&groupId=502')
  const room = area(page)
  await say('Number 0')
  await expect(room.getByText('Number 0')).toBeVisible()
  for (let cut = 0; cut < 3; cut++) {
    backend.cutLines()
    for (let number = 1; number <= 12; number++) await say(`Number ${cut * 12 + number}`)
  }
  await expect(room.getByText('Number 36')).toBeInViewport({ timeout: 20_000 })
  const numbers = new Set<number>()
  for (let step = 0; step < 8; step++) {
    const texts = await room.getByText(/^Number \d+$/).allTextContents()
    const seen = texts.map((text) => Number(text.slice(7)))
    expect(seen).toEqual([...new Set(seen)].sort((a, b) => a - b))
    for (const number of seen) numbers.add(number)
    await wheel(page, -600)
  }
  expect(numbers.size).toBe(37)
})

test('whatever people write is shown as they wrote it, within the screen', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  const say = await friendIn(backend, '502')
  await page.goto('/en/notifications?center=groups&groupId=502')
  await expect(rows(page).last()).toBeVisible()
  const texts = [
    '<img src=x onerror="document.title=1"> <b>bold</b> javascript:alert(1)',
    '🌋🫧🦊',
    'w'.repeat(5000),
    'مرحبا بالجميع',
  ]
  for (const text of texts) {
    await say(text)
    await expect(area(page).getByText(text, { exact: true })).toBeInViewport()
  }
  const overflow = await area(page).evaluate((list) => list.scrollWidth - list.clientWidth)
  expect(overflow).toBe(0)
})

test('whoever turns a tablet goes on writing', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 768, height: 1024 })
  await signIn()
  await page.goto('/en/notifications?center=groups')
  const card = page.getByRole('button').filter({ hasText: 'Night shift' })
  await card.click()
  const field = page.getByRole('textbox', { name: 'Message' })
  await field.fill('Half a ')
  await page.setViewportSize({ width: 1024, height: 768 })
  await expect(card).toBeVisible()
  await page.keyboard.type('sentence')
  await page.setViewportSize({ width: 768, height: 1024 })
  await expect(card).toBeHidden()
  await page.keyboard.type('!')
  await expect(field).toHaveValue('Half a sentence!')
  await page.getByRole('button', { name: 'Back', exact: true }).click()
  await expect(card).toBeFocused()
})

test('whoever comes back from a profile reads on where they were, at the end what is new', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  const say = await friendIn(backend, '504')
  await page.goto('/en/notifications?center=groups&groupId=504')
  await expect(rows(page).last()).toBeInViewport({ ratio: 1 })
  const openProfile = async (row: Locator) => {
    await row.getByRole('button').first().click()
    await expect(page).toHaveURL(/\/personal\/user/)
  }
  await openProfile(await firstInView(page))
  for (const text of ['One', 'Two', 'Three']) await say(text)
  await page.goBack()
  await expect(area(page).getByText('Three', { exact: true })).toBeInViewport({ ratio: 1 })

  backend.delay('GET /chat-groups/504/messages', 500, 1)
  await expect(async () => {
    await wheel(page, -1200)
    await expect(area(page).getByRole('status')).toBeVisible({ timeout: 100 })
  }).toPass()
  const row = await firstInView(page)
  const place = await topOf(row)
  await openProfile(row)
  const older = () => backend.received('GET /chat-groups/504/messages').at(-1)!
  await expect.poll(() => older().status).toBe(200)
  for (let number = 1; number <= 3; number++) await say('A long story. '.repeat(150))
  await page.goBack()
  await expect(row).toBeInViewport()
  expect(Math.abs((await topOf(row)) - place)).toBeLessThanOrEqual(1)
})
