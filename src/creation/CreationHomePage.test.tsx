/*
 * Renders the creation home at `/en/creation` against canned backend answers, clicks what a
 * visitor would click and compares the resulting address or the UI store. `open` sets up the
 * answers and the page and returns a reader for the current address. The stores and the list
 * memories outlive a single render, so the hooks around each test reset the session and the lists.
 */
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from '#/core/session/useUserStore'
import { applyActivityStatus } from '#/data/activities/activityFlags'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import { getAppMessage, setAppMessage } from '#/ui/feedback'
import CreationHomePage from './CreationHomePage'
import { corePlayList, templateList } from './home/useHomeList'

const tool = { displayName: { en: 'Sketch' }, isActive: true }
/**
 * The slash in 'c/1' shows whether ids are encoded. Tool 43 shares the name of 42 but is inactive,
 * and category c2 has no active tool at all, so neither may appear.
 */
const templates = [
  {
    id: 'c/1',
    displayName: { en: 'Pictures' },
    tools: [
      { ...tool, id: 42 },
      { ...tool, id: 43, isActive: false },
      { ...tool, id: 44, name: 'ai_comic_scripts', displayName: { en: 'Comic' } },
    ],
  },
  { id: 'c2', displayName: { en: 'Asleep' }, tools: [{ ...tool, id: 45, isActive: false }] },
]
const player = { id: 9, email: 'a@b.c', emailVerified: true }

beforeEach(() => {
  fakeIntersections()
  // Idle work runs in a plain timer; its id is a timer id, which is why `clearTimeout` can stand
  // in for the cancelling call.
  vi.stubGlobal('requestIdleCallback', (run: () => void) => setTimeout(run))
  vi.stubGlobal('cancelIdleCallback', clearTimeout)
  useUserStore.getState().clearAuth()
})
afterEach(() => {
  // Otherwise the next test could start with the lists of this one.
  corePlayList.memory = templateList.memory = undefined
})

/**
 * `link` goes into the banner's only slide, `play` is spread over the only core play card.
 */
function open({ link = '', play = {} }: { link?: string; play?: object }) {
  answer({
    'GET /background-images/key/homepage-banner': {
      id: 'b',
      title: 'Banner',
      banner: { pc: ['/b.webp'], h5: ['/b.webp'], link: [link] },
    },
    'GET /categories': [{ id: 'p', description: 'Play', ...play }],
    'GET /ai-tool-categories': templates,
  })
  const { router } = renderAt(
    '/en/creation',
    <NavigationTransitionProvider locale="en">
      <CreationHomePage />
    </NavigationTransitionProvider>,
  )
  // A function rather than a value, so that it reads the address after the clicks.
  return () => router.state.location.pathname + router.state.location.search
}
const press = async (text: string) => fireEvent.click(await screen.findByText(text))

// An empty link has a default target, two or three slashes after `inner:` mean the same,
// `download:` ignores what follows, and white space is trimmed. An unknown dialog leaves the page
// where it is and warns once.
test.each([
  ['', '/en/creation/tools/one-stop'],
  ['inner://download', '/en/download'],
  ['inner:///download', '/en/download'],
  ['download://anything', '/en/download'],
  ['inner://personal', '/en/personal'],
  [' /creation/tools ', '/en/creation/tools'],
  ['modal:nothing', '/en/creation'],
])('a slide with the link "%s" leads to %s', async (link, path) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const at = open({ link })
  await press('Banner')
  expect(at()).toBe(path)
  expect(warn).toHaveBeenCalledTimes(link.startsWith('modal') ? 1 : 0)
})

test('links to dialogs ask guests to sign in and tell others that they are', async () => {
  open({ link: 'modal: login ' })
  await press('Banner')
  expect(useUIStore.getState()).toMatchObject({ isLoginModalOpen: true, loginModalMode: 'login' })
  useUIStore.getState().hideLoginModal()
  act(() => useUserStore.getState().setAuth(player, 't'))
  const info = vi.fn()
  // Only `info` is replaced; the other message methods stay in place.
  setAppMessage({ ...getAppMessage(), info })
  await press('Banner')
  // Cleared before the assertions, so a failing one cannot leave the spy behind.
  setAppMessage(null)
  expect(info).toHaveBeenCalledWith('您已经登陆，无需重复登陆操作')
  expect(useUIStore.getState().isLoginModalOpen).toBe(false)
})

// The first three lead on, with 'a b' encoded as `a%20b`. An empty id, a script address and the
// closed comic card must neither navigate nor open a window.
test.each([
  [{ targetType: 'ai-tool', targetId: '7' }, '/en/creation/tools/ai-tool?id=7'],
  [{ targetType: 'category', targetId: 'a b' }, '/en/creation/tools?categoryId=a%20b'],
  [{ targetType: 'one-stop-tool', targetId: '7' }, '/en/creation/tools/one-stop'],
  [{ targetType: 'ai-tool', targetId: '' }, '/en/creation'],
  [{ targetType: 'link', targetId: 'javascript:alert(1)' }, '/en/creation'],
  [{ targetType: 'ai-tool', targetId: '7', name: 'ai_comic_scripts' }, '/en/creation'],
])('a card of %o leads to %s', async (play, path) => {
  const open_ = vi.spyOn(window, 'open').mockReturnValue(null)
  const at = open({ play })
  await press('Play')
  expect(at()).toBe(path)
  expect(open_).not.toHaveBeenCalled()
})

test('rows show what can be used, and lead to it', async () => {
  // jsdom lays nothing out and reports a width of 0, so the rows are given 400 px to work with.
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(400)
  const at = open({})
  await press('Sketch')
  expect(at()).toBe('/en/creation/tools/ai-tool?id=42')
  // In a row the comic tool has a route of its own, while the core play card of that name is
  // disabled.
  await press('Comic')
  expect(at()).toBe('/en/creation/ai-comic-scripts?id=44')
  await press('View more')
  expect(at()).toBe('/en/creation/tools?categoryId=c%2F1')
  // One match means that the inactive tool 43 was left out.
  expect(screen.getAllByText('Sketch')).toHaveLength(1)
  expect(screen.queryByText('Asleep')).toBeNull()
})

test('activities show while they run and ask guests to sign in', async () => {
  applyActivityStatus({ signInEnabled: true, invitationEnabled: false })
  const at = open({})
  // Waits for the cards, so that the missing invitation is judged on a loaded page.
  await screen.findByText('Play')
  expect(screen.queryByAltText('邀请好友')).toBeNull()
  fireEvent.click(screen.getByAltText('签到有礼'))
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)
  // The same check-in picture that sent the guest to the login drawer now opens the check-in
  // dialog.
  act(() => {
    useUserStore.getState().setAuth(player, 't')
    applyActivityStatus({ signInEnabled: true, invitationEnabled: true })
  })
  fireEvent.click(screen.getByAltText('签到有礼'))
  expect(useUIStore.getState().isDailyCheckinModalOpen).toBe(true)
  fireEvent.click(screen.getByAltText('邀请好友'))
  expect(at()).toBe('/en/personal/share')
})
