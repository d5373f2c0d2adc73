import { expect, test } from 'vitest'
import {
  competitionEntryToVideoFeedRaw,
  getCompetitionEntryEffectiveMediaFiles,
} from './competitionEntryPost'
import {
  communityPostMediaUrls,
  displayMediaKindFromPost,
  isImagePreviewMime,
  mediaPostShapeFromPrimaryFields,
  primaryMediaMimeTypeForPreview,
  resolveCommunityPostMediaList,
} from './postMedia'
import { postAuthor } from './postAuthor'
import type { CommunityPost } from './postTypes'

const origin = window.location.origin

test.each([
  ['missing', undefined],
  ['null', null],
  ['no list', { 0: { url: 'a.png' } }],
  ['empty', []],
  ['ids of stored files', ['f1', 'f2']],
  ['entries without an address', [{ id: 1 }, { url: ' ' }]],
])('a post whose media are %s is an unknown picture', (_, mediaFiles) => {
  const post = { mediaFiles } as CommunityPost
  expect(resolveCommunityPostMediaList(post)).toEqual([])
  expect(primaryMediaMimeTypeForPreview(post)).toBe('')
  expect(displayMediaKindFromPost(post)).toBe('image')
})

test('every file that can be shown is listed once, whatever its fields are called', () => {
  const first = { id: 1, url: 'a.mp4', thumbnailURL: '/a.jpg' }
  const again = { id: '1', fileURL: '/a.mp4', coverURL: 'a.jpg' }
  const other = { id: 2, fileUrl: '/a.mp4', coverUrl: '/a.jpg' }
  const coverOnly = { coverURL: 'b.jpg' }
  const mediaFiles = [first, {}, again, 7, null as never, other, coverOnly]
  expect(resolveCommunityPostMediaList({ mediaFiles })).toEqual([first, other, coverOnly])
  expect(communityPostMediaUrls(first)).toEqual({
    src: `${origin}/a.mp4`,
    cover: `${origin}/a.jpg`,
  })
})

test.each([
  [{ url: 'a.mp4', mimeType: 'IMAGE/PNG' }, 'IMAGE/PNG', 'image'],
  [{ url: 'a.MOV?x=1' }, 'video/quicktime', 'video'],
  [{ url: 'blob', coverURL: 'a.webm' }, 'video/webm', 'video'],
  [{ url: 'a.mp3' }, 'audio/mpeg', 'audio'],
  [{ url: 'a.png', mimeType: 'video' }, 'video', 'image'],
])('%j has the type %s and shows as %s', (file, mimeType, kind) => {
  expect(primaryMediaMimeTypeForPreview({ mediaFiles: [file] })).toBe(mimeType)
  expect(displayMediaKindFromPost({ mediaFiles: [file] })).toBe(kind)
})

test.each([
  [' Image ', true],
  ['image/png', true],
  ['images', false],
  ['video/mp4', false],
])('%j opens as a picture: %s', (mime, image) => expect(isImagePreviewMime(mime)).toBe(image))

test('one file from loose fields', () => {
  expect(mediaPostShapeFromPrimaryFields(' ', ' c.jpg ', '').mediaFiles).toEqual([
    { fileURL: 'c.jpg' },
  ])
  expect(mediaPostShapeFromPrimaryFields('a', 'c', ' video/mp4 ').mediaFiles).toEqual([
    { fileURL: 'a', coverURL: 'c', mimeType: 'video/mp4' },
  ])
  expect(mediaPostShapeFromPrimaryFields(null, undefined).mediaFiles).toEqual([])
})

test('a competition entry as a post', () => {
  const entry = { id: 3, userId: 42, userNickname: 'Neo', title: 'T', likeCount: 5 }
  expect(
    competitionEntryToVideoFeedRaw({ ...entry, refPostId: 9, imageUrl: 'a.png' }),
  ).toMatchObject({
    id: '9',
    caption: 'T',
    content: 'T',
    likesCount: 5,
    author: { id: 42, username: 'Neo' },
    mediaFiles: [{ fileURL: 'a.png', mimeType: 'image/png' }],
  })
  expect(competitionEntryToVideoFeedRaw(entry)).toMatchObject({ id: '3', mediaFiles: [] })
  const covered = { imageUrl: '', refPostCoverUrl: 'c.jpg', mediaFiles: [{ id: 1 }] }
  expect(getCompetitionEntryEffectiveMediaFiles(covered)).toEqual([
    { fileURL: 'c.jpg', mimeType: 'image/jpeg' },
  ])
})

test('the author under any spelling; a blank id counts as none', () => {
  expect(postAuthor({ user: { username: 'neo', avatar: '//cdn.test/n.png' }, userId: 42 })).toEqual(
    { id: '42', name: 'neo', avatar: 'https://cdn.test/n.png' },
  )
  expect(postAuthor({ author: { id: '' }, userId: 42 }).id).toBe('42')
  expect(postAuthor({})).toEqual({ id: '', name: '', avatar: '' })
})
