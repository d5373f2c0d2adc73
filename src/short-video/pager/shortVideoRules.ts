/** Posts per request. */
export const SHORT_VIDEO_PAGE_SIZE = 10
/** So many slides before the end of the list the next posts are asked for. */
export const SHORT_VIDEO_PREFETCH_TAIL = 3
/** Pages that are read in a row while none of them holds a video. */
export const MAX_SKIP_PAGES_FOR_VIDEO_FEED = 8
/** "0" in local storage keeps a clip that is started by a tap without sound. */
export const SHORT_VIDEO_UNMUTED_PREF_KEY = 'short-video-feed-prefer-unmuted'

/** Lists that can be in the page together tell their clips apart by a prefix. */
export const getVideoElementId = (itemId: string, prefix = '') =>
  `${prefix && `${prefix}-`}short-video-player-${itemId.replace(/[^\w-]/g, '')}`
