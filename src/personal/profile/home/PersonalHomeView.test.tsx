import { act, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { syncPostEngagementPatch } from '#/data/engagement/usePostEngagementStore'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, envelope, json } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import { PersonalHomeView } from './PersonalHomeView'

test('a favourite let go of moves the next ones up, and none is left out', async () => {
  const { show } = fakeIntersections()
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  const pages: string[] = []
  answer({
    'GET /users/me/favorites/all': ({ url }: { url: URL }) => {
      const page = url.searchParams.get('page')!
      pages.push(page)
      const posts = Array.from({ length: 10 }, (_, place) => ({ id: `${page}${place}` }))
      return json(envelope(posts, { has_next: pages.length < 3 }))
    },
  })
  const { container } = renderAt(
    '/en/personal?tab=favorites',
    <NavigationTransitionProvider locale="en">
      <PersonalHomeView />
    </NavigationTransitionProvider>,
  )
  await screen.findAllByRole('article')
  act(() => syncPostEngagementPatch('10', { isFavorited: false }))
  const end = [...container.querySelectorAll('div')].find(({ className }) =>
    className.includes('sentinel'),
  )!
  await show(end)
  expect(pages.slice(0, 2)).toEqual(['1', '1'])
})
