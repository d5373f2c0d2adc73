/*
 * Measures the task list with 999 jobs, first while they appear and then while the page polls for
 * news. The history requests are answered from an array in this process, so a poll brings either
 * the same jobs or one changed job. For each case it reports how many changes the page made under
 * `main` and its longest task, which shows whether an unchanged answer leaves the page alone.
 */
import type { Browser, Page } from '@playwright/test'
import { startBackend } from '../backend/server'
import { seenBy, watchPage } from './watchPage'

const JOBS = 999

/**
 * Place 0 is the newest job, and each further place is a minute older. Place 7 gets the id
 * 9000000000000007, so ids keep one length and stay distinct.
 */
const job = (place: number, status: string) => ({
  id: `9${String(place).padStart(15, '0')}`,
  status,
  costInPoints: 8,
  createdAt: new Date(1.75e12 - place * 60_000).toISOString(),
  errorMessage: 'The model was overloaded. Your coins are back.',
  generationParameters: { prompt: `A quiet harbour at dawn, number ${place}`, ratio: '3:4' },
  aiTool: { name: 'text_to_image', displayName: { en: 'Text to image' }, cover: '' },
  cover: '/media/pictures/001.webp',
  resultUrls: [],
})

/** Counts the nodes that change from now on. */
const watchChanges = (page: Page) =>
  page.evaluate(() => {
    const counted = { changes: 0 }
    // Kept on `window` so that the later `changes` call can read it. Another `watchChanges` puts a
    // new object there, which starts again from zero.
    Object.assign(window, { counted })
    const options = { subtree: true, childList: true, attributes: true, characterData: true }
    new MutationObserver((list) => {
      // Adds up mutation records: several nodes inserted in one go can make a single record.
      counted.changes += list.length
    }).observe(document.querySelector('main')!, options)
  })
const changes = (page: Page) =>
  page.evaluate(() => (window as unknown as { counted: { changes: number } }).counted.changes)

/** What following a full task list costs a phone at a quarter of this machine's speed. */
export async function benchTasks(browser: Browser) {
  const backend = await startBackend({ port: 0, distDir: 'dist' })
  const { user, accessToken } = await backend.signIn()
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })

  const jobs = Array.from({ length: JOBS }, (_, place) => job(place, 'failed'))
  await page.route('**/api/ai-generations/history?*', (route) => {
    // The jobs go only to requests whose address does not contain "completed", so that they are
    // not listed twice.
    const data = route.request().url().includes('completed') ? [] : jobs
    const meta = { request_id: '', timestamp: '', pagination: { total: data.length } }
    return route.fulfill({ json: { success: true, data, meta } })
  })
  await page.addInitScript(
    (state) => {
      localStorage.setItem('mivo:welcome-shown', '1')
      localStorage.setItem('user-storage', JSON.stringify({ state, version: 0 }))
    },
    { user, accessToken, isAuthenticated: true },
  )
  await page.addInitScript(watchPage)
  await page.goto(`${backend.url}/en/creation/tasks`)
  await page.getByText('number 0').waitFor()
  await page.waitForTimeout(3000)
  const first = await seenBy(page)

  console.log(`\n${JOBS} jobs: longest task ${first.longestTask.toFixed(0)} ms while they appear`)
  for (const [name, changed] of [
    ['nothing new', 0],
    ['one job moved on', 1],
  ] as const) {
    // The route handler reads this same array, so the next poll delivers the changed job without a
    // new route.
    if (changed) jobs[0] = job(0, 'processing')
    await page.evaluate(watchPage)
    await watchChanges(page)
    // Long enough for the two polls that the printed line speaks of.
    await page.waitForTimeout(11_000)
    const { longestTask } = await seenBy(page)
    console.log(
      `two polls, ${name}: ${await changes(page)} changes, longest task ${longestTask.toFixed(0)} ms`,
    )
  }
  await context.close()
  await backend.close()
}
