import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import type { FileModerationStatus } from '#/data/files/fileTypes'
import { readPublishEntry } from '#/publish/publishEntry'
import { draftKey } from './publishDraft'
import { usePublishDraft } from './usePublishDraft'

const entry = readPublishEntry(new URLSearchParams())
const key = draftKey('9', entry)
const stored = () => (JSON.parse(localStorage.getItem(key) ?? '{}') as { caption?: string }).caption

function openTab(caption: string) {
  const draftOf = (caption: string, moderationStatus: FileModerationStatus) => ({
    caption,
    uploadedMediaList: [
      { fileURL: '/a', fileName: 'a', mimeType: '', mediaType: 'image' as const, moderationStatus },
    ],
  })
  const { rerender, result } = renderHook(
    ({ draft }) =>
      usePublishDraft({
        userId: '9',
        entry,
        isReady: true,
        isTouched: true,
        draft,
        restore: () => {},
      }),
    { initialProps: { draft: draftOf(caption, 'pending') } },
  )
  return {
    write: (caption: string) => rerender({ draft: draftOf(caption, 'pending') }),
    hearVerdict: () => rerender({ draft: draftOf(caption, 'approved') }),
    send: () => act(() => result.current.send()(true)),
  }
}

/** As the browser tells it to every other tab. */
const clearElsewhere = () =>
  act(() => {
    const oldValue = localStorage.getItem(key)
    localStorage.removeItem(key)
    window.dispatchEvent(new StorageEvent('storage', { key, oldValue, newValue: null }))
  })

test('a verdict does not take the place of what another tab has written since', () => {
  const tab = openTab('Here')
  expect(stored()).toBe('Here')
  localStorage.setItem(key, JSON.stringify({ caption: 'There' }))
  tab.hearVerdict()
  expect(stored()).toBe('There')
  tab.send()
  expect(stored()).toBe('There')
})

test('what is being written here outlives the post that another tab has sent', () => {
  const tab = openTab('Here')
  clearElsewhere()
  // It was this very text that went out.
  expect(stored()).toBeUndefined()
  tab.write('Here again')
  localStorage.setItem(key, JSON.stringify({ caption: 'There' }))
  clearElsewhere()
  expect(stored()).toBe('Here again')
})
