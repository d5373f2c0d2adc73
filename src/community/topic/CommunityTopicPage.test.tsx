/*
 * Checks that the marks on a topic's posts follow the person who is signed in, while the page
 * stays mounted and the person changes.
 */
import { act, screen } from '@testing-library/react'
import { test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import CommunityTopicPage from './CommunityTopicPage'

test('another person does not see what the former one likes', async () => {
  fakeIntersections()
  // The faked backend tells people apart by their token alone, so a request sent with the old one
  // would keep the like.
  const isAnn = ({ init }: { init: RequestInit }) =>
    new Headers(init.headers).get('authorization') === 'Bearer Ann'
  answer({
    'GET /tags/5': { id: 5, name: 'cats' },
    'GET /tags/5/posts': (call: { init: RequestInit }) => [{ id: 1, isLiked: isAnn(call) }],
  })
  // The name is the same for both people; only the pressed state tells whose mark is shown.
  const like = (pressed: boolean) => screen.findByRole('button', { name: 'Likes 0', pressed })
  const { setAuth } = useUserStore.getState()
  setAuth({ id: 1 }, 'Ann')
  renderAt(
    '/en/community/topic?topicId=5',
    <NavigationTransitionProvider locale="en">
      <CommunityTopicPage />
    </NavigationTransitionProvider>,
  )
  await like(true)
  act(() => setAuth({ id: 2 }, 'Bo'))
  await like(false)
})
