import { beforeEach, expect, test, vi } from 'vitest'

/** A fresh page: the tracker counts from the moment it is installed. */
async function openPage({
  index,
  referrer = '',
  entries = 2,
}: { index?: number; referrer?: string; entries?: number } = {}) {
  vi.resetModules()
  delete window.__MIVO_IN_SITE_HISTORY_INSTALLED__
  vi.stubGlobal('navigation', index === undefined ? undefined : { currentEntry: { index } })
  Object.defineProperty(document, 'referrer', { value: referrer, configurable: true })
  vi.spyOn(window.history, 'length', 'get').mockReturnValue(entries)
  const history = await import('./inSiteHistory')
  const changed = vi.fn()
  history.subscribeInSiteHistory(changed)
  return {
    canGoBack: history.canGoBackInSite,
    changed,
    push: () => window.history.pushState(null, '', '/x'),
    pop(to?: number) {
      if (to !== undefined) vi.stubGlobal('navigation', { currentEntry: { index: to } })
      window.dispatchEvent(new PopStateEvent('popstate'))
    },
  }
}

const push = window.history.pushState
beforeEach(() => {
  window.history.pushState = push
})

test.each([
  [{}, false],
  [{ referrer: 'https://elsewhere.example/' }, false],
  [{ referrer: 'no address' }, false],
  [{ referrer: `${window.location.origin}/en` }, true],
  [{ referrer: window.location.href }, false],
  // In a tab of its own, from a link with the control key.
  [{ entries: 1, referrer: `${window.location.origin}/en` }, false],
  [{ index: 0, referrer: `${window.location.origin}/en` }, false],
  [{ index: 0 }, false],
  [{ index: 2 }, true],
])('a page opened with %o can go back: %s', async (opened, expected) => {
  expect((await openPage(opened)).canGoBack()).toBe(expected)
})

test('steps of the router and of the browser move the count, and only changes are told', async () => {
  const page = await openPage({ index: 0 })
  page.push()
  page.push()
  expect(page.changed).toHaveBeenCalledTimes(2)
  page.pop(1)
  expect(page.canGoBack()).toBe(true)
  page.pop(1)
  expect(page.changed).toHaveBeenCalledTimes(3)
  page.pop(0)
  expect(page.canGoBack()).toBe(false)
})

test('without a navigation index every step counts back, never below the first page', async () => {
  const page = await openPage()
  page.push()
  page.pop()
  page.pop()
  expect(page.canGoBack()).toBe(false)
  page.push()
  expect(page.canGoBack()).toBe(true)
})
