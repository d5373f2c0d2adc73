import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useLocation } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useNotificationStore } from '#/data/notifications/useNotificationStore'
import { answer, envelope, json, refusal } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import ShortVideoNotificationsPage from '../ShortVideoNotificationsPage'
import { SystemNotificationList } from './SystemNotificationList'

const news = (id: number, type = 'system') => ({
  id,
  type,
  title: `News ${id}`,
  message: '',
  isRead: false,
  createdAt: new Date().toISOString(),
})
const name = (en: string) => ({ en })
const unread = () => useNotificationStore.getState().unreadCount

const list = <SystemNotificationList locale="en" active markAllReadSignal={0} />

/** The list, and a page that has nothing on it. */
const Centre = () => (useLocation().pathname === '/en/notifications' ? list : null)

beforeEach(() => {
  fakeIntersections()
  act(() => {
    useUserStore.getState().clearAuth()
    useUserStore.getState().setAuth({ id: 7 }, 'token')
  })
})

test('a list that does not come says so and can be asked for again', async () => {
  let isDown = true
  answer({ 'GET /notifications': () => (isDown ? json(refusal(500, 'Down'), 500) : [news(1)]) })
  renderAt('/en/notifications', list)
  await screen.findByText('Down')
  expect(screen.queryByText('No notifications yet')).toBeNull()
  isDown = false
  await userEvent.click(screen.getByRole('button', { name: 'Retry' }))
  await screen.findByText('News 1')
})

test('a refused change takes back itself alone', async () => {
  let refuse = () => {}
  let all = [news(1), news(2), news(3)]
  const read = vi.fn(() => all)
  answer({
    'GET /notifications': read,
    'GET /notifications/unread-count': { unreadCount: 3 },
    'PUT /notifications/1/read': () =>
      new Promise((resolve) => (refuse = () => resolve(json(refusal(500, 'No'), 500)))),
    'DELETE /notifications/2': () => {
      all = [news(1), news(3)]
      return null
    },
  })
  renderAt('/en/notifications', list)
  await screen.findByText('News 1')
  await waitFor(() => expect(unread()).toBe(3))
  const choose = async (place: number, entry: string) => {
    await userEvent.click(screen.getAllByRole('button', { name: 'more' })[place]!)
    await userEvent.click(screen.getByRole('menuitem', { name: entry }))
  }
  await choose(0, 'Mark as read')
  await choose(1, 'Delete')
  await waitFor(() => expect(unread()).toBe(1))
  const before = read.mock.calls.length
  act(() => refuse())
  await waitFor(() => expect(unread()).toBe(2))
  // More is unread than before, which may mean that something new is there.
  await waitFor(() => expect(read.mock.calls.length).toBeGreaterThan(before))
  const rows = screen.getAllByRole('listitem')
  expect(rows.map((row) => within(row).queryAllByRole('img').length)).toEqual([1, 1])
  expect(screen.queryByText('News 2')).toBeNull()
})

test('all of one category become read, and only they leave the counts', async () => {
  const backend = answer({
    'GET /notifications': [news(1, 'like')],
    'GET /notifications/unread-count': { unreadCount: 12 },
    'GET /notifications/categories': [
      { type: 'all', name: name('All'), unreadCount: 10 },
      { type: 'like', name: name('Likes'), unreadCount: 3 },
    ],
    'PUT /notifications/read-all': null,
  })
  renderAt('/en/short-video/notifications?tab=like', <ShortVideoNotificationsPage />)
  await screen.findByText('Unread 3')
  await waitFor(() => expect(unread()).toBe(12))
  await userEvent.click(screen.getByRole('button', { name: 'Mark all read' }))
  await screen.findByText('Unread 0')
  expect(unread()).toBe(9)
  const asked = backend.mock.calls.map(([url]) => String(url))
  expect(asked.filter((url) => url.includes('read-all'))).toEqual([
    expect.stringMatching(/\?type=like$/),
  ])
})

test('a category that covers several types counts and reads all of them', async () => {
  answer({
    'GET /notifications': [news(1, 'like'), news(2, 'comment'), news(3, 'interaction')],
    'GET /notifications/unread-count': { unreadCount: 5 },
    'GET /notifications/categories': [
      { type: 'interaction', name: name('Activity'), unreadCount: 3 },
      { type: 'system', name: name('News'), unreadCount: 2 },
    ],
    'PUT /notifications/1/read': null,
    'PUT /notifications/read-all': null,
  })
  renderAt('/en/short-video/notifications?tab=interaction', <ShortVideoNotificationsPage />)
  await screen.findByText('Unread 3')
  expect(screen.getAllByRole('img', { name: 'Unread' })).toHaveLength(3)
  await userEvent.click(screen.getAllByRole('button', { name: 'more' })[0]!)
  await userEvent.click(screen.getByRole('menuitem', { name: 'Mark as read' }))
  await screen.findByText('Unread 2')
  await userEvent.click(screen.getByRole('button', { name: 'Mark all read' }))
  await screen.findByText('Unread 0')
  expect(screen.queryByRole('img', { name: 'Unread' })).toBeNull()
})

test('what is read while the counts are on their way is not counted as unread', async () => {
  let count = () => {}
  const counts = [3, 2]
  answer({
    'GET /notifications': [news(1), news(2), news(3)],
    'GET /notifications/categories': () => {
      const categories = [{ type: 'all', name: name('All'), unreadCount: counts.shift() }]
      if (!counts.length) return categories
      return new Promise((resolve) => (count = () => resolve(json(envelope(categories)))))
    },
    'PUT /notifications/1/read': null,
  })
  renderAt('/en/notifications', list)
  await screen.findByText('News 1')
  await userEvent.click(screen.getAllByRole('button', { name: 'more' })[0]!)
  await userEvent.click(screen.getByRole('menuitem', { name: 'Mark as read' }))
  await waitFor(() => expect(screen.getAllByRole('img', { name: 'Unread' })).toHaveLength(2))
  await act(async () => count())
  await screen.findByText('Unread 2')
})

test('who steps back finds what was read, deleted and added while they were away', async () => {
  let confirm = () => {}
  let all = [news(1), news(2), news(3)]
  answer({
    'GET /notifications': () => all,
    'GET /notifications/unread-count': () => ({
      unreadCount: all.filter(({ isRead }) => !isRead).length,
    }),
    'PUT /notifications/1/read': null,
    'DELETE /notifications/2': () =>
      new Promise((resolve) => (confirm = () => resolve(json(envelope(null))))),
  })
  const { router } = renderAt('/en/notifications', <Centre />)
  await screen.findByText('News 1')
  await waitFor(() => expect(unread()).toBe(3))
  await userEvent.click(screen.getAllByRole('button', { name: 'more' })[1]!)
  await userEvent.click(screen.getByRole('menuitem', { name: 'Delete' }))
  await userEvent.click(screen.getByText('News 1'))
  await userEvent.click(await screen.findByRole('button', { name: 'Close' }))
  expect(unread()).toBe(1)

  await act(() => router.navigate('/en/elsewhere'))
  await act(async () => confirm())
  all = [news(4), { ...news(1), isRead: true }, news(3)]
  act(() => useNotificationStore.getState().setUnreadCount(2))
  await act(() => router.navigate(-1))
  expect(screen.getByText('News 3')).toBeTruthy()
  await screen.findByText('News 4')
  expect(screen.queryByText('News 2')).toBeNull()
  expect(
    screen.getAllByRole('listitem').map((row) => row.querySelectorAll('[role=img]').length),
  ).toEqual([1, 0, 1])
})
