import { act, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { renderAt } from '#/test/renderAt'
import { lazyExtra } from './lazyExtra'

test('what did not come is asked for after growing pauses and on the next page', async () => {
  vi.useFakeTimers()
  const load = vi.fn(async () => ({ default: () => 'the piece' }))
  const failures = 4
  for (let i = 0; i < failures; i++) load.mockRejectedValueOnce(new Error('offline'))
  const Piece = lazyExtra(load, 'its place')
  const { router } = renderAt('/en/creation', <Piece />)
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))

  await pass(0)
  await pass(1900)
  expect(load).toHaveBeenCalledTimes(1)
  await pass(200)
  expect(load).toHaveBeenCalledTimes(2)
  await pass(3900)
  expect(load).toHaveBeenCalledTimes(2)
  await pass(200)
  expect(load).toHaveBeenCalledTimes(3)

  await act(() => router.navigate('/en/community'))
  await pass(1)
  expect(load).toHaveBeenCalledTimes(failures)
  expect(screen.getByText('its place')).toBeTruthy()
  await pass(60_000)
  expect(screen.getByText('the piece')).toBeTruthy()
})

test('what was fetched ahead is there with the first drawing', async () => {
  const Piece = lazyExtra(async () => ({ default: () => 'the piece' }), 'its place')
  await Piece.fetch()
  renderAt('/en/creation', <Piece />)
  expect(screen.getByText('the piece')).toBeTruthy()
})
