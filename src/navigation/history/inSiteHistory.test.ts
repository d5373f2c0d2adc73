import { beforeEach, expect, test, vi } from 'vitest'

const push = window.history.pushState

/** What the browser does on a step: it gives the entry's own state back. */
function stepTo(idx: number) {
  window.history.replaceState({ idx }, '')
  window.dispatchEvent(new PopStateEvent('popstate'))
}

/** A fresh page: the tracker counts from the moment it is installed. */
async function openPage({
  index,
  idx,
  referrer = '',
  entries = 2,
}: { index?: number; idx?: number; referrer?: string; entries?: number } = {}) {
  vi.resetModules()
  delete window.__MIVO_IN_SITE_HISTORY_INSTALLED__
  window.history.replaceState(idx === undefined ? null : { idx }, '')
  vi.stubGlobal('navigation', index === undefined ? undefined : { currentEntry: { index } })
  Object.defineProperty(document, 'referrer', { value: referrer, configurable: true })
  vi.spyOn(window.history, 'length', 'get').mockReturnValue(entries)
  const history = await import('./inSiteHistory')
  const changed = vi.fn()
  history.subscribeInSiteHistory(changed)
  return { canGoBack: history.canGoBackInSite, changed }
}

beforeEach(() => {
  window.history.pushState = push
})

const { origin } = window.location

test.each([
  [{}, false],
  [{ referrer: 'https://elsewhere.example/en' }, false],
  [{ referrer: 'no address' }, false],
  [{ referrer: `${origin}/en` }, true],
  [{ referrer: `${origin}/en?tab=topic` }, true],
  // The payment page can stand on the same host.
  [{ referrer: `${origin}/api/payments/page/1` }, false],
  [{ referrer: window.location.href }, false],
  // In a tab of its own, from a link with the control key.
  [{ entries: 1, referrer: `${origin}/en` }, false],
  [{ index: 0, referrer: `${origin}/en` }, false],
  [{ index: 0 }, false],
  [{ index: 2 }, true],
  // Loaded anew.
  [{ idx: 2, referrer: window.location.href }, true],
])('a page opened with %o can go back: %s', async (opened, expected) => {
  expect((await openPage(opened)).canGoBack()).toBe(expected)
})

test('where the browser numbers the entries, it is asked after every step', async () => {
  const page = await openPage({ index: 0 })
  const at = (index: number) => vi.stubGlobal('navigation', { currentEntry: { index } })
  at(1)
  stepTo(0)
  expect(page.canGoBack()).toBe(true)
  stepTo(0)
  expect(page.changed).toHaveBeenCalledOnce()
  at(0)
  stepTo(0)
  expect(page.canGoBack()).toBe(false)
})

test('elsewhere the router’s numbers tell, forwards as well as back', async () => {
  const page = await openPage()
  window.history.pushState({ idx: 1, key: 'a' }, '', '/x')
  // A screen can add an entry of its own, with a copy of what the router has kept.
  window.history.pushState(window.history.state, '')
  expect(window.history.state).toEqual({ idx: 2, key: 'a' })
  expect([page.canGoBack(2), page.canGoBack(3)]).toEqual([true, false])
  stepTo(0)
  expect(page.canGoBack()).toBe(false)
  stepTo(1)
  expect([page.canGoBack(), page.canGoBack(2)]).toEqual([true, false])
})
