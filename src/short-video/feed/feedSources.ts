/*
 * Maps the name of a feed to the request that fills it. The table of feeds turns a context into a
 * list call with its fixed parameters, or into null where a needed value is missing. Both loaders
 * look the feed up there: one asks for a whole page, the other for a single post of the same list.
 * For null they answer with an empty, successful page and send no request.
 */
import { clientMeta, type ApiResponse } from '#/core/http/apiResponse'
import type { CallOptions, Query } from '#/core/http/http'
import { currentUserId } from '#/core/session/currentUser'
import {
  getCompetitionEntries,
  getMyCompetitionEntries,
  getMyCompetitionEntriesByCompetitionId,
} from '#/data/competitions/competitionApi'
import {
  getDramaEpisodes,
  getHomepageFollowingVideos,
  getHomepageForYou,
  getHomepageLatestVideos,
  getHomepageShortVideos,
  getHomepageToolVideos,
  getPlazaFeed,
  postsOf,
} from '#/data/homepage/homepageApi'
import { competitionEntryToVideoFeedRaw } from '#/data/posts/competitionEntryPost'
import { getPosts, getPostsByLikes, getPostsTopWeekly, getRecommend } from '#/data/posts/postApi'
import type { CommunityPost, CompetitionEntry } from '#/data/posts/postTypes'
import { getTagPosts } from '#/data/tags/tagApi'
import { userProfileApi } from '#/data/users/userProfileApi'
import { SHORT_VIDEO_PAGE_SIZE } from '#/short-video/pager/shortVideoRules'

/** What a feed may need to know besides its name. */
export interface ShortVideoFeedContext {
  competitionId?: string | null
  tagId?: string | null
  tagPostsSort?: string | null
  plazaContentType?: string | null
  worksOwnerUserId?: string | null
  searchKeyword?: string | null
  toolId?: string | null
  homepageTabUrl?: string | null
  dramaTagId?: string | null
}

type Posts = Promise<ApiResponse<CommunityPost[]>>

interface Feed {
  list: (query: Query, options?: CallOptions) => Posts
  /** Sent with every request. */
  query?: Query
  /** Sent with whole pages only, not when a single post is looked up. */
  pageQuery?: Query
  /** How the list names the post that is looked up. */
  startKey?: 'id' | 'postid'
}

/** The path below the API base of a tab's address; whatever host or query that names is dropped. */
export function toHomepageTabApiPath(url: string | null | undefined): string | null {
  const text = url?.trim()
  if (!text) return null
  try {
    // The base lets a bare path parse, so 'homepage/x' becomes '/homepage/x'. The lookahead takes
    // '/api' away only where a slash follows: '/api/homepage/x' is shortened, '/apix/y' stays
    // whole.
    return new URL(text, 'http://tab.invalid').pathname.replace(/^\/api(?=\/)/, '')
  } catch {
    // An address that cannot be parsed counts as a missing one, so its tab becomes an empty feed
    // instead of throwing.
    return null
  }
}

function homepageTab({ homepageTabUrl }: ShortVideoFeedContext): Feed | null {
  const path = toHomepageTabApiPath(homepageTabUrl)
  return path ? { list: postsOf(path) } : null
}

/** Entries of a competition as the posts behind them. */
const entries =
  (call: (query: Query, options?: CallOptions) => Promise<ApiResponse<CompetitionEntry[]>>) =>
  async (query: Query, options?: CallOptions): Posts => {
    const answer = await call(query, options)
    // The rest of the answer passes through, so a failure keeps its error and paging; data that is
    // absent becomes null, not an empty list.
    return { ...answer, data: answer.data?.map(competitionEntryToVideoFeedRaw) ?? null }
  }

function competition(
  { competitionId }: ShortVideoFeedContext,
  call: (
    id: string,
    query: Query,
    options?: CallOptions,
  ) => Promise<ApiResponse<CompetitionEntry[]>>,
  order?: Query,
): Feed | null {
  const id = competitionId?.trim()
  if (!id) return null
  // The competition's id goes to the call and into the query as well. The start post therefore has
  // to be named by 'postid': under 'id' it would overwrite the competition's own.
  return {
    list: entries((query, options) => call(id, query, options)),
    query: { id, ...order },
    startKey: 'postid',
  }
}

/** All posts with a filter; null where the value to filter by is missing. */
function postsBy(name: string, value: string | null | undefined, query?: Query): Feed | null {
  // A value of blanks only counts as missing; otherwise the trimmed text is what is sent.
  const text = value?.trim()
  return text ? { list: getPosts, query: { [name]: text, ...query } } : null
}

/**
 * As `pageQuery` it filters pages but not the lookup of the start post, which may then be of
 * another kind; as `query` it is sent with both.
 */
const VIDEO = { contentType: 'video' }

/** Every list that can be handed to the player; null where what it needs is not given. */
const feeds = {
  home: () => ({ list: getHomepageShortVideos }),
  'home-short-drama': homepageTab,
  'home-tools': () => ({ list: getHomepageToolVideos }),
  'home-latest': () => ({ list: getHomepageLatestVideos }),
  'home-following': () => ({ list: getHomepageFollowingVideos }),
  'home-tab': homepageTab,
  'drama-episodes': ({ dramaTagId }) => {
    const id = dramaTagId?.trim()
    return id ? { list: (query, options) => getDramaEpisodes(id, query, options) } : null
  },
  'discovery-recommend': () => ({ list: getHomepageForYou, pageQuery: VIDEO }),
  'discovery-top-weekly': () => ({ list: getPostsTopWeekly }),
  'discovery-competition-top': (context) =>
    competition(context, getCompetitionEntries, { sortBy: 'likeCount', sortOrder: 'DESC' }),
  'competition-entries': (context) => competition(context, getCompetitionEntries),
  'competition-my-current': (context) =>
    competition(context, getMyCompetitionEntriesByCompetitionId),
  'competition-my-past': () => ({ list: entries(getMyCompetitionEntries), startKey: 'postid' }),
  'plaza-feed': ({ plazaContentType }) =>
    ['video', 'image', 'audio'].includes(plazaContentType ?? '')
      ? { list: getPlazaFeed, query: { contentType: plazaContentType }, startKey: 'postid' }
      : null,
  'topic-tag-posts': ({ tagId, tagPostsSort }) => {
    const id = tagId?.trim()
    // An unknown or missing sort falls back: 'newest' is sent as 'latest', while 'hot' and
    // 'featured' pass unchanged.
    const sort = ['hot', 'featured'].includes(tagPostsSort ?? '') ? tagPostsSort : 'latest'
    if (!id) return null
    return {
      list: (query, options) => getTagPosts(id, query, options),
      query: { sort },
      startKey: 'postid',
    }
  },
  'discovery-latest': () => ({
    list: getPosts,
    pageQuery: { ...VIDEO, sortBy: 'created_at', sortOrder: 'desc' },
  }),
  'discovery-most-liked': () => ({ list: getPostsByLikes, pageQuery: VIDEO }),
  'personal-works': () => ({ list: userProfileApi.myPosts }),
  'personal-favorites': () => {
    // Read on each lookup, not once when the table is built, so the feed follows whoever is signed
    // in at that moment. With nobody signed in it is empty.
    const userId = currentUserId()
    if (!userId) return null
    return {
      list: (query, options) => userProfileApi.favorites(userId, query, options),
      startKey: 'postid',
    }
  },
  'user-public-works': ({ worksOwnerUserId }) => postsBy('userID', worksOwnerUserId),
  'creation-tool-recommend': ({ toolId }) => postsBy('toolID', toolId),
  'search-recommend': () => ({ list: getRecommend, startKey: 'postid' }),
  'search-results-recommend': ({ searchKeyword }) => postsBy('keyword', searchKeyword),
  'search-results-video': ({ searchKeyword }) => postsBy('keyword', searchKeyword, VIDEO),
  'search-results-image': ({ searchKeyword }) =>
    postsBy('keyword', searchKeyword, { contentType: 'image' }),
} satisfies Record<string, (context: ShortVideoFeedContext) => Feed | null>

/**
 * `satisfies` checks the entries yet keeps their literal keys, so this union and the list below
 * follow the table: a new entry there is a new source in both.
 */
export type ShortVideoFeedSource = keyof typeof feeds
export const SHORT_VIDEO_FEED_SOURCES = Object.keys(feeds) as ShortVideoFeedSource[]

/**
 * The cast gives all entries one signature. Without it, optional fields such as `pageQuery` could
 * not be read from the result, since some entries leave them out.
 */
const feedOf = (source: ShortVideoFeedSource, context: ShortVideoFeedContext) =>
  (feeds[source] as (context: ShortVideoFeedContext) => Feed | null)(context)

/**
 * Looks like the end of a list, not like a failure: callers get no error and `has_next` stops them
 * from asking for more. The page that was asked for is given back.
 */
const nothing = (page: number): ApiResponse<CommunityPost[]> => ({
  success: true,
  data: [],
  meta: { ...clientMeta(), pagination: { page, has_next: false } },
})

export async function loadShortVideoFeedPage(
  source: ShortVideoFeedSource,
  page: number,
  context: ShortVideoFeedContext,
  signal?: AbortSignal,
): Posts {
  const feed = feedOf(source, context)
  if (!feed) return nothing(page)
  const { list, query, pageQuery } = feed
  // `page` and `size` come last, so no fixed parameter of a feed can replace them.
  return list({ ...query, ...pageQuery, page, size: SHORT_VIDEO_PAGE_SIZE }, { signal })
}

/** The one post that the player opens with, from the same list. */
export async function loadShortVideoStartItem(
  source: ShortVideoFeedSource,
  startId: string,
  context: ShortVideoFeedContext,
  signal?: AbortSignal,
): Posts {
  const feed = feedOf(source, context)
  if (!feed) return nothing(1)
  const { list, query, startKey = 'id' } = feed
  // The computed key comes after the feed's query and wins over an equal name there. For
  // competition 3 and post 7 the query holds id=3, postid=7, page=1 and size=1. `pageQuery` is
  // left out on purpose, as its type says.
  return list({ ...query, [startKey]: startId, page: 1, size: 1 }, { signal })
}
