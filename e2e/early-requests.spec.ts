/*
 * Checks that the requests listed for a screen reach the backend once while the main script is
 * still held back, and that the app then takes their answers instead of asking again.
 */
import { firstRequests } from '../scripts/firstRequests'
import { expect, test } from './test'

for (const [screen, requests] of Object.entries(firstRequests)) {
  for (const person of ['a guest', 'somebody signed in']) {
    test(`${screen} asks ${person}'s first questions once, while its scripts load`, async ({
      page,
      backend,
      signIn,
    }) => {
      if (person !== 'a guest') await signIn()
      const id = '1900000000000000001'
      const asked = Object.keys(requests).map((path) => path.replace('{id}', id))
      const timesAsked = () => {
        const received = backend
          .received()
          .map(({ path, query }) => decodeURIComponent(`${path}?${new URLSearchParams(query)}`))
        return asked.map((path) => received.filter((one) => one.replace(/\?$/, '') === path).length)
      }
      const once = asked.map(() => 1)
      // The script goes on only after the requests have arrived, so it cannot be the app that sent
      // them.
      await page.route('**/assets/index-*.js', async (route) => {
        await expect.poll(timesAsked).toEqual(once)
        await route.continue()
      })
      await page.goto(`/en/${screen}${screen.endsWith('/ai-tool') ? `?id=${id}` : ''}`)
      // What nobody takes, the app asks for in other words. It goes by itself after ten seconds.
      await expect
        .poll(() => page.evaluate(() => Object.keys(window.__mivoEarly ?? {})), { timeout: 5000 })
        .toEqual([])
      // Counted again now that the app has run: a second request of the same kind would make a 2.
      expect(timesAsked()).toEqual(once)
    })
  }
}
