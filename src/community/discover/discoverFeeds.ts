import type { CallOptions, Query } from '#/core/http/http'
import type { ApiResponse } from '#/core/http/apiResponse'
import { getHomepageForYou } from '#/data/homepage/homepageApi'
import { getPosts, getPostsByLikes } from '#/data/posts/postApi'
import type { CommunityPost } from '#/data/posts/postTypes'
import type { ShortVideoFeedSource } from '#/short-video/feed/feedSources'

interface Feed {
  /** In the catalog, of the tab and of the heading above it. */
  text: 'recommend' | 'latest' | 'mostLiked'
  load: (query: Query, options: CallOptions) => Promise<ApiResponse<CommunityPost[]>>
  size: number
  /** The feed that the media viewer goes on with. */
  viewerSource: ShortVideoFeedSource
}

export const discoverFeeds = {
  recommend: {
    text: 'recommend',
    load: getHomepageForYou,
    size: 7,
    viewerSource: 'discovery-recommend',
  },
  latest: {
    text: 'latest',
    load: (query, options) =>
      getPosts({ ...query, sortBy: 'created_at', sortOrder: 'desc' }, options),
    size: 10,
    viewerSource: 'discovery-latest',
  },
  'most-liked': {
    text: 'mostLiked',
    load: getPostsByLikes,
    size: 10,
    viewerSource: 'discovery-most-liked',
  },
} satisfies Record<string, Feed>

export type DiscoverSecondaryTab = keyof typeof discoverFeeds

export const discoverSecondaryTabs = Object.keys(discoverFeeds) as DiscoverSecondaryTab[]
