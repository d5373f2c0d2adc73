import { act, render, renderHook, screen } from '@testing-library/react'
import type { ReactElement } from 'react'
import { createMemoryRouter, RouterProvider } from 'react-router'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { announceMark, type MarkChange } from '#/data/engagement/markChanges'
import { useTaskActions } from '#/creation/tasks/useTaskActions'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import FollowingListPage from './FollowingListPage'
import PersonalPage from './PersonalPage'

const mark = (kind: MarkChange['kind'], id: string, isOn: boolean) => () =>
  announceMark({ kind, id, isOn, count: 1 })
const nothing = () => {}
const spend = () => useUserStore.getState().setCreditsBalance('5')
const deleteTask = () => {
  const { result } = renderHook(() => useTaskActions(nothing))
  return act(() => result.current.remove({ id: 3 }))
}

const following = '/personal/user/following?uid='
const [works, favorites, history] = ['works', 'favorites', 'history'].map(
  (tab) => `/personal?tab=${tab}`,
) as [string, string, string]

test.each<[string, string, () => unknown, string[], boolean]>([
  ['nothing', `${following}7`, nothing, ['One', 'Two'], false],
  ['a follow taken back', `${following}7`, mark('follow', '1', false), ['Two'], false],
  ['a new follow', `${following}7`, mark('follow', '3', true), ['One', 'Two'], true],
  [
    "a follow, in another's list",
    `${following}8`,
    mark('follow', '1', false),
    ['One', 'Two'],
    false,
  ],
  ['a deletion', works, mark('deletion', '1', true), ['Two'], false],
  ['a favourite', works, mark('favorite', '3', true), ['One', 'Two'], false],
  ['a new favourite', favorites, mark('favorite', '3', true), ['One', 'Two'], true],
  ['nothing', history, nothing, ['One', 'Two'], false],
  ['a deletion among the tasks', history, deleteTask, ['One', 'Two'], true],
  ['coins spent', history, spend, ['One', 'Two'], true],
])('after %s the list at %s is right on return', async (_, address, change, names, isNew) => {
  fakeIntersections()
  // Nothing is left of the test before.
  useUserStore.getState().clearAuth()
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  useUserStore.getState().setCreditsBalance('9')
  const rows = ['One', 'Two'].map((name, place) => ({
    id: place + 1,
    nickname: name,
    title: name,
    generationParameters: { prompt: name },
    status: 'completed',
  }))
  const lists = ['/users/7/following', '/users/8/following', '/users/me/posts']
  lists.push('/users/me/favorites/all', '/ai-generations/history')
  const backend = answer({
    ...Object.fromEntries(lists.map((path) => [`GET ${path}`, rows])),
    'DELETE /ai-generations/3': null,
  })
  const requests = () =>
    backend.mock.calls.filter(([to]) => lists.some((path) => String(to).includes(`${path}?`)))
      .length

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
  await act(() => router.navigate(-1))
  await screen.findByText('Two')
  expect(['One', 'Two'].filter((name) => screen.queryByText(name))).toEqual(names)
  expect(requests()).toBe(isNew ? 2 : 1)
})
