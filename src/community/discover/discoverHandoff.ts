import { isRecord } from '#/core/isRecord'
import type { CommunityPost } from '#/data/posts/postTypes'
import { discoverSecondaryTabs, type DiscoverSecondaryTab } from './discoverFeeds'
import type { OpenedImage } from './useInPlaceImage'

/** What the pane leaves behind, so that coming back finds it as it was. */
export interface DiscoverTabHandoff {
  savedAt?: number
  /** Whose likes and follows the posts show; "" for a guest. */
  marksOf?: string
  secondaryTab: DiscoverSecondaryTab
  feedItems: CommunityPost[]
  /** The last page that the list holds. */
  currentPage: number
  hasMore: boolean
  /** The list was there, if only to say that it is empty; else it loads again. */
  feedReady: boolean
  /** Of the posts as they were drawn, by id: they find their places before they are drawn again. */
  heights: Partial<Record<string, number>>
  /** The posts whose whole text is shown. */
  openedCaptions: string[]
  nativeImageViewer: OpenedImage | null
}

const readImage = (image: unknown): OpenedImage | null =>
  isRecord(image) && typeof image.postId === 'string' ? (image as unknown as OpenedImage) : null

/** The record as it was captured, or nothing when it is none. */
export function readDiscoverHandoff(payload: unknown): DiscoverTabHandoff | null {
  if (!isRecord(payload) || !Array.isArray(payload.feedItems)) return null
  const secondaryTab = discoverSecondaryTabs.find((tab) => tab === payload.secondaryTab)
  if (!secondaryTab) return null
  return {
    savedAt: Number(payload.savedAt) || undefined,
    marksOf: typeof payload.marksOf === 'string' ? payload.marksOf : undefined,
    secondaryTab,
    feedItems: payload.feedItems as CommunityPost[],
    currentPage: Number(payload.currentPage) || 1,
    hasMore: payload.hasMore !== false,
    feedReady: payload.feedReady === true,
    heights: isRecord(payload.heights) ? (payload.heights as Record<string, number>) : {},
    openedCaptions: Array.isArray(payload.openedCaptions) ? payload.openedCaptions : [],
    nativeImageViewer: readImage(payload.nativeImageViewer),
  }
}
