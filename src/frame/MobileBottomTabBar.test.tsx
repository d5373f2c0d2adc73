import { act, fireEvent, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { MobileBottomTabBar } from './MobileBottomTabBar'

const open = (address: string) =>
  renderAt(
    address,
    <NavigationTransitionProvider locale="en">
      <MobileBottomTabBar />
    </NavigationTransitionProvider>,
  )
const tabs = () => screen.queryAllByRole('link').map((tab) => tab.textContent)
const active = () => screen.queryByRole('link', { current: 'page' })?.textContent

test.each([
  ['/en/creation', 'Create'],
  ['/en/community/', 'Explore'],
  ['/en/works-wall', 'Works Wall'],
  ['/en/ad-page', undefined],
])('%s shows the bar with %s highlighted', (address, expected) => {
  open(address)
  expect(tabs()).toEqual(['Create', 'Works Wall', 'Explore', 'Feed', 'Profile'])
  expect(active()).toBe(expected)
})

test.each(['/en', '/en/creation/tools', '/en/media-viewer'])('%s has no bar', (address) => {
  open(address)
  expect(tabs()).toEqual([])
})

test('a tap is reported once, and the profile brings the coins up to date', async () => {
  const navigation = vi.fn()
  vi.stubGlobal('WebSDK', { track: { navigation } })
  const fetch = answer({ 'GET /users/7/credits/balance': { availableBalance: '2,000' } })
  useUserStore.getState().setAuth({ id: 7 }, 'token')

  const { router } = open('/en/short-video')
  const tap = (name: string) =>
    act(async () => void fireEvent.click(screen.getByRole('link', { name })))
  await tap('Feed')
  expect(navigation).not.toHaveBeenCalled()
  await tap('Profile')
  expect(router.state.location.pathname).toBe('/en/personal')
  expect(active()).toBe('Profile')
  await tap('Profile')
  expect(navigation.mock.calls).toEqual([[{ navigation_key: 'personal', navigation_name: '我的' }]])
  expect(fetch).toHaveBeenCalledOnce()
  expect(useUserStore.getState()).toMatchObject({ creditsBalance: '2,000', user: { points: 2000 } })
})
