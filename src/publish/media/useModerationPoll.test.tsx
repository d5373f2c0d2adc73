/*
 * Checks with fake time that a fast verdict, which changes the list, doesn't cost a slower answer
 * its effect, and that the polling ends when both files are decided.
 */
import { act, render } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { answer } from '#/test/answer'
import { useModerationPoll } from './useModerationPoll'

afterEach(() => void vi.useRealTimers())

test('a verdict does not drop those that are still on their way', async () => {
  vi.useFakeTimers()
  const late = (ms: number) => () =>
    new Promise((resolve) => setTimeout(() => resolve({ moderationStatus: 'approved' }), ms))
  const backend = answer({ 'GET /files/1': late(10), 'GET /files/2': late(500) })

  const decided: string[] = []
  function Form() {
    const [items, setItems] = useState<MediaUploadItem[]>(
      ['1', '2'].map((id) => ({
        id,
        fileURL: `/${id}`,
        fileName: id,
        mimeType: 'image/png',
        mediaType: 'image',
        moderationStatus: 'pending',
      })),
    )
    useModerationPoll(items, (id, { moderationStatus }) => {
      decided.push(id)
      setItems((now) => now.map((item) => (item.id === id ? { ...item, moderationStatus } : item)))
    })
    return null
  }
  render(<Form />)
  // The round at 3000 ms asks for both files. The answers come at 3010 and 3500, so the second is
  // still awaited when the first changes the items.
  await act(() => vi.advanceTimersByTimeAsync(4000))
  expect(decided).toEqual(['1', '2'])
  // Time for three more rounds: the count stays at two requests because nothing is pending.
  await act(() => vi.advanceTimersByTimeAsync(9000))
  expect(backend).toHaveBeenCalledTimes(2)
})
