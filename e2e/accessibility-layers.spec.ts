/*
 * Opens the app's dialogs, lists and other layers one after another and checks each for
 * accessibility. Tests walk through the app as a person would, with press to open something, look
 * to wait for it and check it, and close to get back to what lies below. The steps of a test build
 * on each other, so a layer left open or closed too early changes what the next step meets.
 */
import type { Page } from '@playwright/test'
import { callerOf } from '../backend/testClient'
import { expectAccessible } from './expectAccessible'
import { expect, test } from './test'

// Reduced motion asks the app to leave out animations that a check could catch halfway.
// Playwright's actions have no time limit of their own by default, so a button that never comes
// would otherwise use up the whole test.
test.use({ contextOptions: { reducedMotion: 'reduce' }, actionTimeout: 10_000 })

/**
 * A name given as a string matches any part of the label in any case, so several buttons may fit;
 * first() takes the earliest in the document instead of failing on the ambiguity.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).first().click()
/**
 * The id is put together as text: '01' gives 1900000000000000001, which is more than a JavaScript
 * number holds exactly.
 */
const tool = (id: string) => `/en/creation/tools/ai-tool?id=19000000000000000${id}`

/** Looks at what has opened, once it stands. */
async function look(page: Page, what: string, opened = page.getByRole('dialog').last()) {
  // The default is the last dialog in the document, so a caller whose layer is no dialog must pass
  // something that shows it has opened. That element only tells when to begin: expectAccessible is
  // given the whole page.
  await expect(opened).toBeVisible()
  // Content that arrives after the layer itself should be there before the check.
  await page.waitForLoadState('networkidle')
  await expectAccessible(page, what)
}
const close = (page: Page) => page.keyboard.press('Escape')

test('everybody can sign in', async ({ page }) => {
  await page.goto(tool('01'))
  await look(page, 'the invitation to sign in')
  await press(page, 'Create account')
  await look(page, 'registration')
  await press(page, 'Login')
  await look(page, 'sign-in')
  await page.getByLabel('Account').fill('demo')
  // Without exact, the label would also match longer ones that contain the word.
  await page.getByLabel('Password', { exact: true }).fill('not-this-1')
  await press(page, 'Sign in')
  await look(page, 'help after a wrong password')
  // Takes away the help alone; the sign-in below it has to stay, since the next button is pressed
  // there.
  await close(page)
  await press(page, 'Forgot password?')
  await look(page, 'a new password')
})

test('everybody can look at works and talk about them', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/works-wall?type=image')
  await page.getByRole('article').first().getByRole('button').first().click()
  await look(page, 'a picture of the wall')
  await press(page, 'Image 1')
  await look(page, 'the picture up close')
  await page.goto('/en/works-wall')
  await page.getByRole('article').nth(1).getByRole('button').first().click()
  await look(page, 'a clip of the wall')
  await press(page, 'Comments')
  await look(page, 'the comments of a clip')

  await page.goto('/en/community')
  await page
    .getByRole('article')
    .first()
    .getByRole('button', { name: /^Comments/ })
    .click()
  await look(page, 'a post and its comments')
  await page.goto('/en/short-video')
  await page.getByRole('tab', { name: 'Drama' }).click()
  await press(page, '下一集')
  await look(page, 'a series')
})

test('everybody can check in and top up', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/daily-checkin')
  // Nothing is pressed before this: the dialog opens by itself on arrival, and the calendar
  // appears once it is confirmed.
  await look(page, 'the news of a check-in')
  await press(page, 'Got it')
  await look(page, 'the calendar of check-ins')

  await page.goto('/en/works-wall')
  await page.getByRole('group', { name: /^Top-up/ }).click()
  await press(page, /^Pay ¥30/)
  await press(page, /^Later/)
  await look(page, 'the question after a payment')
})

test('everybody can leave the coin shop', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/works-wall')
  await page.getByRole('group', { name: /^Top-up/ }).click()
  // Leaving waits until a price can be paid, so that the offer is asked for from a shop that has
  // finished loading.
  await expect(page.getByRole('button', { name: /^Pay ¥30/ })).toBeEnabled()
  await press(page, 'Back')
  await look(page, 'the offer to those who leave')
})

test('everybody can make things', async ({ page, signIn }) => {
  await signIn()
  await page.goto(tool('01'))
  await page.getByRole('combobox', { name: 'Style' }).click()
  // The choices open as a listbox and not as a dialog, so the default of look would not find them.
  await look(page, 'a list to search', page.getByRole('listbox'))
  await page.goto(tool('02'))
  await press(page, /upload/i)
  await look(page, 'the choice of an asset')
  await page.goto('/en/creation/tasks?tab=records')
  await press(page, 'View')
  await look(page, 'a result')
  await close(page)
  await press(page, 'more')
  await page.getByRole('menuitem', { name: 'Delete' }).click()
  await look(page, 'the question before a deletion')
})

test('everybody can publish', async ({ page, signIn, backend }) => {
  // The question concerns new accounts, so one is registered straight at the backend before
  // signing in with it.
  await callerOf(backend)('POST', '/auth/register', { username: 'newbie', password: 'letters1' })
  await signIn('newbie')
  await page.goto('/en/publish')
  await look(page, 'what publishing asks of new accounts')
})

test('everybody can go on with a draft', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/publish')
  await page.getByRole('textbox', { name: /^Share your/ }).fill('Half a thought')
  // The draft has to survive a reload without having been saved by hand; the button to load it
  // shows that the question has come.
  await page.reload()
  await look(page, 'the question about a draft', page.getByRole('button', { name: 'Load Draft' }))
})

test('everybody can put a drama together', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/creation/ai-short-drama/create?id=d101')
  await press(page, 'New Segment')
  await look(page, 'the settings of a segment')
  // Pairs the text that opens a picker with the title of the dialog that it opens.
  for (const [prompt, title] of [
    ['Tap to add character', 'Add Character'],
    ['Add voice', 'Voice'],
    ['Tap to add scene', 'Add Scene'],
  ] as const) {
    await page.getByText(prompt).click()
    const picker = page.getByRole('dialog', { name: title, exact: true })
    // The settings of the segment are a visible dialog already, so look could settle for them if
    // the picker were not awaited first.
    await expect(picker).toBeVisible()
    await look(page, title)
    // Takes the third button of the picker as the choice, so this depends on the order of the
    // buttons there.
    await picker.getByRole('button').nth(2).click()
    await picker.getByRole('button', { name: 'Confirm' }).click()
    // The next prompt lies in the settings below, which the picker must have left free.
    await expect(picker).toBeHidden()
  }
  // Closes the settings of the segment, since Compose is pressed on the page behind them.
  await close(page)
  await press(page, 'Compose')
  await press(page, /^Save Save to drafts/)
  await look(page, 'the name of a drama')
})

test('everybody can meet in groups', async ({ page, signIn }) => {
  await signIn()
  const groups = '/en/notifications?center=groups'
  await page.goto(`${groups}&groupId=502`)
  // The group opens from the address alone; its message field marks the moment when the room is
  // ready.
  await look(page, 'a room', page.getByRole('textbox', { name: 'Message' }))
  await page.goto(`${groups}&groupId=502&settings=applications`)
  await look(page, 'who wants to join', page.getByRole('button', { name: 'Approve' }).first())
  await page.getByRole('tab', { name: 'Members' }).click()
  await look(page, 'who is there', page.getByRole('button', { name: 'Remove' }).first())
  await press(page, 'Add member')
  await look(page, 'whom to invite', page.getByRole('textbox').first())
  await page.goto(groups)
  await press(page, 'Search groups')
  await look(page, 'the search for groups', page.getByRole('textbox'))
  await close(page)
  await press(page, 'New group')
  await look(page, 'a new group', page.getByRole('textbox', { name: 'Enter a group name' }))
})

test('everybody can settle who they are', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/personal/settings')
  await press(page, 'Delete account')
  await look(page, 'the end of an account')
  await page.goto('/en/personal/profile')
  await press(page, /^Nickname/)
  await look(page, 'a new name')
  await page.goto('/en/creation')
  // Either label will do, and the anchors keep longer ones out.
  await press(page, /^(Join official group|Contact official support)$/)
  await look(page, 'the way to the official group')
})
