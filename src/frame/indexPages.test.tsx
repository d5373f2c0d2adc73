/*
 * Opens each address in a browser router and waits for the redirect to the creation home, then
 * checks the final address, the history length and the stored locale.
 */
import { render, waitFor } from '@testing-library/react'
import { createBrowserRouter, RouterProvider } from 'react-router'
import { expect, test } from 'vitest'
import { LOCALE_STORAGE_KEY } from '#/core/language/locale'
import { LocaleIndexPage } from './LocaleIndexPage'
import { RootIndexPage } from './RootIndexPage'

// The stored locale is 'jp' throughout, but only '/' follows it: '/en' keeps its own and the
// unknown 'xx' falls to 'zh-hans'. The root keeps its query as written and drops '#d'; the locale
// page turns '%20' into '+'.
test.each([
  ['/', '/jp/creation'],
  ['/?utm_source=a%20b&channelCode=c#d', '/jp/creation?utm_source=a%20b&channelCode=c'],
  ['/en', '/en/creation'],
  ['/en?tab=x&y=a%20b', '/en/creation?tab=x&y=a+b'],
  ['/xx?tab=x', '/zh-hans/creation?tab=x'],
])('%s leads to %s and leaves no step to go back to', async (address, target) => {
  localStorage.setItem(LOCALE_STORAGE_KEY, 'jp')
  window.history.replaceState(null, '', address)
  // Counted before the redirect: a push in place of a replace would add one.
  const steps = window.history.length
  const router = createBrowserRouter([
    { path: '/', Component: RootIndexPage },
    { path: '/:locale', Component: LocaleIndexPage },
    { path: '/:locale/creation', element: 'home' },
  ])
  const { findByText } = render(<RouterProvider router={router} />)
  await findByText('home')
  await waitFor(() => {
    const { pathname, search, hash } = window.location
    expect(pathname + search + hash).toBe(target)
  })
  expect(window.history).toHaveLength(steps)
  expect(localStorage.getItem(LOCALE_STORAGE_KEY)).toBe('jp')
})
