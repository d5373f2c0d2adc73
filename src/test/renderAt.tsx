import { render } from '@testing-library/react'
import type { ReactNode } from 'react'
import { createMemoryRouter, RouterProvider } from 'react-router'

/** Draws a piece at an address: `renderAt('/en/creation', <Screen />)`. Gives the router as well. */
export function renderAt(address: string, element: ReactNode) {
  const router = createMemoryRouter(
    [
      { path: '/:locale/*', element },
      { path: '*', element },
    ],
    { initialEntries: [address] },
  )
  return { router, ...render(<RouterProvider router={router} />) }
}
