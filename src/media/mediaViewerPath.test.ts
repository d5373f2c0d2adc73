/*
 * Pins the exact address strings that both builders return, so order, escaping and the leaving out
 * of blanks are part of what callers can count on. The shared arguments carry a return path with a
 * query of its own, which has to come out as one escaped value.
 */
import { expect, test } from 'vitest'
import {
  buildCommunityPostMediaViewerPath,
  buildMediaViewerPathFromMimeArgs,
} from './mediaViewerPath'

const args = { locale: 'en', source: 'plaza-feed', startId: '5', backTo: '/en/community?tab=a&b=1' }
const backTo = 'backTo=%2Fen%2Fcommunity%3Ftab%3Da%26b%3D1'

test('what the viewer needs, in its order, each part escaped once', () => {
  const path = buildMediaViewerPathFromMimeArgs({
    ...args,
    mime: ' IMAGE/png ',
    imageUrlCandidate: ' https://cdn.test/a b.png ',
    extra: { toolId: 7, searchQ: ' a&b ', blank: '  ', missing: null },
    focusComments: true,
  })
  expect(path).toBe(
    '/en/media-viewer?source=plaza-feed&mimeType=IMAGE%2Fpng&startId=5' +
      '&imageUrl=https%3A%2F%2Fcdn.test%2Fa%20b.png&toolId=7&searchQ=%20a%26b%20' +
      `&focusComments=1&${backTo}`,
  )
})

test('a post opens as what its first file is, one that does not tell as a video', () => {
  // A post is given by its files alone. The second address has no extension: it comes out as
  // video/mp4, and imageUrl is blank and so dropped.
  const pathOf = (mediaFiles: object[]) =>
    buildCommunityPostMediaViewerPath({ ...args, post: { mediaFiles } })
  expect(pathOf([{ coverURL: 'https://cdn.test/a.png' }])).toContain(
    'mimeType=image%2Fpng&startId=5&imageUrl=https%3A%2F%2Fcdn.test%2Fa.png&',
  )
  expect(pathOf([{ url: 'https://cdn.test/a' }])).toBe(
    `/en/media-viewer?source=plaza-feed&mimeType=video%2Fmp4&startId=5&${backTo}`,
  )
})
