import { act, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import AiToolPage from './AiToolPage'

test('another tool starts at its top, the other tab of the same one keeps the place', async () => {
  const tool = (name: string) => ({ name, displayName: { en: name } })
  answer({ 'GET /ai-tools/7': tool('Poster'), 'GET /ai-tools/8': tool('Scene') })
  const at = (id: number) => `/en/creation/tools/ai-tool?id=${id}`
  const { router, container } = renderAt(
    at(7),
    <NavigationTransitionProvider locale="en">
      <AiToolPage />
    </NavigationTransitionProvider>,
  )
  await screen.findByRole('heading', { name: 'Poster', level: 2 })
  const scroller = container.querySelector('.overflow-y-auto')!
  scroller.scrollTop = 200
  await act(() => router.navigate(at(8), { replace: true }))
  expect(scroller.scrollTop).toBe(200)
  await act(() => router.navigate(at(7)))
  expect(scroller.scrollTop).toBe(0)
})
