import { api } from '#/core/addresses/apiPath'
import { get, type CallOptions, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import type { LocaleMap } from '#/core/language/pickLocalizedText'
import type { CommunityPost, CommunityTag, PostAuthor } from '#/data/posts/postTypes'

/** A tab of the short video page. */
export interface HomepageTab {
  /** The feed behind it. */
  url?: string
  /** "recommend", "following" or any other text. */
  tabRole?: string
  displayName?: LocaleMap | null
}

/** People who stand out in one topic. */
export interface HomepageStarGroup {
  hashtag?: CommunityTag | null
  users?: PostAuthor[] | null
}

/** A picture that the backend sets for a place in the product, or a whole banner of them. */
export interface BackgroundImage {
  id?: RecordId
  key?: string
  image?: string
  title?: string
  subtitle?: string
  banner?: {
    pc?: string[] | null
    h5?: string[] | null
    /** Where a click on the picture at the same place leads. */
    link?: string[] | null
    title?: string
    subTitle?: string
    subtitle?: string
  } | null
}

const postsOf = (path: string) => (query: Query, options?: CallOptions) =>
  get<CommunityPost[]>(path, query, options)

export const getHomepageForYou = postsOf('/homepage/for-you')
export const getHomepageShortVideos = postsOf('/homepage/short-videos')
export const getHomepageLatestVideos = postsOf('/homepage/latest-videos')
export const getHomepageFollowingVideos = postsOf('/homepage/following-videos')
export const getHomepageToolVideos = postsOf('/homepage/tool-videos')

/** The community's "dynamic" tab. */
export const getPlazaFeed = postsOf('/feed/plaza')

export const getHomepageTabs = (options?: CallOptions) =>
  get<HomepageTab[]>('/homepage/tabs', undefined, options)

export const getHomepageStars = (query: Query, options?: CallOptions) =>
  get<HomepageStarGroup[]>('/homepage/stars', query, options)

/** The episodes of a series, which is known by its tag. */
export const getDramaEpisodes = (dramaTagId: RecordId, query: Query, options?: CallOptions) =>
  get<CommunityPost[]>(api`/dramas/${dramaTagId}/episodes`, query, options)

export const getBackgroundImages = (query: Query, options?: CallOptions) =>
  get<BackgroundImage[]>('/background-images', query, options)

export const getBackgroundImageByKey = (key: string, options?: CallOptions) =>
  get<BackgroundImage>(api`/background-images/key/${key}`, undefined, options)
