/*
 * Drives ViewerLayout through a memory router, with a list page that reaches outside itself in
 * several ways: it writes the address, sets a title, opens a layer and registers a media viewer.
 * `writeTab` and `mounted` let the tests act on that page and watch it from outside. One test
 * opens a viewer and leaves it, the other makes its code fail to load.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { useEffect, useState } from 'react'
import {
  createMemoryRouter,
  Outlet,
  RouterProvider,
  useLocation,
  useSearchParams,
} from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useDocumentTitle } from '#/navigation/useDocumentTitle'
import { getDocumentTitleOverride } from '#/navigation/documentTitle'
import { closeTopLayer, useLayer } from '#/ui/layers/useLayer'
import { useInPageMediaViewer } from '#/media/useInPageMediaViewer'
import { ViewerLayout } from './ViewerLayout'

const mounted = vi.fn()
const closeInPage = () => {}
let writeTab: (tab: string) => void

function List() {
  const { pathname, search } = useLocation()
  const [, setQuery] = useSearchParams()
  writeTab = (tab) => setQuery({ tab }, { replace: true })
  const [text, setText] = useState('')
  // The empty list runs this once per mount, so a further call means the page was built anew.
  useEffect(mounted, [])
  useDocumentTitle('Ann’s works')
  useLayer(true, () => {})
  useInPageMediaViewer(closeInPage)
  return (
    <>
      <p>{`list at ${pathname}${search}`}</p>
      <input aria-label="draft" value={text} onChange={(event) => setText(event.target.value)} />
    </>
  )
}

const ui = useUIStore.getState
afterEach(() => ui().setMediaViewerOverlayOpen(false))

function open(viewerCode = async () => ({ Component: () => <p>viewer</p> })) {
  const router = createMemoryRouter(
    [
      {
        path: '/:locale',
        Component: ViewerLayout,
        children: [
          {
            element: <Outlet />,
            // Sits below ViewerLayout, so a failed viewer replaces the outlet alone and the layout
            // keeps the page.
            ErrorBoundary: () => <p>no viewer</p>,
            children: [
              { path: 'community', Component: List },
              { path: 'media-viewer', lazy: viewerCode },
            ],
          },
        ],
      },
    ],
    { initialEntries: ['/en/community?tab=new'] },
  )
  render(<RouterProvider router={router} />)
  return router
}

test('a page waits under a viewer as it was, and nothing of it reaches beyond itself', async () => {
  const router = open()
  const draft = screen.getByRole<HTMLInputElement>('textbox')
  draft.focus()
  fireEvent.change(draft, { target: { value: 'half a sentence' } })
  // Forgets the first mount, so the later check counts only what comes after.
  mounted.mockClear()

  await act(() => router.navigate('/en/media-viewer?startId=7'))
  expect(screen.getByText('viewer')).toBeTruthy()
  expect(draft.closest('[inert]')).toBeTruthy()
  // These fail when a new version of the router hands its address to pages in another way.
  expect(screen.getByText('list at /en/community?tab=new')).toBeTruthy()
  // The covered page still tries to write its tab; if that got through, '?startId=7' would be
  // lost.
  await act(async () => writeTab('old'))
  expect(router.state.location.search).toBe('?startId=7')
  expect(getDocumentTitleOverride()).toBeNull()
  // False means that no layer is open: the list's own is withdrawn while it is covered.
  expect(closeTopLayer()).toBe(false)
  expect(ui().closeInPageMediaViewer).toBeNull()

  // Focus is taken away by hand, so it can be on the draft later only if the layout put it back.
  draft.blur()
  await act(() => router.navigate(-1))
  expect(screen.queryByText('viewer')).toBeNull()
  expect(draft.closest('[inert]')).toBeNull()
  expect(draft.value).toBe('half a sentence')
  expect(document.activeElement).toBe(draft)
  expect(mounted).not.toHaveBeenCalled()
  expect(getDocumentTitleOverride()).toBe('Ann’s works')
  expect(ui().closeInPageMediaViewer).toBe(closeInPage)
  await act(async () => writeTab('old'))
  expect(screen.getByText('list at /en/community?tab=old')).toBeTruthy()
})

test('a viewer whose code does not come says so, and the page is still there', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Becomes the promise's `reject` once the router asks for the code, which stays pending until
  // the test ends it.
  let fail = (_: Error) => {}
  const router = open(() => new Promise((_, reject) => (fail = reject)))
  const page = screen.getByRole('textbox')
  act(() => ui().setMediaViewerOverlayOpen(true))
  act(() => void router.navigate('/en/media-viewer'))
  // The code is still pending and the router has not moved yet, so the store flag alone covers the
  // page.
  expect(page.closest('[inert]')).toBeTruthy()
  expect(screen.getByRole('status')).toBeTruthy()
  await act(async () => fail(new Error('offline')))
  expect(screen.getByText('no viewer')).toBeTruthy()
  expect(screen.queryByRole('status')).toBeNull()
  await act(() => router.navigate(-1))
  expect(screen.getByRole('textbox')).toBe(page)
  expect(page.closest('[inert]')).toBeNull()
})
