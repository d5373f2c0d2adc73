/*
 * Follows what the community page and a group's room leave behind, through reloads, changes of
 * person and the passing of time. The modules keep their state in variables of their own, so only
 * their types are imported here, and reload() loads the code afresh for each page. Time starts at
 * 0 and moves only when a test sets it, which makes the age of a record exact.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type * as Community from './communityProfileHandoff'
import type * as Chat from './groupChatScrollHandoff'

let community: typeof Community
let chat: typeof Chat

/** A fresh page; session storage survives it. */
async function reload() {
  // A record reaches session storage only on this event, so it has to come before the new modules,
  // whose memory is empty.
  window.dispatchEvent(new Event('pagehide'))
  vi.resetModules()
  community = await import('./communityProfileHandoff')
  chat = await import('./groupChatScrollHandoff')
}

beforeEach(async () => {
  vi.useFakeTimers({ now: 0 })
  // The listeners of an earlier test are still on the window and may store its record during this
  // reload, so storage is cleared afterwards.
  await reload()
  sessionStorage.clear()
})

const scrolledTo = (scrollTop: number) => ({ scrollTop }) as Element

test('the community page is found as it was left, once, for five minutes, after a reload too', async () => {
  community.registerCommunityTabCapture('discover', () => ({ page: 3 }))
  community.registerCommunityScrollContainer(scrolledTo(120))
  // The larger of the two offsets counts: 300 as recorded, not the 120 the container has now.
  community.recordCommunityScrollTop(300)
  community.saveCommunityProfileHandoff('en')
  await reload()
  // Exactly five minutes is still recent; the limit itself is included.
  vi.setSystemTime(300_000)
  expect(community.consumeCommunityProfileHandoff('en')).toEqual({
    locale: 'en',
    primaryTab: 'discover',
    scrollTop: 300,
    payload: { page: 3 },
    savedAt: 0,
  })
  expect(community.consumeCommunityProfileHandoff('en')).toBeNull()
})

test('a page that is opened anew is no longer where the one before it was', () => {
  community.registerCommunityTabCapture('discover', () => 1)
  community.registerCommunityScrollContainer(scrolledTo(0))
  community.recordCommunityScrollTop(300)
  // Null alone would keep the 300. It is the next container that sets the recorded offset to its
  // own, 0.
  community.registerCommunityScrollContainer(null)
  community.registerCommunityScrollContainer(scrolledTo(0))
  community.saveCommunityProfileHandoff('en')
  expect(community.consumeCommunityProfileHandoff('en')?.scrollTop).toBe(0)
})

test('a record that is too old or of another language is refused and gone', async () => {
  community.registerCommunityTabCapture('discover', () => 1)
  community.saveCommunityProfileHandoff('en')
  vi.setSystemTime(300_001)
  expect(community.consumeCommunityProfileHandoff('en')).toBeNull()
  community.saveCommunityProfileHandoff('en')
  // Consuming clears the record even when its language does not match, so the right language finds
  // nothing afterwards.
  expect(community.consumeCommunityProfileHandoff('jp')).toBeNull()
  expect(community.consumeCommunityProfileHandoff('en')).toBeNull()
  // Clearing has emptied the memory too, so the pagehide listener that is still waiting has
  // nothing to store.
  await reload()
  expect(community.consumeCommunityProfileHandoff('en')).toBeNull()
})

test('what one person left is for nobody else; what a guest left is for who signs in', async () => {
  // Imported after the reload, to get the store that belongs to the present modules.
  const { useUserStore } = await import('#/core/session/useUserStore')
  const { setAuth, expireAuth, clearAuth } = useUserStore.getState()
  community.registerCommunityTabCapture('discover', () => 1)
  // Peeks, since consuming would remove the record with the first question.
  const isThere = () => community.peekCommunityProfileHandoff('en') !== null
  community.saveCommunityProfileHandoff('en')
  setAuth({ id: 7 }, 'token')
  expect(isThere()).toBe(true)

  community.saveCommunityProfileHandoff('en')
  // The record is now in storage as well as in memory, and neither may give it to another person.
  window.dispatchEvent(new Event('pagehide'))
  expireAuth()
  expect(isThere()).toBe(false)
  setAuth({ id: 8 }, 'token')
  expect(isThere()).toBe(false)
  setAuth({ id: 7 }, 'token')
  expect(isThere()).toBe(true)
  // Left while the session was over, but the page was still theirs.
  expireAuth()
  community.saveCommunityProfileHandoff('en')
  setAuth({ id: 8 }, 'token')
  expect(isThere()).toBe(false)
  setAuth({ id: 7 }, 'token')
  clearAuth()
  // Each stored record has a property of this name, so its absence shows that logging out removed
  // what pagehide had written.
  expect(JSON.stringify({ ...sessionStorage })).not.toContain('payload')
})

test('a tab without a capture, or one that throws, leaves the earlier record alone', () => {
  const first = () => 'first'
  const forget = community.registerCommunityTabCapture('discover', first)
  community.saveCommunityProfileHandoff('en')
  // Saving stops before the record is touched, both when the capture throws and when the tab has
  // none, as "competition" below.
  community.registerCommunityTabCapture('topic', () => {
    throw new Error()
  })
  community.setActiveCommunityTab('topic')
  community.saveCommunityProfileHandoff('en')
  community.setActiveCommunityTab('competition')
  community.saveCommunityProfileHandoff('en')
  expect(community.consumeCommunityProfileHandoff('en')?.payload).toBe('first')

  community.setActiveCommunityTab('discover')
  community.registerCommunityTabCapture('discover', () => 'newer')
  // Takes back only its own capture. The tab has a newer one by now, which has to stay.
  forget()
  community.setActiveCommunityLocale('en')
  community.saveActiveCommunityProfileHandoff()
  expect(community.consumeCommunityProfileHandoff('en')?.payload).toBe('newer')
})

test('hand-offs work while storage is refused', () => {
  vi.stubGlobal('sessionStorage', undefined)
  community.registerCommunityTabCapture('discover', () => 1)
  community.saveCommunityProfileHandoff('en')
  // Without a reload in between, the record comes from memory.
  expect(community.consumeCommunityProfileHandoff('en')).not.toBeNull()
})

test("a group's room finds its own place until it clears it", async () => {
  // This id is 2^53 + 1, which a number cannot hold exactly, so the row has to survive storage as
  // a string.
  const place = { row: '9007199254740993', passed: 0.25 }
  chat.recordGroupChatPlace(place)
  // A blank id is trimmed to nothing, and nothing is saved under it.
  chat.saveGroupChatScrollHandoff('  ')
  expect(chat.peekGroupChatScrollHandoff('42')).toBeNull()
  chat.saveGroupChatScrollHandoff('42')
  await reload()
  expect(chat.peekGroupChatScrollHandoff('7')).toBeNull()
  expect(chat.peekGroupChatScrollHandoff(' 42 ')).toMatchObject(place)
  // Looking leaves the place where it is, so a second look finds it too.
  expect(chat.peekGroupChatScrollHandoff('42')).toMatchObject(place)
  chat.clearGroupChatScrollHandoff()
  expect(chat.peekGroupChatScrollHandoff('42')).toBeNull()
})
