import { useEffect, useState } from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import { idOf } from '#/core/normalizeIdText'
import { normalizeImageUrl } from '#/core/addresses/normalizeImageUrl'
import { currentUserId, useCurrentUserId } from '#/core/session/currentUser'
import { unlessChanged } from '#/core/requests/optimistic'
import { useAnswer } from '#/core/requests/useAnswer'
import { whenIdle } from '#/core/whenIdle'
import { useUIStore } from '#/core/useUIStore'
import { getPlatformStats } from '#/data/creators/creatorApi'
import { getUsersRecommend } from '#/data/creators/followApi'
import { getBackgroundImages, type BackgroundImage } from '#/data/homepage/homepageApi'
import { getPostsTopWeekly } from '#/data/posts/postApi'
import { getTagsHot } from '#/data/tags/tagApi'
import { toggleFollow, useFollowChanges } from '#/data/users/followMarks'
import { useMediaQuery } from '#/ui/useMediaQuery'

/** Names under which the backend may keep the picture of the topics, best first. */
const TOPICS_BACKGROUND_KEYS = [
  'topics',
  'weekly-topic',
  'weekly_topic',
  'community_topics',
  'community.topics',
  'discovery_topics',
]

function topicsBackground(images: BackgroundImage[]): string {
  const urls = new Map<string, string>()
  for (const { key, image } of images) {
    const url = formatUrl(normalizeImageUrl(image))
    if (key && url) urls.set(key.trim().toLowerCase(), url)
  }
  return TOPICS_BACKGROUND_KEYS.map((key) => urls.get(key)).find(Boolean) ?? ''
}

const PAGES_OF_PEOPLE = 6

/**
 * What stands around the feed. It loads apart from the feed, once the browser is idle, and not at
 * all on narrow windows, which show none of it but the picture of the topics.
 */
export function useAroundFeed() {
  const isWide = useMediaQuery('(min-width: 768px)')
  const [isIdle, setIsIdle] = useState(false)
  useEffect(() => (isWide ? whenIdle(() => setIsIdle(true), 2000, 0) : undefined), [isWide])
  const key = isWide && isIdle ? 'now' : null

  const images = useAnswer(
    (signal) => getBackgroundImages({ page: 1, size: 20 }, { signal }),
    'topics',
  )
  const stats = useAnswer((signal) => getPlatformStats({ signal }), key)
  const tags = useAnswer((signal) => getTagsHot({ page: 1, size: 10 }, { signal }), key)
  const weekly = useAnswer((signal) => getPostsTopWeekly({ page: 1, size: 8 }, { signal }), key)
  const [page, setPage] = useState(1)
  const viewerId = useCurrentUserId()
  const users = useAnswer(
    (signal) => unlessChanged(() => getUsersRecommend({ page, size: 5 }, { signal })),
    // Who signs in sees whom they follow; until then these people stay.
    key && `for ${viewerId}`,
    (before) => before,
  )
  useFollowChanges((id, isFollowing) =>
    users.setData((people) =>
      people.map((user) => (idOf(user) === id ? { ...user, isFollowing } : user)),
    ),
  )

  return {
    background: { url: topicsBackground(images.data ?? []), loading: images.loading },
    stats: stats.data,
    tags: { list: (tags.data ?? []).slice(0, 10), loading: tags.loading },
    weekly: { list: (weekly.data ?? []).slice(0, 8), loading: weekly.loading },
    users: {
      list: (users.data ?? []).filter(idOf),
      // Other people take the place of these only when they are there.
      loading: users.loading && !users.data,
    },
    shuffleUsers() {
      setPage(1 + Math.floor(Math.random() * PAGES_OF_PEOPLE))
      users.reload()
    },
    /** Shown at once; put back without a word when the server refuses. */
    toggleFollow(id: string, isFollowing: boolean) {
      const viewerId = currentUserId()
      if (!viewerId) return useUIStore.getState().showLoginModal()
      if (id === viewerId) return
      void toggleFollow(id, isFollowing)
    },
  }
}

export type AroundFeed = ReturnType<typeof useAroundFeed>
