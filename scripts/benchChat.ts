/*
 * Measures one big chat room in three phases: opening it from the list, scrolling up through it,
 * and receiving a stream of new messages. The room's whole history is first gathered from the
 * backend and then served to the page as a single answer, so that the page holds everything before
 * the measuring starts. `watchPage` runs before each phase and `seenBy` reads the result after it.
 * The phases build on each other: scrolling and talking both need the room that `openAgain` left
 * open.
 */
import type { Browser, Page } from '@playwright/test'
import { type Backend, startBackend } from '../backend/server'
import { callerOf } from '../backend/testClient'
import { seenBy, watchPage } from './watchPage'

const GROUP = '504'
/**
 * Has to occur in the text of the group's card and be the exact `aria-label` of its room, because
 * `openAgain` finds both by it.
 */
const NAME = 'One picture a day'
const SECONDS = 10
const PUSHES_A_SECOND = 50

/** All that was ever said in the group, newest first, as one page of the service. */
async function everythingSaid(backend: Backend, token: string) {
  const rows: unknown[] = []
  // Has no upper bound: it ends only when an answer says that there is no next page.
  for (let page = 1; ; page++) {
    const answer = await callerOf(backend, token)(
      'GET',
      `/chat-groups/${GROUP}/messages?page=${page}&size=100`,
    )
    rows.push(...(answer.data as unknown[]))
    if (!answer.pagination.has_next) return rows
  }
}

/** Opens the group from the list: how long until its room stands there, and whether it is complete. */
const openAgain = (page: Page, last: string) =>
  page.evaluate(
    async ([name, text]) => {
      const cards = [...document.querySelectorAll<HTMLElement>('[role="button"]')]
      // Taken after the cards are collected, so that the search for them is mostly left out of the
      // time.
      const pressed = performance.now()
      cards.find((card) => card.textContent.includes(name!))!.click()
      let room: Element | null = null
      while (!room) {
        // Looks once a frame, so the time is that of the first frame callback that finds the room,
        // not of the moment it was inserted.
        await new Promise(requestAnimationFrame)
        room = document.querySelector(`section[aria-label="${name}"]`)
      }
      const ms = performance.now() - pressed
      const area = room.querySelector('[data-group-chat-message-list]')
      const newest = [...(area?.querySelectorAll('[data-message-id]') ?? [])].at(-1)
      if (!area || !newest?.textContent.includes(text!)) return { ms, isComplete: false }
      // How far the newest row ends above the lower edge of the list. With the edge at 800 and the
      // row ending at 780 it is 20, which passes; a negative value means that the row is cut off
      // below.
      const toEnd = area.getBoundingClientRect().bottom - newest.getBoundingClientRect().bottom
      return { ms, isComplete: toEnd >= 0 && toEnd < 50 }
    },
    [NAME, last],
  )

/** Scrolls up through everything and gives the furthest that any row in view strayed from its way. */
const scrollUp = (page: Page) =>
  page.evaluate(async () => {
    const area = document.querySelector('[data-group-chat-message-list]')!
    let [strayed, mostRows] = [0, 0]
    for (let step = 0; step < 400; step++) {
      const { top } = area.getBoundingClientRect()
      // The first row that starts inside the visible area serves as the mark for this step; each
      // step picks a new one.
      const row = [...area.querySelectorAll('[data-message-id]')].find(
        (one) => one.getBoundingClientRect().top >= top,
      )!
      const before = row.getBoundingClientRect().top
      // Scrolling up by 300 should move the row down by 300. A row at 120 that ends at 425 gives
      // 425 - 120 - 300, so it strayed by 5. This holds only while 300 px are left above; all 400
      // steps together need 120,000 px.
      area.scrollTop -= 300
      await new Promise(requestAnimationFrame)
      await new Promise(requestAnimationFrame)
      // A row that was taken out of the page has an empty rectangle, which would count as a huge
      // jump.
      if (row.isConnected) {
        strayed = Math.max(strayed, Math.abs(row.getBoundingClientRect().top - before - 300))
      }
      mostRows = Math.max(mostRows, area.querySelectorAll('[data-message-id]').length)
    }
    return { strayed, mostRows }
  })

async function talk(backend: Backend) {
  const { accessToken } = await backend.signIn('ingrid.s')
  const say = callerOf(backend, accessToken)
  await say('POST', `/chat-groups/${GROUP}/members`)
  for (let second = 0; second < SECONDS; second++) {
    // Started before the pushes, so that their waits run inside this second: 50 waits of 16 ms
    // take about 800 ms, and `next` fills up the rest.
    const next = new Promise((done) => setTimeout(done, 1000))
    for (let push = 0; push < PUSHES_A_SECOND; push++) {
      // Not awaited, so that a slow answer does not lower the rate.
      void say('POST', `/chat-groups/${GROUP}/messages`, { type: 'text', content: `Hi ${push}` })
      await new Promise((done) => setTimeout(done, 800 / PUSHES_A_SECOND))
    }
    await next
  }
}

/** What a room of 5,000 messages costs a phone at a quarter of this machine's speed. */
export async function benchChat(browser: Browser) {
  const backend = await startBackend({ port: 0, distDir: 'dist' })
  const { user, accessToken } = await backend.signIn()
  const rows = await everythingSaid(backend, accessToken)
  const context = await browser.newContext({ viewport: { width: 1280, height: 844 } })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const newestPage = `**/chat-groups/${GROUP}/messages?page=1&*`
  // Answers the request for the first page with all rows. The empty pagination names no further
  // page.
  await page.route(newestPage, (route) =>
    route.fulfill({ json: { success: true, data: rows, meta: { pagination: {} } } }),
  )
  await page.addInitScript(
    (state) => {
      localStorage.setItem('mivo:welcome-shown', '1')
      localStorage.setItem('user-storage', JSON.stringify({ state, version: 0 }))
    },
    { user, accessToken, isAuthenticated: true },
  )
  await page.goto(`${backend.url}/en/notifications?center=groups&groupId=${GROUP}`)
  const messages = page.locator('[data-message-id]')
  await messages.last().waitFor()
  // Remembered as the text by which `openAgain` checks that the newest message is there.
  const last = (await messages.last().locator('p').last().textContent())!
  await page.unroute(newestPage)
  // Moves to another group, so that the measured one has to be opened anew from the list.
  await page
    .getByRole('button', { name: /Tiny planets club/ })
    .first()
    .click()
  await page.waitForTimeout(3000)

  await page.evaluate(watchPage)
  const opened = await openAgain(page, last)
  await page.waitForTimeout(2000)
  const opening = await seenBy(page)
  await page.evaluate(watchPage)
  const { strayed, mostRows } = await scrollUp(page)
  const scrolling = await seenBy(page)
  await page.evaluate(watchPage)
  await talk(backend)
  const talking = await seenBy(page)

  console.log(
    `\nA room of ${rows.length} messages: ${opened.isComplete ? 'complete' : 'INCOMPLETE'} in its first frame, ` +
      `${opened.ms.toFixed(0)} ms after the tap, longest task ${opening.longestTask.toFixed(0)} ms; ` +
      `scrolled up: at most ${mostRows} rows, none moved by itself more than ${strayed.toFixed(1)} px, ` +
      `longest task ${scrolling.longestTask.toFixed(0)} ms; ` +
      `${PUSHES_A_SECOND} messages a second: longest task ${talking.longestTask.toFixed(0)} ms`,
  )
  await context.close()
  await backend.close()
}
