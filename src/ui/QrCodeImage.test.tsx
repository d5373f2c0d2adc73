/*
 * Runs the component against a generator whose promises the test settles by hand, so that drawings
 * can finish in the wrong order.
 */
import { act, render, screen, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { QrCodeImage } from './QrCodeImage'

/**
 * vi.mock is lifted above the imports, so what its factory uses has to be hoisted as well.
 */
const { finish, toDataURL } = vi.hoisted(() => {
  const finish: Record<string, () => void> = {}
  const toDataURL = vi.fn(
    (text: string, _options: object) =>
      new Promise((resolve) => (finish[text] = () => resolve(`data:${text}`))),
  )
  return { finish, toDataURL }
})
vi.mock('qrcode', () => ({ toDataURL }))

test('the newest text wins, and the last picture stays until its successor is there', async () => {
  const { rerender } = render(<QrCodeImage value="  " />)
  const show = async (value: string) => {
    rerender(<QrCodeImage value={value} resolution={360} />)
    // The generator is imported asynchronously, so its call comes some time after the render.
    await waitFor(() => expect(toDataURL.mock.lastCall?.[0]).toBe(value.trim()))
  }
  await show(' a ')
  expect(toDataURL.mock.calls).toEqual([
    ['a', { width: 360, margin: 0, errorCorrectionLevel: 'M' }],
  ])
  await show('b')
  await act(async () => finish.b!())
  // "a" finishes after "b", but its effect has been cleaned up by then and its picture is dropped.
  await act(async () => finish.a!())
  const picture = screen.getByAltText<HTMLImageElement>('二维码')
  expect(picture.src).toBe('data:b')
  await show('c')
  expect(picture.src).toBe('data:b')
  rerender(<QrCodeImage value="" />)
  await waitFor(() => expect(screen.queryByAltText('二维码')).toBeNull())
})
