import { act, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useEarlyTap } from './useEarlyTap'

test.each([
  ['is repeated on the control that took its place', false],
  ['is left when people have tapped since', true],
])('an early tap %s', async (_, tapsAgain) => {
  const before = document.createElement('button')
  before.textContent = 'Topic'
  window.__mivoTakeEarlyTap = () => before
  // Whatever is drawn counts as visible here.
  vi.spyOn(HTMLElement.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList)
  const tapped = vi.fn()
  function Page() {
    useEarlyTap()
    return ['Discover', 'Topic'].map((name) => (
      <button key={name} onClick={() => tapped(name)}>
        {name}
      </button>
    ))
  }
  render(<Page />)
  if (tapsAgain)
    screen.getByText('Discover').dispatchEvent(new Event('pointerdown', { bubbles: true }))
  await act(() => new Promise((resolve) => setTimeout(resolve, 10)))
  expect(tapped.mock.calls).toEqual(tapsAgain ? [] : [['Topic']])
})
