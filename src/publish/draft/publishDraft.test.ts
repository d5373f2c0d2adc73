import { expect, test, vi } from 'vitest'
import {
  applyPublishDraft,
  draftKey,
  hasContent,
  readDraft,
  type PublishDraft,
} from './publishDraft'

const plain = { postId: '', generationId: '' }
const edit = { postId: '5', generationId: '' }
const work = { postId: '', generationId: '7' }
const store = (key: string, draft: PublishDraft) => localStorage.setItem(key, JSON.stringify(draft))

test('every draft has its place, and those of earlier days move to it', () => {
  const shared = draftKey('9', plain)
  for (const [entry, ids] of [
    [edit, { editPostId: '5' }],
    [work, { generationId: '7' }],
  ] as const) {
    store(shared, { caption: 'Earlier', ...ids })
    expect(readDraft('9', plain)).toBeNull()
    expect(readDraft('9', { ...entry, postId: entry.postId && '6', generationId: '8' })).toBeNull()
    expect(readDraft('9', entry)).toMatchObject({ caption: 'Earlier' })

    // The place is free for a new post, which leaves the other alone.
    expect(localStorage.getItem(shared)).toBeNull()
    store(shared, { caption: 'New' })
    expect(readDraft('9', entry)).toMatchObject({ caption: 'Earlier' })
    expect(readDraft('9', plain)).toEqual({ caption: 'New' })
  }
})

test('what can not be read is no draft', () => {
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {})
  localStorage.setItem(draftKey('9', plain), '{"caption":')
  expect(readDraft('9', plain)).toBeNull()
  expect(complaint).toHaveBeenCalledOnce()
})

const picture = {
  fileURL: '/a.png',
  fileName: 'a',
  mimeType: 'image/png',
  mediaType: 'image',
} as const

test.each<[PublishDraft, boolean]>([
  [{ caption: '  ', selectedTagIDs: [], selectedCompetition: ' ', uploadedMediaList: [] }, false],
  [{ caption: 'a' }, true],
  [{ selectedTagIDs: ['1'] }, true],
  [{ uploadedMedia: picture }, true],
  [{ topicTags: [{ id: '1', label: '#Own', isUserCustom: true }] }, true],
  [{ topicTags: [{ id: '1', label: '#Hot', isUserCustom: false }] }, false],
])('%j is worth a question: %s', (draft, expected) => {
  expect(hasContent(draft)).toBe(expected)
})

test('a draft fills in what it holds, and nothing else', () => {
  expect(applyPublishDraft({ uploadedMedia: picture })).toEqual({ uploadedMediaList: [picture] })
  const broken = { caption: 5, selectedTagIDs: 'x', visibility: 'private' } as unknown
  expect(applyPublishDraft(broken as PublishDraft)).toEqual({ visibility: 'private' })
})
