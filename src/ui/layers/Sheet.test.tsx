/*
 * Opens, closes and reopens one sheet by rerendering it, firing the end of its animation by hand,
 * and reads from a typed value which mount of the content is there.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { Sheet } from './Sheet'

test('content stays while the sheet slides away, and every opening starts afresh', () => {
  const page = (open: boolean) => (
    <Sheet open={open} title="Comments">
      <input aria-label="Comment" />
    </Sheet>
  )
  const { rerender } = render(page(true))
  const field = () => screen.queryByLabelText<HTMLInputElement>('Comment')
  const sheet = screen.getByRole('dialog', { name: 'Comments' })
  fireEvent.change(field()!, { target: { value: 'Half a thought' } })

  rerender(page(false))
  expect(field()?.value).toBe('Half a thought')
  fireEvent.animationEnd(sheet)
  expect(field()).toBeNull()

  // No animation ends between these, so the sheet opens again while its last content is still
  // mounted; its key goes from 2 to 3.
  rerender(page(true))
  rerender(page(false))
  rerender(page(true))
  expect(field()?.value).toBe('')
})
