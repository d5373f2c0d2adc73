import { api } from '#/core/addresses/apiPath'
import { getAs } from '#/core/http/getAs'
import type { CallOptions, Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import type { LocaleMap } from '#/core/language/pickLocalizedText'
import { listReader, readLocaleMap, readAddress, recordReader } from '#/core/readRecord'
import { readPerson, readPosts, readTag } from '#/data/posts/postReaders'
import type { CommunityTag, PostAuthor } from '#/data/posts/postTypes'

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

const readTab = recordReader<HomepageTab>({
  texts: ['tabRole'],
  addresses: ['url'],
  others: { displayName: readLocaleMap },
})

const readStarGroup = recordReader<HomepageStarGroup>({
  others: { hashtag: readTag, users: listReader(readPerson) },
})

/** Pictures and links belong together by their place, which an unreadable one keeps. */
const readPlaces = (value: unknown) =>
  Array.isArray(value) ? value.map((entry) => readAddress(entry) ?? '') : undefined

const readBackgroundImage = recordReader<BackgroundImage>({
  texts: ['key', 'title', 'subtitle'],
  addresses: ['image'],
  others: {
    banner: recordReader<NonNullable<BackgroundImage['banner']>>({
      texts: ['title', 'subTitle', 'subtitle'],
      others: { pc: readPlaces, h5: readPlaces, link: readPlaces },
    }),
  },
})

/** A feed by its path. */
export const postsOf = (path: string) => (query: Query, options?: CallOptions) =>
  getAs(readPosts, path, query, options)

export const getHomepageForYou = postsOf('/homepage/for-you')
export const getHomepageShortVideos = postsOf('/homepage/short-videos')
export const getHomepageLatestVideos = postsOf('/homepage/latest-videos')
export const getHomepageFollowingVideos = postsOf('/homepage/following-videos')
export const getHomepageToolVideos = postsOf('/homepage/tool-videos')

/** The community's "dynamic" tab. */
export const getPlazaFeed = postsOf('/feed/plaza')

export const getHomepageTabs = (options?: CallOptions) =>
  getAs(listReader(readTab), '/homepage/tabs', undefined, options)

export const getHomepageStars = (query: Query, options?: CallOptions) =>
  getAs(listReader(readStarGroup), '/homepage/stars', query, options)

/** The episodes of a series, which is known by its tag. */
export const getDramaEpisodes = (dramaTagId: RecordId, query: Query, options?: CallOptions) =>
  getAs(readPosts, api`/dramas/${dramaTagId}/episodes`, query, options)

export const getBackgroundImages = (query: Query, options?: CallOptions) =>
  getAs(listReader(readBackgroundImage), '/background-images', query, options)

export const getBackgroundImageByKey = (key: string, options?: CallOptions) =>
  getAs(readBackgroundImage, api`/background-images/key/${key}`, undefined, options)
