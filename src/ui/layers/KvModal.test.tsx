import { fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { PageCover } from '#/navigation/pageCover'
import { KvModal } from './KvModal'

const dialog = (
  <div role="dialog" aria-label="Dialog">
    <input defaultValue="" aria-label="Name" />
  </div>
)

test('only a click beside the dialog closes it, and only when asked to', async () => {
  const onClose = vi.fn()
  const { rerender } = render(
    <KvModal visible onClose={onClose}>
      {dialog}
    </KvModal>,
  )
  const backdrop = screen.getByRole('presentation')
  await userEvent.click(backdrop)
  expect(onClose).not.toHaveBeenCalled()

  rerender(
    <KvModal visible maskClosable onClose={onClose}>
      {dialog}
    </KvModal>,
  )
  await userEvent.click(screen.getByRole('dialog'))
  // Text is selected and the button let go outside.
  fireEvent.mouseDown(screen.getByLabelText('Name'))
  fireEvent.click(backdrop)
  expect(onClose).not.toHaveBeenCalled()
  await userEvent.click(backdrop)
  await userEvent.click(backdrop.firstElementChild!)
  expect(onClose).toHaveBeenCalledTimes(2)
})

test('a hidden one keeps its content, out of reach, and lets the page scroll', async () => {
  const { rerender, unmount } = render(<KvModal visible>{dialog}</KvModal>)
  expect(document.body.style.overflow).toBe('hidden')
  fireEvent.change(screen.getByLabelText('Name'), { target: { value: 'kept' } })

  rerender(<KvModal visible={false}>{dialog}</KvModal>)
  expect(document.body.style.overflow).toBe('')
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(screen.getByLabelText<HTMLInputElement>('Name').value).toBe('kept')
  expect(screen.getByLabelText('Name').closest('[inert]')).not.toBeNull()

  rerender(<KvModal visible>{dialog}</KvModal>)
  unmount()
  expect(document.body.style.overflow).toBe('')
})

test('the keyboard goes into the dialog and back to where it was', () => {
  const page = (visible: boolean) => (
    <>
      <button>Open</button>
      <KvModal visible={visible}>{dialog}</KvModal>
    </>
  )
  const { rerender } = render(page(false))
  const opener = screen.getByText('Open')
  opener.focus()
  rerender(page(true))
  expect(screen.getByRole('presentation').contains(document.activeElement)).toBe(true)
  rerender(page(false))
  expect(document.activeElement).toBe(opener)
})

test('the last to open lies on top, whichever was there first', () => {
  const page = (first: boolean, second: boolean) => (
    <>
      <KvModal visible={first}>First</KvModal>
      <KvModal visible={second}>Second</KvModal>
    </>
  )
  const { rerender } = render(page(false, true))
  rerender(page(true, true))
  const placeOf = (text: string) =>
    Number(screen.getByText(text).parentElement!.style.getPropertyValue('--place'))
  expect(placeOf('First')).toBeGreaterThan(placeOf('Second'))
})

test('the dialog of a page waits with it beneath a viewer', () => {
  const page = (covered: boolean) => (
    <PageCover value={covered}>
      <KvModal visible>{dialog}</KvModal>
    </PageCover>
  )
  const { rerender } = render(page(false))
  rerender(page(true))
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(document.body.style.overflow).toBe('')
  rerender(page(false))
  expect(screen.getByRole('dialog').contains(document.activeElement)).toBe(true)
})
