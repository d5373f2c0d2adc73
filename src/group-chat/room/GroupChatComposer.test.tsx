/*
 * Presses keys in the composer and checks what is sent and what the field holds. A small parent
 * keeps the text in state, because the composer shows only the `value` it is given. The submit
 * mock is shared, so `open` clears it before drawing.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { GroupChatComposer } from './GroupChatComposer'

const onSubmit = vi.fn()

function Composer({ text }: { text: string }) {
  const [value, setValue] = useState(text)
  return (
    <GroupChatComposer
      value={value}
      placeholder="Message"
      onChange={setValue}
      onSubmit={onSubmit}
    />
  )
}
function open(text: string) {
  onSubmit.mockClear()
  render(<Composer text={text} />)
  return screen.getByRole<HTMLTextAreaElement>('textbox')
}

test.each([
  ['Enter', 'Hi', { key: 'Enter' }, 1],
  ['Enter on the number pad', 'Hi', { code: 'NumpadEnter' }, 1],
  ['Enter held down', 'Hi', { key: 'Enter', repeat: true }, 0],
  ['Enter on blanks', ' \n ', { key: 'Enter' }, 0],
  ['Enter that takes over a word', 'こんにち', { key: 'Enter', isComposing: true }, 0],
  ['the same in Safari', 'こんにち', { key: 'Enter', keyCode: 229 }, 0],
])('%s on "%s" sends as often as it should', (_, text, key, times) => {
  fireEvent.keyDown(open(text), key)
  expect(onSubmit).toHaveBeenCalledTimes(times)
})

test('Shift and Enter put a new line in place of what is selected', () => {
  const field = open('one two three')
  // The blanks are at 3 and 7, so 3 to 8 covers " two ". The break replaces it, and the caret
  // lands at 3 + 1 = 4.
  field.setSelectionRange(3, 8)
  fireEvent.keyDown(field, { key: 'Enter', shiftKey: true })
  expect(field.value).toBe('one\nthree')
  expect([field.selectionStart, field.selectionEnd]).toEqual([4, 4])
  expect(onSubmit).not.toHaveBeenCalled()
})
