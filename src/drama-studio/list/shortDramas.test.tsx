import { act, fireEvent, screen, within } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import type { ShortDramaRecord } from '#/data/short-dramas/shortDramaApi'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, envelope, json, refusal } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import AiShortDramaListPage from './AiShortDramaListPage'
import { readShortDrama } from './shortDramaListItem'

test.each<[string, ShortDramaRecord, object]>([
  ['a drama', { id: 7, type: 'drama', title: ' Rain ' }, { id: '7', type: 'drama', title: 'Rain' }],
  ['anything else', { type: 'Drama', title: ' ' }, { type: 'draft', title: '', date: '-' }],
  [
    'one without a cover',
    { cover: ' ', clips: [{}, { cover: '' }, { cover: ' /b.webp ' }, { cover: '/c.webp' }] },
    { cover: '/b.webp' },
  ],
  ['one that was never changed', { createdAt: '2026-01-02T03:04' }, { date: '2026-01-02 03:04' }],
])('%s is read', (_, record, expected) => expect(readShortDrama(record)).toMatchObject(expected))

beforeEach(() => useUserStore.getState().setAuth({ id: 1 }, 'token'))

const titles = () => screen.queryAllByRole('heading', { level: 2 }).map((one) => one.textContent)

async function deleteFirst() {
  const card = screen.getAllByRole('article')[0]!
  fireEvent.click(within(card).getByRole('button', { name: 'more' }))
  fireEvent.click(screen.getByRole('menuitem', { name: 'Delete' }))
  const dialog = await screen.findByRole('dialog')
  await act(async () => fireEvent.click(within(dialog).getByRole('button', { name: 'Delete' })))
}

test('a card goes when the server has deleted it, and older ones take its place', async () => {
  fakeIntersections()
  let rows = [
    { id: 'a', type: 'draft', title: 'Unfinished' },
    { id: 'b', type: 'drama', title: 'Finished' },
    { id: 'c', type: 'drama', title: 'Older' },
  ]
  const refused = vi.fn(() => json(refusal(409, 'It is being published'), 409))
  const remove = (id: string) => () => {
    rows = rows.filter((row) => row.id !== id)
    return null
  }
  const routes: Parameters<typeof answer>[0] = {
    'GET /short-videos/dramas': () =>
      json(envelope(rows.slice(0, 2), { page: 1, has_next: rows.length > 2 })),
    'DELETE /short-videos/dramas/drafts/a': refused,
    'DELETE /short-videos/dramas/b': remove('b'),
  }
  answer(routes)
  renderAt(
    '/en/creation/ai-short-drama',
    <NavigationTransitionProvider locale="en">
      <AiShortDramaListPage />
    </NavigationTransitionProvider>,
  )
  await screen.findByText('Finished')

  await deleteFirst()
  await screen.findByText('It is being published')
  expect(titles()).toEqual(['Unfinished', 'Finished'])

  routes['DELETE /short-videos/dramas/drafts/a'] = () => {
    // From now on only the third one is left, on what has become the first page.
    rows = rows.filter(({ id }) => id !== 'a')
    return null
  }
  await deleteFirst()
  expect(titles()).toEqual(['Finished'])
  await deleteFirst()
  await screen.findByText('Older')
  expect(titles()).toEqual(['Older'])
})
