import { expect, test } from 'vitest'
import { guessMediaTypeByUrl, guessMimeTypeFromUrl, isVideoUrl } from './mediaTypes'
import { normalizeImageUrl } from './addresses/normalizeImageUrl'

test.each([
  ['/a/clip.MP4?sig=a.png', 'video', 'video/mp4'],
  ['sound.ogg', 'audio', 'audio/ogg'],
  ['photo.JPG#top', 'image', 'image/jpeg'],
  ['film.avi', 'video', ''],
  ['https://cdn.test/v1.mp4/blob', 'unknown', ''],
  ['name-without-dot', 'unknown', ''],
  ['photo.', 'unknown', ''],
  ['constructor.constructor', 'unknown', ''],
  ['data: video/mp4 ;base64,AAAA', 'video', ''],
  ['data:text/plain,photo.png', 'unknown', 'image/png'],
  ['', 'unknown', ''],
])('%s is %s', (url, kind, mimeType) => {
  expect(guessMediaTypeByUrl(url)).toBe(kind)
  expect(guessMimeTypeFromUrl(url)).toBe(mimeType)
})

test.each([
  ['a.MP4', true],
  ['a.mp4?x=1#y', true],
  ['a.mp4#t=1', false],
  ['a.ogg', true],
  ['a.png', false],
  ['', false],
])('%s is a video: %s', (url, video) => expect(isVideoUrl(url)).toBe(video))

test.each([
  [undefined, ''],
  [' //cdn.test/a.png ', 'https://cdn.test/a.png'],
  ['HTTPS://CDN.test/A.png', 'https://CDN.test/A.png'],
  [' uploads/a.png', 'uploads/a.png'],
])('the picture address %j becomes %j', (url, expected) =>
  expect(normalizeImageUrl(url)).toBe(expected),
)
