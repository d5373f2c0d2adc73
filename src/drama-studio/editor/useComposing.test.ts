/*
 * Checks how composing ends when the list of segments changes while it runs. Each row gives the
 * list at the start, the list put in its place before the timers advance, and the phase and
 * warnings expected 1200 ms later.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { setAppMessage } from '#/ui/feedback'
import type { DramaSegment } from './dramaRecords'
import { createInitialSegments } from './sampleRecords'
import { useComposing } from './useComposing'

const done = createInitialSegments()
const idle: DramaSegment = { id: 'new', status: 'idle', duration: 6 }

// An idle segment added during the run does no harm, but one present at the start blocks it, even
// if it is gone afterwards.
test.each<[string, DramaSegment[], DramaSegment[], string, string[]]>([
  ['finished segments', done, done, 'complete', []],
  ['another one added meanwhile', done, [...done, idle], 'complete', []],
  ['one unfinished', [...done, idle], done, 'editing', ['Some segments are still generating']],
  ['none', [], [], 'editing', ['Please add at least one segment']],
  ['all deleted meanwhile', done, [], 'editing', ['Please add at least one segment']],
])('composing with %s', (_, before, after, phase, warnings) => {
  vi.useFakeTimers()
  const warning = vi.fn()
  setAppMessage({ success: vi.fn(), error: vi.fn(), info: vi.fn(), warning })
  const { result, rerender } = renderHook(useComposing, { initialProps: before })
  act(() => result.current.compose())
  rerender(after)
  act(() => void vi.advanceTimersByTime(1200))
  expect(result.current.phase).toBe(phase)
  // Flattened over all calls, so an empty list also proves that no warning was given.
  expect(warning.mock.calls.flat()).toEqual(warnings)
})
