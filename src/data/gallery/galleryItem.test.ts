import { expect, test } from 'vitest'
import {
  galleryMediaFilesFromMetadata,
  mapGalleryItemToFeed,
  resolveGalleryGenerationId,
  type GalleryItem,
} from './galleryItem'

const origin = window.location.origin

test('the least and the most that a gallery item can say', () => {
  expect(mapGalleryItemToFeed({ id: 1, mediaMetadata: [null], likesCount: null }, 'en')).toEqual({
    id: '1',
    cover: '',
    title: '',
    likes: 0,
    comments: 0,
    favorites: 0,
    isLiked: false,
    isFavorited: false,
    isVideo: false,
    mediaSrc: '',
    mimeType: 'image/jpeg',
  })
  const item: GalleryItem = {
    id: 2,
    contentType: 'VIDEO',
    toolID: 5,
    toolName: ' Tool ',
    toolDisplayName: { 'zh-hant': '工具', en: 'Brush' },
    prompt: ' a cat ',
    mediaMetadata: [{ coverURL: ' c.jpg ', mimeType: ' ' }, { fileURL: 'b.mp4' }],
  }
  expect(mapGalleryItemToFeed(item, 'jp')).toMatchObject({
    cover: `${origin}/c.jpg`,
    mediaSrc: `${origin}/c.jpg`,
    mimeType: 'image/jpeg',
    isVideo: true,
    title: '工具',
    toolId: '5',
    prompt: 'a cat',
  })
})

test('an item without an id has none, so that no call names it', () => {
  expect(mapGalleryItemToFeed({ id: null as never }, 'en').id).toBe('')
})

test.each([
  [{ generationID: 9, sourceType: 'upload' }, '9'],
  [{ generationID: ' ', sourceType: ' Generation ', sourceID: 42 }, '42'],
  [{ sourceType: 'upload', sourceID: 42 }, undefined],
])('the generation behind %j is %s', (item, id) =>
  expect(resolveGalleryGenerationId({ id: 1, ...item })).toBe(id),
)

test('media entries without an address are left out', () => {
  const list = [null, { id: 1, fileURL: ' ' }, { id: 2, coverURL: 'c.jpg', fileName: 'c' }]
  expect(galleryMediaFilesFromMetadata(list)).toEqual([
    { id: 2, fileURL: `${origin}/c.jpg`, coverURL: `${origin}/c.jpg`, fileName: 'c' },
  ])
  expect(galleryMediaFilesFromMetadata('none')).toEqual([])
})
