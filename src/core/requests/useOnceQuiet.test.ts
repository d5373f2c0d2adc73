import { renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useOnceQuiet } from './useOnceQuiet'

test('many calls are one, after the last of them, and none once the screen is gone', () => {
  vi.useFakeTimers()
  const run = vi.fn()
  const { result, unmount } = renderHook(() => useOnceQuiet(run))
  for (let call = 0; call < 16; call++) {
    result.current()
    vi.advanceTimersByTime(400)
  }
  expect(run).not.toHaveBeenCalled()
  vi.advanceTimersByTime(400)
  expect(run).toHaveBeenCalledOnce()

  result.current()
  unmount()
  vi.runAllTimers()
  expect(run).toHaveBeenCalledOnce()
})
