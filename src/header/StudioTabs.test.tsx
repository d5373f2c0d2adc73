/*
 * Checks which tab is marked for an address and that a press moves both the mark and the route.
 */
import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { renderAt } from '#/test/renderAt'
import { StudioTabs } from './StudioTabs'

const current = () => screen.getByRole('button', { current: 'page' }).textContent

// A trailing slash does not matter, and an address that ends in anything but `works-wall` counts
// as the creation space, such as `one-stop`.
test.each([
  ['/en/works-wall/', '作品墙'],
  ['/en/creation/tools/one-stop', '创作空间'],
])('%s belongs to %s', async (path, title) => {
  const { router } = renderAt(
    path,
    <NavigationTransitionProvider locale="en">
      <StudioTabs locale="en" />
    </NavigationTransitionProvider>,
  )
  expect(current()).toBe(title)
  await userEvent.click(screen.getByRole('button', { name: '作品墙' }))
  expect(current()).toBe('作品墙')
  expect(router.state.location.pathname).toBe('/en/works-wall')
})
