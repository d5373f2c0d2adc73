import { isRecord } from '#/core/isRecord'
import type { CommunityPost } from '#/data/posts/postTypes'
import { discoverSecondaryTabs, type DiscoverSecondaryTab } from './discoverFeeds'

/** What the pane leaves behind, so that coming back finds it as it was. */
export interface DiscoverTabHandoff {
  secondaryTab: DiscoverSecondaryTab
  feedItems: CommunityPost[]
  /** The last page that the list holds. */
  currentPage: number
  hasMore: boolean
  sideRailFollowOverrides: Record<string, boolean>
  /** The list was there, if only to say that it is empty; else it loads again. */
  feedReady: boolean
}

/** The record as it was captured, or nothing when it is none. */
export function readDiscoverHandoff(payload: unknown): DiscoverTabHandoff | null {
  if (!isRecord(payload) || !Array.isArray(payload.feedItems)) return null
  const secondaryTab = discoverSecondaryTabs.find((tab) => tab === payload.secondaryTab)
  if (!secondaryTab) return null
  const { sideRailFollowOverrides: follows } = payload
  return {
    secondaryTab,
    feedItems: payload.feedItems as CommunityPost[],
    currentPage: Number(payload.currentPage) || 1,
    hasMore: payload.hasMore !== false,
    sideRailFollowOverrides: isRecord(follows) ? (follows as Record<string, boolean>) : {},
    feedReady: payload.feedReady === true,
  }
}
