import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { MEDIA_VIEWER_ROOT_ATTR } from '#/media/release/mediaRelease'
import { useSingleTaps } from './useSingleTaps'

const home = vi.fn()

function Page() {
  useSingleTaps()
  const [isOpen, setOpen] = useState(true)
  return isOpen ? (
    <div {...{ [MEDIA_VIEWER_ROOT_ATTR]: '' }}>
      <button onClick={() => setOpen(false)}>tap</button>
    </div>
  ) : (
    <button onClick={home}>tap</button>
  )
}

function tap(at: number, x = 30) {
  const event = new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1, clientX: x })
  Object.defineProperty(event, 'timeStamp', { value: at })
  fireEvent(screen.getByRole('button'), event)
}

test.each([
  ['the second half of a double tap', [0, 150], 0],
  ['a tap of its own', [0, 500], 1],
  ['a tap elsewhere', [0, 150, 200], 1],
])('%s on what lay beneath: %o is heard %i times', (_, [first, second, x], heard) => {
  home.mockClear()
  render(<Page />)
  tap(first!)
  tap(second!, x)
  expect(home).toHaveBeenCalledTimes(heard)
})
