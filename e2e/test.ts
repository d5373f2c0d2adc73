import { test as base, type Page } from '@playwright/test'
import { type Backend, startBackend } from '../backend/server'
import { asKnownVisitor } from '../scripts/asKnownVisitor'

export { expect } from '@playwright/test'

interface Fixtures {
  /** Signs in before the page is opened: `await signIn()`. */
  signIn: (username?: string) => Promise<void>
  /** Another person, signed in on a desktop of their own: `const friend = await openAs('yuki_t')`. */
  openAs: (username: string) => Promise<Page>
  /** False (the default) starts as a visitor who has seen the launch clip and the way to the app. */
  firstVisit: boolean
  /** Console errors that a test brings about on purpose. */
  expectedErrors: RegExp[]
}

/** What the browser and the tracking script say of failed requests; a failing backend is part of many tests. */
const NETWORK_LINE = /^(Failed to load resource|tracker: )/

interface WorkerFixtures {
  backend: Backend
  /** The build of the client that is served. */
  distDir: string
}

export const test = base.extend<Fixtures & { fresh: void }, WorkerFixtures>({
  distDir: ['dist', { scope: 'worker', option: true }],
  backend: [
    async ({ distDir }, provide) => {
      const backend = await startBackend({ distDir, testControls: true })
      await provide(backend)
      await backend.close()
    },
    { scope: 'worker' },
  ],
  baseURL: ({ backend }, provide) => provide(backend.url),
  firstVisit: [false, { option: true }],
  expectedErrors: [[], { option: true }],
  fresh: [
    async ({ backend }, provide) => {
      backend.reset()
      await provide()
    },
    { auto: true },
  ],
  page: async ({ page, firstVisit, expectedErrors }, provide) => {
    const check = watchErrors(page, expectedErrors)
    if (!firstVisit) await page.addInitScript(asKnownVisitor)
    await provide(page)
    check()
  },
  signIn: ({ page, backend }, provide) =>
    provide(async (username) => storeSession(page, await backend.signIn(username))),
  openAs: async ({ browser, backend, expectedErrors }, provide) => {
    const opened: { page: Page; check: () => void }[] = []
    await provide(async (username) => {
      const page = await browser.newPage({
        baseURL: backend.url,
        locale: 'en-US',
        viewport: { width: 1280, height: 800 },
      })
      opened.push({ page, check: watchErrors(page, expectedErrors) })
      await page.addInitScript(asKnownVisitor)
      await storeSession(page, await backend.signIn(username))
      return page
    })
    // Left open, they would go on asking the backend during the next test.
    for (const { page } of opened) await page.close()
    for (const { check } of opened) check()
  },
})

/** Gives what fails the test if the page has had errors that nobody expects. */
function watchErrors(page: Page, expectedErrors: RegExp[]) {
  const errors: string[] = []
  page.on('pageerror', (error) => errors.push(String(error.stack ?? error)))
  page.on('console', (message) => {
    const text = message.text()
    if (message.type() === 'error' && !NETWORK_LINE.test(text)) errors.push(text)
  })
  return () => {
    const unexpected = errors.filter((text) => !expectedErrors.some((known) => known.test(text)))
    if (unexpected.length) throw new Error(`Errors in the page:\n${unexpected.join('\n')}`)
  }
}

async function storeSession(page: Page, session: Awaited<ReturnType<Backend['signIn']>>) {
  const state = {
    user: session.user,
    accessToken: session.accessToken,
    sessionId: session.sessionID,
    creditsBalance: null,
    subscriptionTier: null,
    isAuthenticated: true,
  }
  // Once per tab: a sign-out must hold over the reloads that follow it.
  await page.addInitScript((stored) => {
    if (sessionStorage.getItem('test:signed-in')) return
    sessionStorage.setItem('test:signed-in', '1')
    localStorage.setItem('user-storage', JSON.stringify({ state: stored, version: 0 }))
  }, state)
}
