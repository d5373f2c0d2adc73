import { render, screen, within } from '@testing-library/react'
import { createMemoryRouter, RouterProvider } from 'react-router'
import { expect, test } from 'vitest'
import { answer } from '#/test/answer'
import { routes } from './routes'

test('a first screen whose code comes late is awaited within the frame', async () => {
  answer({})
  const router = createMemoryRouter(routes, { initialEntries: ['/en/creation/ai-comic-scripts'] })
  render(<RouterProvider router={router} />)
  const waiting = within(screen.getByRole('main')).getByRole('status')
  await screen.findByRole('heading', { level: 1 })
  expect(waiting.isConnected).toBe(false)
})
