import { useState } from 'react'
import { failure } from '#/core/http/apiResponse'
import { idOf } from '#/core/normalizeIdText'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { usePagedList, type PageRequest } from '#/core/requests/usePagedList'
import { markPostViewed } from '#/data/posts/postApi'
import type { CommunityPost } from '#/data/posts/postTypes'
import { discoverFeeds, type DiscoverSecondaryTab } from './discoverFeeds'
import type { DiscoverTabHandoff } from './discoverHandoff'

/** Tells the backend what it need not recommend again; nobody waits for it. */
function markViewed(posts: CommunityPost[]) {
  if (!isSignedIn(useUserStore.getState())) return
  for (const id of posts.map(idOf)) if (id) void markPostViewed(id)
}

/** The posts in one of three orders, as they were left if `before` tells. */
export function useDiscoverFeed(before: DiscoverTabHandoff | null) {
  const [tab, setTab] = useState<DiscoverSecondaryTab>(before?.secondaryTab ?? 'recommend')
  const { load, size } = discoverFeeds[tab]

  const fetchPage = async ({ page, signal }: PageRequest) => {
    const answer = await load({ page, size }, { signal })
    if (!answer.success || signal.aborted) return answer
    if (!answer.data) return failure(500, '')
    if (tab === 'recommend') markViewed(answer.data)
    return answer
  }
  const list = usePagedList<CommunityPost>(fetchPage, tab, {
    size,
    saved: before?.feedReady
      ? { items: before.feedItems, hasMore: before.hasMore, nextPage: before.currentPage + 1 }
      : null,
  })
  return { tab, setTab, list }
}
