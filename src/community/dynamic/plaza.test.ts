import { expect, test } from 'vitest'
import type { CommunityPost } from '#/data/posts/postTypes'
import { tagsThatFit } from './FittingTags'
import { postOfItem, toPlazaFeedItem } from './plazaItem'
import { toFollowedUsers, toStarCategories } from './plazaPeople'

test.each([
  ['all, without the mark', [50, 50], 106, 2],
  ['those that leave room for the mark', [50, 50, 50], 136, 2],
  ['one less where the mark would not fit', [50, 50, 50], 135, 1],
  ['the first one, too wide as it is', [120, 20], 90, 1],
  ['all in a row that is not laid out', [50, 50], 0, 2],
])('a line of tags shows %s', (_, widths, available, shown) => {
  expect(tagsThatFit(widths, available)).toBe(shown)
})

test('a post becomes what its card and its viewer need, however little there is of it', () => {
  const post: CommunityPost = {
    id: 5,
    content: '  ',
    contentType: 'video',
    toolDisplayName: { en: 'Dance', 'zh-hans': '跳舞' },
    userID: 9,
    tags: [
      { displayName: { jp: '海' }, name: 'sea' },
      { displayName: { en: 'Sky' } },
      {},
      null as never,
    ],
    mediaFiles: [{ coverURL: 'https://m.test/a' }],
  }
  const item = toPlazaFeedItem(post, 'jp')
  expect(item).toMatchObject({
    id: '5',
    authorId: '9',
    description: '跳舞',
    tags: ['海', 'Sky'],
    previewMimeType: 'video/mp4',
    mediaSrc: '',
    mediaCover: 'https://m.test/a',
  })
  expect(postOfItem(item).mediaFiles).toMatchObject([{ mimeType: 'video/mp4' }])
  expect(toPlazaFeedItem({ id: 6 }, 'en')).toMatchObject({ author: '', comments: 0, tags: [] })
})

test('people are read from every form of a following record', () => {
  const rows = [
    { id: 1, following: { userID: 11, nickname: 'Ana', profilePictureURL: '/a.webp' } },
    { id: 2, followingId: ' 12 ', username: 'ben' },
    { id: 3, userID: 9, followingId: 13, following: { id: 13, username: 'cho' } },
    { id: 14, username: 'dee' },
    { id: 5, userID: 15, username: 'eve' },
    { id: 6, userID: 9, followingId: 16, username: 'fay' },
    { nickname: 'nobody' },
  ]
  expect(toFollowedUsers(rows)).toEqual([
    { id: '11', name: 'Ana', avatar: '/a.webp' },
    { id: '12', name: 'ben', avatar: '' },
    { id: '13', name: 'cho', avatar: '' },
    { id: '14', name: 'dee', avatar: '' },
    { id: '15', name: 'eve', avatar: '' },
    { id: '16', name: 'fay', avatar: '' },
  ])
})

test('a topic without people, or without a record, takes no other one with it', () => {
  const groups = [
    { hashtag: { id: 1 }, users: [{ id: 2 }] },
    { hashtag: { id: 3, name: 'Empty' }, users: [] },
    { hashtag: null, users: [{ id: 2 }] },
  ]
  expect(toStarCategories(groups, 'en')).toEqual([
    { id: '1', label: 'Stars', users: [{ id: '2', name: '-', avatar: '' }] },
  ])
})
