import { isRecord } from '#/core/isRecord'
import type { CommunityPost, CommunityTag } from '#/data/posts/postTypes'
import { topicSortKeys, type TopicSort } from './topicSorts'

/** What the pane leaves behind, so that coming back finds it as it was. */
export interface TopicTabHandoff {
  savedAt?: number
  activeSort: TopicSort
  selectedHotTagId: string | null
  topicRooms: CommunityTag[]
  hotTags: CommunityTag[]
  feedList: CommunityPost[]
  /** The last page that the list holds. */
  feedPage: number
  feedHasMore: boolean
  /** Each part was there, if only to say that it is empty; else it loads again. */
  recommendedReady: boolean
  hotTagsReady: boolean
  feedReady: boolean
}

/** The record as it was captured, or nothing when it is none. */
export function readTopicHandoff(payload: unknown): TopicTabHandoff | null {
  if (!isRecord(payload)) return null
  const { selectedHotTagId, topicRooms, hotTags, feedList } = payload
  const activeSort = topicSortKeys.find((sort) => sort === payload.activeSort)
  if (!activeSort || ![topicRooms, hotTags, feedList].every(Array.isArray)) return null
  return {
    savedAt: Number(payload.savedAt) || undefined,
    activeSort,
    selectedHotTagId: typeof selectedHotTagId === 'string' ? selectedHotTagId : null,
    topicRooms: topicRooms as CommunityTag[],
    hotTags: hotTags as CommunityTag[],
    feedList: feedList as CommunityPost[],
    feedPage: Number(payload.feedPage) || 1,
    feedHasMore: payload.feedHasMore === true,
    recommendedReady: payload.recommendedReady === true,
    hotTagsReady: payload.hotTagsReady === true,
    feedReady: payload.feedReady === true,
  }
}
