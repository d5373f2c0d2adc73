import { act, fireEvent, screen } from '@testing-library/react'
import { Route, Routes } from 'react-router'
import { beforeEach, expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import {
  consumeCommunityProfileHandoff,
  registerCommunityTabCapture,
  saveCommunityProfileHandoff,
  setActiveCommunityTab,
} from '#/navigation/handoff/communityProfileHandoff'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import CommunityPage from './CommunityPage'

const open = (address: string) =>
  renderAt(
    address,
    <NavigationTransitionProvider locale="en">
      <Routes>
        <Route path="community" element={<CommunityPage />} />
        <Route path="*" element={null} />
      </Routes>
    </NavigationTransitionProvider>,
  )
const shown = () => screen.getByRole('tab', { selected: true }).textContent

beforeEach(() => {
  fakeIntersections()
  useUserStore.getState().clearAuth()
  consumeCommunityProfileHandoff('en')
})

test.each([
  ['', 'Discover'],
  ['?tab=unknown', 'Discover'],
  ['?tab=creator', 'Creator'],
])('the address %s opens %s', (query, tab) => {
  answer({})
  open(`/en/community${query}`)
  expect(shown()).toBe(tab)
})

/** As a visit to somebody's profile leaves it. */
function leaveFrom(tab: string) {
  setActiveCommunityTab(tab)
  const forget = registerCommunityTabCapture(tab, () => ({}))
  saveCommunityProfileHandoff('en')
  forget()
}

test('the page opens where it was left, once; then the address has its say', async () => {
  answer({})
  leaveFrom('dynamic')

  const { router, unmount } = open('/en/community?foo=1&tab=topic')
  expect(shown()).toBe('Dynamic')
  expect(router.state.location.search).toBe('?foo=1&tab=topic')
  // The address names this tab already.
  fireEvent.click(screen.getByRole('tab', { name: 'Topic' }))
  expect(shown()).toBe('Topic')
  await act(() => router.navigate('/en/community?tab=creator'))
  expect(shown()).toBe('Creator')

  unmount()
  open('/en/community?tab=topic')
  expect(shown()).toBe('Topic')
})

test.each([
  ['', 'Dynamic'],
  ['?tab=topic', 'Topic'],
])('a link with "%s" after a visit from the dynamic tab opens %s', async (query, tab) => {
  answer({})
  leaveFrom('dynamic')
  const { router } = open('/en/personal/user')
  await act(() => router.navigate(`/en/community${query}`))
  expect(shown()).toBe(tab)
})
