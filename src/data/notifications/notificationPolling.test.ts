/*
 * Drives the polling of the unread count with fake timers and a mocked backend, and counts the
 * requests. Signing in, subscribing and showing the page switch the polling on, and their
 * opposites switch it off. The stores outlive a test, so each one starts signed out and without
 * subscribers.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { notificationApi } from './notificationApi'
import { bootstrapNotificationPolling, useNotificationStore } from './useNotificationStore'

const store = useNotificationStore.getState
const session = useUserStore.getState
const count = () => store().unreadCount

function hidePage(hidden: boolean) {
  // `document.hidden` can't be assigned, so its getter is replaced, and the event has to be sent
  // by hand.
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden)
  document.dispatchEvent(new Event('visibilitychange'))
}

/**
 * Looked up at each request, so a test can change the next answer: a body, a whole response or a
 * promise.
 */
let unread: unknown
let backend: ReturnType<typeof answer>
const asked = () => backend.mock.calls.length

beforeEach(() => {
  vi.useFakeTimers()
  unread = { unreadCount: 3 }
  backend = answer({ 'GET /notifications/unread-count': () => unread })
  bootstrapNotificationPolling()
  session().clearAuth()
  while (store().subscriberCount) store().unsubscribe()
  return () => vi.restoreAllMocks()
})

test('asks only for somebody signed in who can see it, and once for all who want it', async () => {
  store().subscribe()
  await vi.advanceTimersByTimeAsync(20_000)
  expect(asked()).toBe(0)

  session().setAuth({ id: 7 }, 'token')
  // Advancing by 0 lets the pending promises settle without moving the clock.
  await vi.advanceTimersByTimeAsync(0)
  expect([asked(), count()]).toEqual([1, 3])

  await vi.advanceTimersByTimeAsync(2000)
  // A second subscriber asks at once, 2 seconds into the wait, and the 5 seconds begin again from
  // there: nothing at 4999 ms, the third request at 5000.
  store().subscribe()
  await vi.advanceTimersByTimeAsync(0)
  expect(asked()).toBe(2)
  await vi.advanceTimersByTimeAsync(4999)
  expect(asked()).toBe(2)
  await vi.advanceTimersByTimeAsync(1)
  expect(asked()).toBe(3)

  hidePage(true)
  await vi.advanceTimersByTimeAsync(20_000)
  expect(asked()).toBe(3)
  hidePage(false)
  // Showing the page again asks at once and does not wait for the next turn.
  await vi.advanceTimersByTimeAsync(0)
  expect(asked()).toBe(4)

  store().unsubscribe()
  // One subscriber is enough to keep the polling going; it ends with the last.
  await vi.advanceTimersByTimeAsync(5000)
  expect(asked()).toBe(5)
  store().unsubscribe()
  await vi.advanceTimersByTimeAsync(20_000)
  expect(asked()).toBe(5)
})

test('a failure keeps the count and the pace, an odd answer counts as none', async () => {
  session().setAuth({ id: 7 }, 'token')
  store().subscribe()
  await vi.advanceTimersByTimeAsync(0)
  unread = json(refusal(503, 'Busy'), 503)
  await vi.advanceTimersByTimeAsync(5000)
  expect([asked(), count()]).toEqual([2, 3])
  unread = { unreadCount: -3 }
  await vi.advanceTimersByTimeAsync(5000)
  expect([asked(), count()]).toEqual([3, 0])
})

test('nobody sees the count of whoever was signed in before', async () => {
  session().setAuth({ id: 7 }, 'token')
  store().subscribe()
  await vi.advanceTimersByTimeAsync(0)
  let arrive = (_: unknown) => {}
  // Holds the answer back until user 7 has signed out, so the late 9 must be dropped.
  unread = new Promise((resolve) => (arrive = resolve))
  await vi.advanceTimersByTimeAsync(5000)
  session().clearAuth()
  expect(count()).toBe(0)
  arrive({ unreadCount: 9 })
  await vi.advanceTimersByTimeAsync(0)
  expect(count()).toBe(0)
})

test('what is sent stays within what the backend takes', async () => {
  // Page 0 becomes 1, size 500 becomes 100 and the empty type is left out, whereas `is_read:
  // false` below is a real filter and is sent.
  await notificationApi.getNotifications({ page: 0, size: 500, type: '' })
  await notificationApi.getNotifications({ is_read: false })
  await notificationApi.markAllNotificationsAsRead()
  await notificationApi.markAllNotificationsAsRead('like')
  // The slash has to be encoded, so that the id stays a single part of the path.
  await notificationApi.deleteNotification('../read-all')
  expect(backend.mock.calls.map(([url]) => String(url).replace(/^.*\/api/, ''))).toEqual([
    '/notifications?page=1&size=100',
    '/notifications?page=1&size=20&is_read=false',
    '/notifications/read-all',
    '/notifications/read-all?type=like',
    '/notifications/..%2Fread-all',
  ])
})
