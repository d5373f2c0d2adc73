/*
 * Checks how raw favourites become list items, how those turn into the feed items of the works
 * wall, and how engagement patches hide or update them. Both tests start from `clip`, a work with
 * untidy input such as a padded tool name and numeric ids.
 */
import { expect, test } from 'vitest'
import { currentFavorites, favoriteToGalleryFeedItem, readMixedFavorite } from './mixedFavorites'

const clip = {
  id: 7,
  contentType: 'VIDEO',
  toolName: ' Dance ',
  toolID: 3,
  sourceType: 'generation',
  sourceID: 12,
  likesCount: 4,
  mediaMetadata: [{ fileURL: 'https://cdn.test/a.webm', coverURL: 'https://cdn.test/a.webp' }],
}

test('posts and works are read from entries of every kind', () => {
  // Five entries give three items: the padded upper-case kind is still recognised, the bare post
  // is read by its own id, while the gallery entry without a work and the null give nothing.
  const entries = [
    { kind: 'post', post: { id: 7, title: 'Post' }, favoritedAt: '2026-01-02' },
    { kind: ' GALLERY ', gallery: clip },
    { kind: 'gallery' },
    { id: 5, title: 'Bare' },
    null,
  ]
  const items = entries.flatMap((entry) => readMixedFavorite(entry, 'en'))
  expect(items.map(({ id, sourceId, title }) => [id, sourceId, title])).toEqual([
    ['7', '7', 'Post'],
    ['gallery:7', '7', 'Dance'],
    ['5', '5', 'Bare'],
  ])
  expect(items[0]).toMatchObject({ createdAt: '2026-01-02', isFavorited: true })
  expect(favoriteToGalleryFeedItem(items[1]!)).toMatchObject({
    id: '7',
    isVideo: true,
    likes: 4,
    mediaSrc: 'https://cdn.test/a.webm',
    toolId: '3',
    generationId: '12',
  })
})

test('what was let go of elsewhere is gone, and comes back', () => {
  const items = [clip, { ...clip, id: 8 }].flatMap((gallery) =>
    readMixedFavorite({ gallery }, 'en'),
  )
  // Patches are keyed by the prefixed id, so `gallery:7` touches work 7 alone. Its 9 likes replace
  // the 4 from the list.
  const shown = (isFavorited: boolean) =>
    currentFavorites(items, { 'gallery:7': { isFavorited, likesCount: 9 } }).map((item) => [
      item.id,
      item.likesCount,
    ])
  expect(shown(false)).toEqual([['gallery:8', 4]])
  expect(shown(true)).toEqual([
    ['gallery:7', 9],
    ['gallery:8', 4],
  ])
})
