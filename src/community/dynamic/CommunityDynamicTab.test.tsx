import { act, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { announceMark } from '#/data/engagement/markChanges'
import {
  consumeCommunityProfileHandoff,
  saveCommunityProfileHandoff,
  setActiveCommunityTab,
} from '#/navigation/handoff/communityProfileHandoff'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import CommunityDynamicTab from './CommunityDynamicTab'

const open = (payload?: unknown) =>
  renderAt(
    '/en/community?tab=dynamic',
    <NavigationTransitionProvider locale="en">
      <CommunityDynamicTab locale="en" initialHandoff={payload} />
    </NavigationTransitionProvider>,
  )

test('the people one follows are read anew once, however many one has followed elsewhere', async () => {
  fakeIntersections()
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  const names = ['Ana', 'Ben', 'Cho']
  let reads = 0
  answer({
    'GET /users/7/following': () => [{ followingId: 11, nickname: names[reads++] }],
    'GET /feed/plaza': [],
    'GET /homepage/stars': [],
  })
  const followTwo = () =>
    act(() => {
      for (const id of ['12', '13']) announceMark({ kind: 'follow', id, isOn: true })
    })
  const { unmount } = open()
  await screen.findByText('Ana')
  followTwo()
  expect(screen.getByText('Ana')).toBeTruthy()
  await screen.findByText('Ben')

  // The same for a pane that people come back to.
  setActiveCommunityTab('dynamic')
  saveCommunityProfileHandoff('en')
  const left = consumeCommunityProfileHandoff('en')!.payload
  unmount()
  followTwo()
  open(left)
  expect(screen.getByText('Ben')).toBeTruthy()
  await screen.findByText('Cho')
  expect(reads).toBe(3)
})
