import { act, render, renderHook, screen, waitFor } from '@testing-library/react'
import type { ReactElement } from 'react'
import { createMemoryRouter, RouterProvider } from 'react-router'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { announceMark } from '#/data/engagement/markChanges'
import { useTaskActions } from '#/creation/tasks/useTaskActions'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import FollowingListPage from './FollowingListPage'
import PersonalPage from './PersonalPage'

const mark = (kind: 'favorite' | 'follow' | 'deletion', id: string, isOn: boolean) => () =>
  announceMark({ kind, id, isOn, count: 1 })
const hide = () => announceMark({ kind: 'edit', id: '1', content: 'For myself', isPublic: false })
const refusedUnfollow = () => {
  mark('follow', '1', false)()
  mark('follow', '1', true)()
}
const nothing = () => {}
const deleteTask = () => {
  const { result } = renderHook(() => useTaskActions(nothing))
  return act(() => result.current.remove({ id: 3 }))
}

const following = '/personal/user/following?uid='
const [works, favorites, history] = ['works', 'favorites', 'history'].map(
  (tab) => `/personal?tab=${tab}`,
) as [string, string, string]
const both = ['One', 'Two']
const all = ['New', ...both]
const ids: Record<string, number> = { One: 1, Two: 2, New: 9 }

test.each<[string, string, () => unknown, string[] | null, string[]]>([
  ['nothing', `${following}7`, nothing, null, both],
  ['a follow taken back', `${following}7`, mark('follow', '1', false), null, ['Two']],
  ['an unfollow that was refused', `${following}7`, refusedUnfollow, null, both],
  [
    "a follow taken back, in another's list",
    `${following}8`,
    mark('follow', '1', false),
    null,
    both,
  ],
  ['a new follow', `${following}7`, nothing, all, all],
  ['a deletion', works, mark('deletion', '1', true), null, ['Two']],
  ['hiding a post from others', works, hide, null, both],
  ["hiding a favourite of one's own", favorites, hide, null, both],
  ['a new favourite', favorites, nothing, all, all],
  ['the end of a task', history, nothing, all, all],
  ['a deletion among the tasks', history, deleteTask, null, []],
])('after %s the list at %s is right on return', async (_, address, change, answered, shown) => {
  fakeIntersections()
  // Nothing is left of the test before.
  useUserStore.getState().clearAuth()
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  const rowsOf = (names: string[]) =>
    names.map((name) => ({
      id: ids[name],
      nickname: name,
      title: name,
      generationParameters: { prompt: name },
      status: 'completed',
    }))
  let rows: unknown = rowsOf(both)
  const lists = ['/users/7/following', '/users/8/following', '/users/me/posts']
  lists.push('/users/me/favorites/all', '/ai-generations/history')
  answer({
    ...Object.fromEntries(lists.map((path) => [`GET ${path}`, () => rows])),
    'DELETE /ai-generations/3': null,
  })
  const at = (path: string, element: ReactElement) => ({
    path: `/en${path}`,
    element: <NavigationTransitionProvider locale="en">{element}</NavigationTransitionProvider>,
  })
  const router = createMemoryRouter(
    [
      at('/personal', <PersonalPage />),
      at('/personal/user/following', <FollowingListPage />),
      at('/elsewhere', <p>Elsewhere</p>),
    ],
    { initialEntries: [`/en${address}`] },
  )
  render(<RouterProvider router={router} />)
  await screen.findByText('One')
  await act(() => router.navigate('/en/elsewhere'))
  await change()
  rows = answered ? rowsOf(answered) : new Promise(() => {})
  await act(() => router.navigate(-1))
  await waitFor(() => expect(all.filter((name) => screen.queryByText(name))).toEqual(shown))
})
