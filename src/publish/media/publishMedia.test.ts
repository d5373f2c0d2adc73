import { expect, test } from 'vitest'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import {
  moveMediaItem,
  preparePublishFiles,
  PUBLISH_MEDIA_MIX_MESSAGE,
  resolvePublishPostMediaList,
  uploadedFileId,
} from './publishMedia'

const file = (name: string) => {
  const kind = name.startsWith('v')
    ? 'video/mp4'
    : name.startsWith('p')
      ? 'image/png'
      : 'text/plain'
  return new File(['x'], name, { type: kind })
}
const item = (name: string): MediaUploadItem => ({
  fileURL: `/${name}`,
  fileName: name,
  mimeType: '',
  mediaType: name.startsWith('v') ? 'video' : 'image',
})
const afterVideo = '已上传视频后不能继续添加图片'
const afterPicture = '已上传图片后不能继续添加视频'

test.each([
  ['p1 p2 text', '', '', 'p1 p2', ''],
  ['v1', '', '', 'v1', ''],
  ['v1 text', '', '', 'v1', ''],
  ['p1 v1', '', '', 'v1', PUBLISH_MEDIA_MIX_MESSAGE],
  ['v1 v2', '', '', 'v1', PUBLISH_MEDIA_MIX_MESSAGE],
  ['p1', 'v1', '', '', afterVideo],
  ['v2', 'v1', '', '', afterVideo],
  ['p2 v1', 'p1', '', '', afterPicture],
  ['p2', 'p1', 'p3', 'p2', ''],
  // What is on its way has not arrived yet, but it will.
  ['v1', '', 'p1', '', afterPicture],
  ['p1', '', 'v1', '', afterVideo],
])('of "%s" beside "%s" and running "%s" go up: "%s" %s', (chosen, there, running, up, message) => {
  const files = (names: string) => names.split(' ').filter(Boolean).map(file)
  const items = there.split(' ').filter(Boolean).map(item)
  const result = preparePublishFiles(files(chosen), items, files(running))
  expect([result.files.map(({ name }) => name).join(' '), result.message]).toEqual([up, message])
})

test.each([
  ['a', 'c', 'bac'],
  ['c', 'a', 'cab'],
  ['b', 'b', 'abc'],
  ['x', 'a', 'abc'],
  ['a', 'x', 'abc'],
])('%s dragged onto %s lands right before it: %s', (source, target, order) => {
  const moved = moveMediaItem([...'abc'].map(item), `url-/${source}`, `url-/${target}`)
  expect(moved.map(({ fileName }) => fileName).join('')).toBe(order)
})

test('the media of a post keep what is known about them', () => {
  const mediaFiles = [
    { fileURL: 'https://x.test/a.png', fileName: 'sky.png' },
    { coverURL: 'https://x.test/cover.png' },
    { url: 'https://x.test/b' },
  ]
  expect(resolvePublishPostMediaList({ mediaFiles })).toEqual([
    { ...item('sky.png'), fileURL: 'https://x.test/a.png', mimeType: 'image/png' },
    { ...item('published-image.jpg'), fileURL: 'https://x.test/b', mimeType: 'image/jpeg' },
  ])
  const [clip] = resolvePublishPostMediaList({ contentType: 'VIDEO', mediaFiles: [mediaFiles[2]!] })
  expect(clip).toMatchObject({ mediaType: 'video', mimeType: 'video/mp4' })
})

test('an upload has its id under either name', () => {
  expect([{ fileId: 5, id: 6 }, { id: 6 }, {}].map(uploadedFileId)).toEqual(['5', '6', undefined])
})
