/*
 * Renders both trackers in a router and checks which views and clicks reach the mocked tracking
 * object. Every opening imports the trackers anew, so the current page, the previous page and the
 * last key, all kept at module level, begin empty. The tests then move through addresses and faked
 * time, since a view is only sent 80 ms after the last change of place.
 */
import { act } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { renderAt } from '#/test/renderAt'

const views = vi.fn()
const clicks = vi.fn()

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetModules()
  views.mockReset()
  clicks.mockReset()
  window.WebSDK = { track: { appPageView: views, pageClick: clicks } }
})

/** A new page load each: what was seen before is forgotten. */
async function open(address: string) {
  const { PageClickTracker } = await import('./PageClickTracker')
  const { PageViewTracker } = await import('./PageViewTracker')
  const { router } = renderAt(
    address,
    <>
      <PageViewTracker />
      <PageClickTracker />
      <button>Press</button>
      <div data-sdk-no-auto-click>
        <button>Quiet</button>
      </div>
    </>,
  )
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
  // Lets the view timer of the first page run out, so that page is already handled when a test
  // goes on.
  await wait(80)
  return {
    wait,
    // With less than 80 ms the next move comes before the view timer fires, and the effect's
    // cleanup cancels it.
    go: async (path: string, ms = 80) => {
      await act(() => router.navigate(path))
      await wait(ms)
    },
  }
}

const seen = () =>
  views.mock.calls.map(([view]) => [view.page_key, view.referrer_page_key] as string[])

function click({ x = 0, y = 0, button = 0, isTrusted = true, on = 'Press' } = {}) {
  const event = new MouseEvent('click', { bubbles: true, button, clientX: x, clientY: y })
  // Events made by code are not trusted and the tracker drops them, so the property is set on the
  // event itself.
  Object.defineProperty(event, 'isTrusted', { value: isTrusted })
  const target = [...document.querySelectorAll('button')].find((node) => node.textContent === on)!
  target.dispatchEvent(event)
}

test('a page is viewed once it has settled, and again only after another one', async () => {
  const { go } = await open('/en/creation')
  // A new query makes a new place, but the key stays "en_creation", so no view is sent. The next
  // two pages are left after 30 ms and never become a referrer either.
  await go('/en/creation?x=1')
  await go('/en/works-wall', 30)
  await go('/en/personal', 30)
  await go('/en/community?tab=topic')
  await go('/en/community?tab=creator')
  expect(seen()).toEqual([
    ['en_creation', ''],
    ['en_community_topic', 'en_creation'],
    ['en_community_creator', 'en_community_topic'],
  ])
})

test('a sign-in callback is no page, and the page after it is new', async () => {
  const { go } = await open('/en/creation')
  await go('/en/auth/oauth-callback?token=SECRET')
  click()
  // The callback clears the last key but not the current page. So the same page is reported again,
  // with itself as the referrer.
  await go('/en/creation')
  expect(seen()).toEqual([
    ['en_creation', ''],
    ['en_creation', 'en_creation'],
  ])
  expect(clicks).not.toHaveBeenCalled()
})

test('a page that the service missed is told at the next change', async () => {
  delete window.WebSDK
  const { go } = await open('/en/creation')
  // The failed report left neither a last key nor a current page, so the next change of place
  // sends the view, still without a referrer.
  window.WebSDK = { track: { appPageView: views } }
  await go('/en/creation?x=1')
  expect(seen()).toEqual([['en_creation', '']])
})

test('clicks carry where people came from before this page', async () => {
  const { go, wait } = await open('/en/creation')
  click()
  await go('/en/works-wall')
  // Both clicks are at 0, 0. With the 80 ms of the move they lie 380 ms apart, past the 300 ms in
  // which the second could pass for a repeat.
  await wait(300)
  click()
  const told = clicks.mock.calls.map(([event]) => [event.page_key, event.referrer_page_key])
  expect(told).toEqual([
    ['en_creation', ''],
    ['en_works_wall', 'en_creation'],
  ])
})

// The limits are 300 ms and 10 px on each axis, and both must be kept for a repeat. The last three
// cases are 99 px away, so it is the button, the missing trust or the opt-out that drops them, not
// their nearness.
test.each([
  ['250 ms later, 8 px away', { x: 8 }, 250, 1],
  ['350 ms later', {}, 350, 2],
  ['11 px away', { y: 11 }, 0, 2],
  ['with another button', { x: 99, button: 2 }, 0, 1],
  ['by a script', { x: 99, isTrusted: false }, 0, 1],
  ['where the screen wants none', { x: 99, on: 'Quiet' }, 0, 1],
])('a second click %s', async (_, second, after, count) => {
  const { wait } = await open('/en/creation')
  click()
  await wait(after)
  click(second)
  expect(clicks).toHaveBeenCalledTimes(count)
})

test('the download page reports its own clicks', async () => {
  await open('/en/download')
  click()
  expect(views).toHaveBeenCalledOnce()
  expect(clicks).not.toHaveBeenCalled()
})
