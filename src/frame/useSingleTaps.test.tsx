import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useSingleTaps } from './useSingleTaps'

const [beneath, beside] = [vi.fn(), vi.fn()]
beforeEach(() => {
  vi.clearAllMocks()
  // The first button lies under the finger for as long as it is there.
  document.elementFromPoint = () => screen.queryAllByRole('button')[0] ?? null
})

function Page() {
  useSingleTaps()
  const [isOpen, setOpen] = useState(true)
  return (
    <>
      {isOpen ? (
        <button key="back" onClick={() => setOpen(false)}>
          back
        </button>
      ) : (
        <button key="home" onClick={beneath}>
          home
        </button>
      )}
      <button onClick={beside}>like</button>
    </>
  )
}

function tap(
  name: string,
  at: number,
  { x = 30, pointerType = 'touch', ...init }: { x?: number } & PointerEventInit = {},
) {
  // Before Chrome 92 a click itself does not say what it was made with.
  const event = new MouseEvent('click', {
    bubbles: true,
    cancelable: true,
    detail: 1,
    clientX: x,
    ...init,
  })
  Object.defineProperty(event, 'timeStamp', { value: at })
  const button = screen.getByRole('button', { name })
  fireEvent.pointerDown(button, { pointerType })
  fireEvent(button, event)
}

test.each([
  ['the second half of a double tap', 150, {}, 0],
  ['the second half of a double click', 150, { pointerType: 'mouse', detail: 2 }, 0],
  ['a click of its own', 150, { pointerType: 'mouse' }, 1],
  ['a tap of its own', 500, {}, 1],
  ['a tap elsewhere', 150, { x: 200 }, 1],
])('%s on what lay beneath after %i ms', (_, at, init, heard) => {
  render(<Page />)
  tap('back', 0)
  tap('home', at, init)
  expect(beneath).toHaveBeenCalledTimes(heard)
})

test('quick taps on what stays are all heard, and so are those on its neighbour', () => {
  render(<Page />)
  tap('back', 0)
  for (const at of [400, 500, 600]) tap('home', at)
  tap('like', 700, { x: 50 })
  expect([beneath, beside].map(({ mock }) => mock.calls.length)).toEqual([3, 1])
})
