import { expect, test, vi } from 'vitest'
import { readStoredCustomTags, saveStoredCustomTags } from './customTags'
import {
  buildPublishTagIDs,
  extractTagIdsFromPost,
  formatTagDisplayLabel,
  mapHotTagToOption,
  mergePublishTagOptions,
  mergeTopicTagsFromPost,
  normalizeTagName,
} from './publishTags'

const chip = (id: string, label: string, isUserCustom = false) => ({ id, label, isUserCustom })

test.each([
  ['  neon nights ', '#neon nights', 'neon nights'],
  [' ##neon', '##neon', 'neon'],
  ['   ', '', ''],
  [' # ', '#', ''],
])('the name %j is shown as %j and stored as %j', (text, label, name) => {
  expect([formatTagDisplayLabel(text), normalizeTagName(text)]).toEqual([label, name])
})

test.each([
  [{ id: 7, displayName: { en: '', 'zh-hant': '夜' }, name: 'night' }, chip('7', '#夜')],
  [{ id: ' 7 ', displayName: {}, name: 'night' }, chip('7', '#night')],
  [{ id: 7, displayName: null, name: '' }, null],
  [{ id: null, name: 'night' }, null],
  [{ id: 7, name: 'night', userID: 9 }, chip('7', '#night', true)],
  [{ id: 7, name: 'night', createdBy: 8, userID: 9 }, chip('7', '#night')],
])('the hot tag %j becomes %j', (tag, option) => {
  expect(mapHotTagToOption(tag as never, 'hi', '9')).toEqual(option)
})

test('the ids of a post come from one field or the other', () => {
  const tags = ['a', { id: 5 }, {}, null]
  expect(extractTagIdsFromPost({ tagIDs: [], tags } as never)).toEqual([])
  expect(extractTagIdsFromPost({ tags } as never)).toEqual(['a', '5'])
})

test('tags of a post join the chips without changing them', () => {
  const options = [chip('1', '#One')]
  const post = { tags: ['x', { id: 1, name: 'Uno' }, { id: 2, createdBy: 9 }, { id: 2 }] }
  expect(mergeTopicTagsFromPost(options, post, 'en', '9')).toEqual([
    chip('1', '#One'),
    chip('2', '#2', true),
  ])
})

test('of tags that look the same the first stays, and stays removable', () => {
  expect(
    mergePublishTagOptions(
      [chip('1', '#Cats'), chip('2', '#Dogs')],
      [chip('9', ' cats ', true), chip('2', '#Hounds'), chip('', '#None'), chip('3', '#Owls')],
    ),
  ).toEqual([chip('1', '#Cats', true), chip('2', '#Hounds'), chip('3', '#Owls')])
})

test('the competition comes first, and nothing comes twice', () => {
  expect(buildPublishTagIDs(['a', 'b', 'a'], 'c', '')).toEqual(['c', 'a', 'b'])
  expect(buildPublishTagIDs(['a', 'c'], 'c', '')).toEqual(['c', 'a'])
  expect(buildPublishTagIDs(['a', 'b', 'a'], '', '')).toEqual(['a', 'b'])
})

test('own tags are stored for each person, also where nothing can be stored', () => {
  saveStoredCustomTags('9', [chip('1', '#Cats')])
  saveStoredCustomTags('', [chip('2', '#Dogs')])
  expect(readStoredCustomTags('9')).toEqual([chip('1', '#Cats', true)])
  expect(localStorage).toHaveLength(1)

  localStorage.setItem('publish_custom_tags_v1_9', '{"not":"a list"}')
  expect(readStoredCustomTags('9')).toEqual([])
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('full')
  })
  expect(() => saveStoredCustomTags('9', [chip('1', '#Cats')])).not.toThrow()
  vi.restoreAllMocks()
})
