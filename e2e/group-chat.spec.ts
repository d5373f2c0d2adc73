/*
 * Lets two people share a group in two browser pages, from its founding to its end, and then looks
 * at rooms in hidden tabs, for guests and behind other notifications. The steps of the long test
 * build on each other: the invitation is what the friend accepts, and leaving is what makes the
 * later request possible. Unread counts are compared with the number found at the start, so what
 * was waiting before does not matter. A message counts as read when its room is seen, not when it
 * arrives.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './test'

// The step without a network makes the browser complain about its WebSocket, which would otherwise
// count as an error of the page.
test.use({ expectedErrors: [/WebSocket connection/], actionTimeout: 10_000 })

const GROUP = 'Lantern makers'

const say = async (page: Page, text: string) => {
  await page.getByRole('textbox', { name: 'Message' }).fill(text)
  await page.keyboard.press('Enter')
}
/** In the list, which comes before what is spoken of it. */
const said = (page: Page, text: string) =>
  page.getByRole('region', { name: GROUP }).getByText(text).first()
const rowOf = (page: Page) => page.getByRole('button').filter({ hasText: GROUP })
async function openFromList(page: Page) {
  await page.getByRole('tab', { name: /Group chats/ }).click()
  await expect(page).toHaveURL(/center=groups/)
  await rowOf(page).click()
}
const openSettings = (page: Page) => page.getByRole('button', { name: GROUP, exact: true }).click()

/** What the bell of the creation home counts. */
async function unread(page: Page) {
  const bell = page.getByRole('button', { name: 'Notifications' })
  // The number is the text of the bell's image; without any text it is taken as 0.
  return Number((await bell.getByRole('img').textContent()) ?? 0)
}

test('two people share a group from its first day to its last', async ({
  page,
  signIn,
  openAs,
}) => {
  // Triples the time limit: the steps run one after another, and getting back online alone may
  // take up to 40 seconds.
  test.slow()
  await signIn()
  await page.goto('/en/creation')
  await page.goto('/en/notifications?center=groups')
  const friend = await openAs('ingrid.s')
  await friend.goto('/en/creation')
  // Read before the invitation goes out, as the base for the later counts.
  const before = await unread(friend)

  await test.step('make it and invite a friend', async () => {
    await page.getByRole('button', { name: 'New group' }).click()
    await page.getByRole('textbox', { name: 'Enter a group name' }).fill(GROUP)
    await page.getByRole('button', { name: /^Join approval/ }).click()
    await page.getByRole('menuitem', { name: 'Admin review' }).click()
    await page.getByRole('button', { name: 'Create', exact: true }).click()
    await expect(page).toHaveURL(/center=groups&groupId=\d+$/)
    await openSettings(page)
    await page.getByRole('button', { name: 'Add member' }).click()
    await page.getByRole('textbox').fill('ingrid.s')
    await page.keyboard.press('Enter')
    await page.getByRole('checkbox', { name: 'Ingrid Solberg' }).check()
    await page.getByRole('button', { name: 'Invite' }).click()
  })
  await test.step('the bell rings, and the friend comes in', async () => {
    // The invitation adds one: with 3 waiting before, the bell now shows 4.
    await expect.poll(() => unread(friend)).toBe(before + 1)
    await friend.getByRole('button', { name: 'Notifications' }).click()
    await friend.getByRole('button', { name: GROUP }).first().click()
    await friend.getByRole('button', { name: 'Accept invitation' }).click()
    await expect(friend.getByText('Joined the group')).toBeVisible()
    await openFromList(friend)
  })
  await test.step('they talk', async () => {
    // The owner still has the settings open from inviting and must go back to the room to see the
    // talk.
    await page.getByRole('button', { name: 'Back', exact: true }).click()
    await say(friend, 'What a lovely room')
    await expect(said(page, 'What a lovely room')).toBeVisible()
    await say(page, 'Make yourself at home')
    await expect(said(friend, 'Make yourself at home')).toBeVisible()
  })
  await test.step('what is unread waits on the bell until it is seen', async () => {
    await friend.getByRole('button', { name: 'Back', exact: true }).click()
    await expect(friend).toHaveURL(/\/en\/creation/)
    // The invitation is answered and the messages were seen in the room, so the bell is back at
    // its first number.
    await expect.poll(() => unread(friend)).toBe(before)
    // The friend is on the creation home, with no room open, so this message has to be counted.
    await say(page, 'Still there?')
    await expect.poll(() => unread(friend)).toBe(before + 1)
    await friend.getByRole('button', { name: 'Notifications' }).click()
    await openFromList(friend)
    await expect(said(friend, 'Still there?')).toBeVisible()
  })
  await test.step('nothing is lost in a tunnel', async () => {
    await friend.context().setOffline(true)
    await say(friend, 'Going under')
    // A message that cannot leave stays in the room with a button to send it again. Waiting for
    // that button makes sure the attempt failed before the network returns.
    await expect(friend.getByRole('button', { name: 'resend' })).toBeVisible()
    // Sent while the friend is away, so it has to be fetched after the connection is back.
    await say(page, 'Hello? Hello?')
    await friend.context().setOffline(false)
    await expect(said(friend, 'Hello? Hello?')).toBeVisible({ timeout: 40_000 })
    await friend.getByRole('button', { name: 'resend' }).click()
    await friend.getByRole('button', { name: 'Confirm' }).click()
    await expect(said(page, 'Going under')).toHaveCount(1)
    await expect(said(friend, 'Going under')).toHaveCount(1)
    await expect(friend.getByRole('button', { name: 'resend' })).toBeHidden()
  })
  await test.step('the friend leaves, and asks to come back', async () => {
    await openSettings(friend)
    await friend.getByRole('button', { name: 'Leave' }).click()
    await friend.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
    await expect(friend).toHaveURL(/\?center=groups$/)
    // The group has to leave the list as well, so that its row can later show that the friend was
    // let in.
    await expect(rowOf(friend)).toBeHidden()
    await friend.getByRole('button', { name: 'Search groups' }).click()
    const search = friend.getByRole('dialog')
    await search.getByRole('textbox').fill(GROUP)
    await friend.keyboard.press('Enter')
    await search.getByRole('button', { name: 'Join group' }).click()
    await expect(search.getByRole('button', { name: 'Applied' })).toBeVisible()
  })
  await test.step('the owner lets them in, and ends it all', async () => {
    await page.goto('/en/notifications')
    await page.getByRole('button', { name: 'Ingrid Solberg wants to join' }).first().click()
    await page.getByRole('button', { name: 'Approve' }).click()
    // Closes the search, which still lies over the list. The row behind it is there again after
    // the approval, without a reload.
    await friend.keyboard.press('Escape')
    await rowOf(friend).click()
    await expect(friend.getByRole('textbox', { name: 'Message' })).toBeVisible()
    await page.getByRole('button', { name: 'Edit' }).click()
    await page.getByRole('button', { name: 'Dissolve group' }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Dissolve' }).click()
    await expect(page).toHaveURL(/\?center=groups$/)
    await expect(friend.getByText('Group dissolved')).toBeVisible()
  })
})

test('what is said in a tab behind others waits until somebody looks', async ({
  page,
  backend,
  signIn,
}) => {
  // Plays a tab going behind others or coming back. The page itself stays in front; it just
  // reports otherwise.
  const turn = (hidden: boolean) =>
    page.evaluate((isHidden) => {
      // The document's own property covers the built-in one. It is configurable because the second
      // call defines it again.
      Object.defineProperty(document, 'hidden', { value: isHidden, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, hidden)
  const marks = () => backend.received('POST /chat-groups/502/messages/read').length
  await signIn()
  await page.goto('/en/notifications?center=groups&groupId=502')
  // Opening the room marks it as read for the first time. This has to be over before the tab is
  // hidden, or the counts below would mix.
  await expect.poll(marks).toBe(1)
  await turn(true)
  const friend = await backend.signIn('amara.draws')
  // The other person writes straight through the API and needs no page.
  await page.request.post('/api/chat-groups/502/messages', {
    headers: { authorization: `Bearer ${friend.accessToken}` },
    data: { type: 'text', content: 'Anybody awake?' },
  })
  const room = page.getByRole('region', { name: 'Night shift' })
  await expect(room.getByText('Anybody awake?').first()).toBeVisible()
  // Checked once the message is on the screen: it has arrived, yet no second mark was sent while
  // the tab was hidden.
  expect(marks()).toBe(1)
  await turn(false)
  await expect.poll(marks).toBe(2)
})

for (const width of [390, 1280]) {
  test(`a guest at ${width} px is asked once to sign in, and lands in the room`, async ({
    page,
  }) => {
    await page.setViewportSize({ width, height: 800 })
    await page.goto('/en/notifications?center=groups&groupId=503')
    // The guest is asked without having done anything. Once that is closed, the page itself says
    // that nobody is signed in.
    await page.getByRole('button', { name: 'Close' }).click()
    await expect(page.getByText('Not signed in').filter({ visible: true })).toHaveCount(1)
    await page.getByRole('button', { name: 'Sign in' }).filter({ visible: true }).click()
    await page.getByRole('button', { name: 'Log in' }).click()
    await page.getByLabel('Account').fill('demo')
    await page.getByLabel('Password', { exact: true }).fill('demo1234')
    // The button on the page has the same name, so the last one is taken.
    await page.getByRole('button', { name: 'Sign in' }).last().click()
    // The group's number was in the address from the start and must survive signing in, for nobody
    // chooses the room again.
    await expect(page.getByRole('textbox', { name: 'Message' })).toBeVisible()
  })
}

test('a room behind the notifications reads nothing, and waits for the way back', async ({
  page,
  backend,
  signIn,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 })
  await signIn()
  await page.goto('/en/notifications/group-chats?groupId=502')
  // The older form of the address leads to the present one and keeps its group.
  await expect(page).toHaveURL(/\/en\/notifications\?groupId=502&center=groups$/)
  const room = page.getByRole('region', { name: 'Night shift' })
  await expect(room).toBeVisible()
  const groups = page.getByRole('tab', { name: /^Group chats/ })
  const badge = groups.getByRole('img')
  // Taken while the room is open and before anything new is said in it.
  const before = Number(await badge.textContent())

  await page.getByRole('tab', { name: /^System/ }).click()
  await page.getByRole('tab', { name: 'Likes' }).click()
  // The group is gone from the address here, though the tab has to remember it for the way back.
  await expect(page).toHaveURL(/\/en\/notifications\?tab=like$/)
  const friend = await backend.signIn('amara.draws')
  await page.request.post('/api/chat-groups/502/messages', {
    headers: { authorization: `Bearer ${friend.accessToken}` },
    data: { type: 'text', content: 'Anybody awake?' },
  })
  // The message belongs to the room that was open before, and still counts as unread because the
  // room is out of sight.
  await expect(badge).toHaveText(String(before + 1))

  await groups.click()
  await expect(page).toHaveURL(/center=groups&groupId=502$/)
  await expect(room.getByText('Anybody awake?').first()).toBeVisible()
  // Seeing the room again takes the one message off: with 5 before, the badge goes from 6 back to
  // 5.
  await expect(badge).toHaveText(String(before))
  await page.reload()
  await expect(room.getByText('Anybody awake?').first()).toBeVisible()
  // After a reload the number is loaded afresh, so it was not merely cleared on the screen.
  await expect(badge).toHaveText(String(before))
})
