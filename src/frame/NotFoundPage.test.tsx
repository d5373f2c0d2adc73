import { act, fireEvent, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { renderAt } from '#/test/renderAt'
import { NotFoundPage } from './NotFoundPage'

test.each([
  ['/jp/unknown-page', 'ページが見つかりません', '/jp'],
  ['/EN/x', 'Page Not Found', '/en'],
  ['/fr/x', 'Page Not Found', '/en'],
  ['/', 'Page Not Found', '/en'],
])('%s, opened in a new tab, says "%s" and leads to %s', async (address, title, home) => {
  const { router } = renderAt(address, <NotFoundPage />)
  expect(screen.getByRole('heading').textContent).toBe(title)
  expect(window.history.length).toBe(1)
  await act(async () => void fireEvent.click(screen.getByRole('button')))
  expect(router.state.location.pathname).toBe(home)
  // Else a step back would lead to this page again, whose button then finds nothing before it.
  expect(router.state.historyAction).toBe('REPLACE')
})
