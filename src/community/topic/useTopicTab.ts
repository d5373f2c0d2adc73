import { useEffect, useEffectEvent, useState } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { idOf } from '#/core/normalizeIdText'
import { useAnswer } from '#/core/requests/useAnswer'
import { usePagedList } from '#/core/requests/usePagedList'
import { usePostEdits } from '#/data/posts/postMarks'
import type { CommunityTag } from '#/data/posts/postTypes'
import { getTagPosts, getTags, getTagsHot } from '#/data/tags/tagApi'
import { registerCommunityTabCapture } from '#/navigation/handoff/communityProfileHandoff'
import { fullPages } from '../fullPages'
import { readTopicHandoff, type TopicTabHandoff } from './topicHandoff'
import { topicSorts, type TopicSort } from './topicSorts'

/** Some topics; those that the pane was left with are not asked for again. */
function useTopics(
  call: () => Promise<ApiResponse<CommunityTag[]>>,
  most: number,
  kept: CommunityTag[] | null,
) {
  const { data, error, reload, ...answer } = useAnswer(call, kept ? null : 'topics')
  const loading = !kept && answer.loading
  const topics = kept ?? (data ?? []).filter(idOf).slice(0, most)
  return { topics, loading, error, reload, isReady: !loading && !error }
}

export type Topics = ReturnType<typeof useTopics>

/** The topics worth a look, and the posts of one of them; as they were left if `payload` tells. */
export function useTopicTab(payload: unknown) {
  const [before] = useState(() => readTopicHandoff(payload))
  const [sort, setSort] = useState<TopicSort>(before?.activeSort ?? 'latest')
  const [chosen, choose] = useState(before?.selectedHotTagId ?? '')

  const recommended = useTopics(
    () => getTags({ page: 1, size: 4, isRecommended: true }),
    4,
    before?.recommendedReady ? before.topicRooms : null,
  )
  const hot = useTopics(
    () => getTagsHot({ page: 1, size: 8 }),
    8,
    before?.hotTagsReady ? before.hotTags : null,
  )
  const selected = chosen || idOf(hot.topics[0])
  const feed = usePagedList(
    ({ signal, ...page }) => getTagPosts(selected, { sort: topicSorts[sort], ...page }, { signal }),
    selected ? `${selected} ${sort}` : null,
    {
      ...fullPages,
      saved: before?.feedReady
        ? { items: before.feedList, hasMore: before.feedHasMore, nextPage: before.feedPage + 1 }
        : null,
    },
  )

  // Of no likes: the figures on the cards stay as they were loaded.
  usePostEdits(feed.setItems, before?.savedAt)

  const capture = useEffectEvent((): TopicTabHandoff => ({
    savedAt: Date.now(),
    activeSort: sort,
    selectedHotTagId: selected || null,
    topicRooms: recommended.topics,
    hotTags: hot.topics,
    feedList: feed.items,
    feedPage: feed.nextPage - 1,
    feedHasMore: feed.hasMore,
    recommendedReady: recommended.isReady,
    hotTagsReady: hot.isReady,
    feedReady: feed.items.length > 0 || !(feed.loading || feed.error),
  }))
  useEffect(() => registerCommunityTabCapture('topic', () => capture()), [])

  return { sort, setSort, selected, choose, recommended, hot, feed }
}
