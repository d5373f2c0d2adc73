/*
 * Drives the groups side of the notification centre in a browser, against a backend that a test
 * can also call as somebody else or make fail. Every test signs in through the page first. Where
 * another person has to act meanwhile, the test gets that person's token from backend.signIn and
 * posts past the page, so the page can learn of it only from the backend. The expected counts
 * build on each other within a test and on the data the backend starts with, so steps cannot be
 * swapped or left out.
 */
import { expect, test } from './test'

const LIST = '/en/notifications?center=groups'

test('an owner decides who is in the group and what it is called', async ({ page, signIn }) => {
  await signIn()
  await page.goto(`${LIST}&groupId=502&settings=applications`)
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  // The room behind the settings says the same.
  const shown = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true })
  // Each step uses up one of these three requests: a rejection leaves 2 and the members stay at 9,
  // an approval makes them 10, and the removal further down brings them back to 9.
  await expect(button('Approve')).toHaveCount(3)
  await button('Reject').first().click()
  await expect(button('Approve')).toHaveCount(2)
  await expect(shown('9 members')).toBeVisible()
  await button('Approve').first().click()
  await expect(shown('10 members')).toBeVisible()

  await page.getByRole('tab', { name: 'Members' }).click()
  await expect(shown('Amara Okafor')).toBeVisible()
  await button('Remove').first().click()
  // The first press only asks. The search is narrowed to the dialog because the list behind it has
  // buttons of the same name.
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click()
  await expect(shown('9 members')).toBeVisible()
  // Counts visible matches only, so a hidden copy of the name elsewhere in the page would not fail
  // this.
  await expect(shown('Amara Okafor')).toHaveCount(0)

  const name = page.getByLabel('Enter a group name')
  await button('Edit').click()
  await name.fill('Prompt kitchen')
  await button('Save').click()
  await expect(page.getByText('This group name already exists')).toBeVisible()
  // The refused name leaves the form open, so the next one goes into the same field without
  // pressing Edit again.
  await name.fill('Late shift')
  await button('Save').click()
  await expect(shown('Late shift')).toBeVisible()
  await button('Edit').click()
  // One successful change uses up the right to rename: the form opens again, but its name field is
  // locked.
  await expect(name).toBeDisabled()
})

test('a request that came meanwhile is there when its notification is opened', async ({
  page,
  backend,
  signIn,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 })
  await signIn()
  await page.goto('/en/notifications')
  const notification = page.getByRole('button', { name: /wants to join/ }).first()
  await notification.click()
  const reject = page.getByRole('button', { name: 'Reject', exact: true })
  // Waits for the count to fall, 3 to 2 to 1 to 0, before the next press; otherwise first() could
  // hit the button of a request that is already on its way out.
  for (const left of [2, 1, 0]) {
    await reject.first().click()
    await expect(reject).toHaveCount(left)
  }
  await page.getByRole('tab', { name: 'Members' }).click()
  await page.getByRole('tab', { name: /^System/ }).click()

  const { accessToken } = await backend.signIn('ingrid.s')
  await page.request.post('/api/chat-groups/502/applications', {
    headers: { authorization: `Bearer ${accessToken}` },
    data: {},
  })
  // The list was emptied above, so a single request can show up only if opening the notification
  // asks the backend again.
  await notification.click()
  await expect(reject).toHaveCount(1)
})

test('on phones the focus follows what opens over the groups, and comes back', async ({
  page,
  signIn,
}) => {
  await page.setViewportSize({ width: 390, height: 800 })
  await signIn()
  await page.goto(LIST)
  const button = (name: string | RegExp) => page.getByRole('button', { name }).first()
  // Waits for the new heading before pressing Tab, as an earlier Tab would still move through the
  // old screen. One Tab must then reach the first button, which shows that the focus went to the
  // start of what opened and did not stay at the pressed button.
  const opensBefore = async (pressed: string | RegExp, title: string, first: string) => {
    await button(pressed).press('Enter')
    await expect(page.getByRole('heading', { name: title, level: 1 })).toBeVisible()
    await page.keyboard.press('Tab')
    await expect(button(first)).toBeFocused()
  }
  await opensBefore('New group', 'Create group', 'Back')
  await expect(page.getByRole('dialog', { name: 'Create group' })).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(button('New group')).toBeFocused()

  await opensBefore(/^Night shift/, 'Night shift', 'Back')
  // The same name is pressed twice on purpose: first the entry in the list, then the button in the
  // room it opened. Both screens are headed by the group's name.
  await opensBefore('Night shift', 'Night shift', 'Back')
  await opensBefore('Edit', 'Edit group', 'Back')
  // The focus is still on Back from the last opensBefore, so Enter closes the edit form.
  await page.keyboard.press('Enter')
  await expect(button('Edit')).toBeFocused()
  await button('Back').press('Enter')
  await expect(button('Night shift')).toBeFocused()
})

test('the list of groups follows what happens in them', async ({ page, signIn, backend }) => {
  const total = page.getByRole('tab', { name: /^Group chats/ }).getByRole('img')
  const rows = page.getByRole('button').filter({ has: page.getByRole('heading', { level: 3 }) })
  const say = async (groupId: number, content: string) => {
    const { accessToken } = await backend.signIn('amara.draws')
    await page.request.post(`/api/chat-groups/${groupId}/messages`, {
      headers: { authorization: `Bearer ${accessToken}` },
      data: { type: 'text', content },
    })
  }
  // Set before the page opens and good for two calls, because the list and the bell each ask once.
  // Both failures must be used up before Retry, or the retry would be refused too.
  backend.fail('GET /chat-groups', 503, 'The groups are resting', { times: 2 })
  await signIn()
  await page.goto(LIST)
  await expect(page.getByText('The groups are resting')).toBeVisible()
  // The bell has asked as well.
  await expect.poll(() => backend.received('GET /chat-groups').length).toBe(2)
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(rows).toHaveCount(5)
  await expect(total).toHaveText('16')

  await say(502, 'Anybody awake?')
  // Reads the whole row as one text: the name, the latest message, and the unread count 1 at the
  // end. The group must also have moved to the top.
  await expect(rows.first()).toHaveText(/^Night shift.*Anybody awake\?.*1$/)
  await expect(total).toHaveText('17')

  backend.fail('POST /chat-groups/read-all', 503, 'Not now', { times: 1 })
  await page.getByRole('button', { name: 'Mark all read' }).click()
  await expect(page.getByText('Not now')).toBeVisible()
  // A refused call must not clear the badge: 16 became 17 with the message, and it stays 17 until
  // the second press succeeds.
  await expect(total).toHaveText('17')
  await page.getByRole('button', { name: 'Mark all read' }).click()
  await expect(total).toHaveCount(0)

  await page.getByRole('button', { name: 'Search groups' }).click()
  await page.getByRole('textbox').fill('deep blue')
  await page.keyboard.press('Enter')
  const found = page.getByRole('heading', { name: 'Deep blue' }).last()
  await expect(found).toBeVisible()
  await page.getByRole('button', { name: 'Join group' }).last().click()
  await found.click()
  await expect(page.getByText('11 members')).toBeVisible()
})
