/*
 * Checks the feeds from the request to the slide, with the network replaced by canned answers. The
 * first tables compare the addresses that the sources ask for and make sure that a source without
 * its input asks for nothing. The later tests feed made-up posts to the page loader, the slide
 * mapping and the series loader, mostly to see where reading stops and what fills the gaps.
 */
import { afterEach, expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import type { CommunityPost } from '#/data/posts/postTypes'
import { answer, envelope, json } from '#/test/answer'
import { loadAllDramaEpisodes } from '#/short-video/drama/dramaEpisodes'
import {
  loadShortVideoFeedPage,
  loadShortVideoStartItem,
  toHomepageTabApiPath,
  type ShortVideoFeedContext,
  type ShortVideoFeedSource,
} from './feedSources'
import { loadNextVideoPages } from './loadVideoPages'
import { mapPostToShortVideoFeedItem } from './shortVideoItem'

// The signed-in user lives in a global store; clearing it keeps one test from deciding what
// 'personal-favorites' does in another.
afterEach(() => useUserStore.getState().clearAuth())

/**
 * The addresses asked for, in the order of the calls. Parameters are sorted, so the expected
 * strings are alphabetical and do not depend on how a query was put together.
 */
const sent = (mock: ReturnType<typeof answer>) =>
  mock.mock.calls.map(([url]) => {
    const { pathname, searchParams } = new URL(String(url), 'http://localhost')
    searchParams.sort()
    return `${pathname.replace('/api', '')}?${searchParams}`
  })

// Each row holds the source, its context, the request for page 2 and the request for start post 7.
// The second differs in more than size: a parameter meant for pages only, like contentType of
// 'discovery-recommend', is missing there.
test.each<[ShortVideoFeedSource, ShortVideoFeedContext, string, string]>([
  [
    'discovery-recommend',
    {},
    '/homepage/for-you?contentType=video&page=2&size=10',
    '/homepage/for-you?id=7&page=1&size=1',
  ],
  [
    'discovery-competition-top',
    { competitionId: '3' },
    '/competitions/3/entries?id=3&page=2&size=10&sortBy=likeCount&sortOrder=DESC',
    '/competitions/3/entries?id=3&page=1&postid=7&size=1&sortBy=likeCount&sortOrder=DESC',
  ],
  [
    'topic-tag-posts',
    { tagId: '5', tagPostsSort: 'newest' },
    '/tags/5/posts?page=2&size=10&sort=latest',
    '/tags/5/posts?page=1&postid=7&size=1&sort=latest',
  ],
  [
    'search-results-video',
    { searchKeyword: ' a cat ' },
    '/posts?contentType=video&keyword=a+cat&page=2&size=10',
    '/posts?contentType=video&id=7&keyword=a+cat&page=1&size=1',
  ],
  [
    'home-tab',
    { homepageTabUrl: 'https://old.example/api/homepage/drama-videos?lang=en' },
    '/homepage/drama-videos?page=2&size=10',
    '/homepage/drama-videos?id=7&page=1&size=1',
  ],
])('%s asks for its pages and for the post to open with', async (source, context, page, start) => {
  const mock = answer({})
  await loadShortVideoFeedPage(source, 2, context)
  await loadShortVideoStartItem(source, '7', context)
  expect(sent(mock)).toEqual([page, start])
})

// Each context fails in its own way: a content type in the wrong case, a keyword of blanks, an
// empty address, and nobody signed in.
test.each<[ShortVideoFeedSource, ShortVideoFeedContext]>([
  ['plaza-feed', { plazaContentType: 'Video' }],
  ['search-results-video', { searchKeyword: '  ' }],
  ['home-tab', { homepageTabUrl: '' }],
  ['personal-favorites', {}],
])('%s is empty, unasked, without what it needs', async (source, context) => {
  const mock = answer({})
  expect(await loadShortVideoFeedPage(source, 3, context)).toMatchObject({
    success: true,
    data: [],
    meta: { pagination: { page: 3, has_next: false } },
  })
  expect(mock).not.toHaveBeenCalled()
})

test('only a whole first part of the path is the API base', () => {
  expect(toHomepageTabApiPath('/apix/y')).toBe('/apix/y')
  expect(toHomepageTabApiPath('homepage/x')).toBe('/homepage/x')
})

const meta = { request_id: '', timestamp: '' }
/**
 * Apart from the id, only the file name differs between posts, so its ending decides whether one
 * counts as a video.
 */
const post = (id: number, file = 'a.mp4'): CommunityPost => ({
  id,
  mediaFiles: [{ fileURL: `https://cdn.test/${file}` }],
})
/**
 * Videos get ids from 1, pictures from 100, so they do not clash. `page(2, 8)` has ten rows, a
 * full page; `page(3, 4)` has seven, a short one.
 */
const page = (videos: number, pictures: number) => [
  ...Array.from({ length: videos }, (_, i) => post(i + 1)),
  ...Array.from({ length: pictures }, (_, i) => post(100 + i, 'a.png')),
]

// After the name come the pages, the number of videos found, the last page read and whether more
// follow. In the last row page 2 fails, so page 1 is reported as read and the next attempt starts
// at 2.
test.each([
  ['goes on after a full page with a video', [page(1, 9)], 1, 1, true],
  ['passes pages without any', [page(0, 10), page(0, 10), page(2, 8)], 2, 3, true],
  ['ends at a short page', [page(3, 4)], 3, 1, false],
  ['passes records that are gone', [[null, ...page(1, 8)]], 1, 1, true],
  ['gives up after eight', Array.from({ length: 9 }, () => page(0, 10)), 0, 8, false],
  ['goes on at the page that failed', [page(0, 10), null], 0, 1, true],
])('a feed %s', async (_, pages, videos, last, hasNext) => {
  // A null row stands for a record that is gone. It is filtered out of `data` but still counted in
  // `rows`: nine posts are left of ten, and the page must still pass as full.
  const answered = await loadNextVideoPages(async (at) => {
    const rows = pages[at - 1] as (CommunityPost | null)[] | null | undefined
    const data = rows?.filter((row) => row !== null) ?? null
    return { success: data !== null, data, rows: rows?.length, meta }
  }, 1)
  expect([answered.data?.length, answered.meta.pagination]).toEqual([
    videos,
    { page: last, has_next: hasNext },
  ])
})

test('a post becomes a slide, whatever it lacks', () => {
  // Position 2 supplies the missing names: the id becomes 'sv-api-2', and the author 'User3', as
  // people are counted from 1.
  const bare = mapPostToShortVideoFeedItem({}, 2, 'en')
  expect(bare).toMatchObject({ id: 'sv-api-2', likes: 0, toolId: null, authorNickname: 'User3' })
  expect(bare.episodeNumber).toBeUndefined()

  // The tool is given twice on purpose: 't9' of the generation has to win over 't1' of the post.
  // The drama tag serves both as a trimmed label and as the series id.
  const full = mapPostToShortVideoFeedItem(
    {
      ...post(9),
      likesCount: 1234,
      toolID: 't1',
      generation: { id: 4, toolID: 't9' },
      user: { id: 6, username: 'neo' },
      episodeNumber: '3',
      tags: ['plain', { id: 42, scope: 'drama', name: 'x', displayName: { en: ' The series ' } }],
    },
    0,
    'en',
  )
  expect(full).toMatchObject({
    likes: 1234,
    toolId: 't9',
    generationId: '4',
    mediaType: 'video',
    author: { id: '6', name: 'neo', username: 'neo' },
    episodeNumber: 3,
    dramaTagId: '42',
    tags: ['plain', 'The series'],
  })
})

test('a series that the backend repeats for ever ends', async () => {
  // Every page claims that another follows. The second brings no new id, so loading has to end
  // there, with two posts after two requests.
  const asked = answer({
    'GET /dramas/7/episodes': () => json(envelope([{ id: 1 }, { id: 2 }], { has_next: true })),
  })
  const { data } = await loadAllDramaEpisodes('7')
  expect([data?.length, asked.mock.calls.length]).toEqual([2, 2])
})
