/*
 * Types into the field once as a number and once as text, and checks what the callbacks receive.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { KvInput } from './KvInput'

test('reports numbers as numbers, an empty one as 0, and all else as typed', () => {
  const [first, second] = [vi.fn(), vi.fn()]
  const { rerender } = render(
    <KvInput type="number" value={3} min={1} onInput={first} onChange={second} />,
  )
  const field = screen.getByRole<HTMLInputElement>('spinbutton')
  expect(field.min).toBe('1')
  fireEvent.change(field, { target: { value: '12.5' } })
  fireEvent.change(field, { target: { value: '' } })
  // Number('') is 0, so clearing the field reports 0. Both callbacks hear each change.
  expect(first.mock.calls).toEqual([[12.5], [0]])
  expect(second.mock.calls).toEqual([[12.5], [0]])

  // Without a type the field is text: "012" keeps its zero, and `min` does not reach the element.
  rerender(<KvInput value="a" min={1} onChange={second} />)
  fireEvent.change(screen.getByRole('textbox'), { target: { value: '012' } })
  expect(second).toHaveBeenLastCalledWith('012')
  expect(screen.getByRole<HTMLInputElement>('textbox').min).toBe('')
})
