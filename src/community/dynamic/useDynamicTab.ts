import { useEffect, useEffectEvent, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { useOnceQuiet } from '#/core/requests/useOnceQuiet'
import { useCurrentUserId } from '#/core/session/currentUser'
import { getHomepageStars } from '#/data/homepage/homepageApi'
import { useFollowChanges } from '#/data/users/followMarks'
import { userProfileApi } from '#/data/users/userProfileApi'
import { registerCommunityTabCapture } from '#/navigation/handoff/communityProfileHandoff'
import { useKeptAnswer } from '../useKeptAnswer'
import { readDynamicHandoff, type DynamicTabHandoff, type PlazaFeedMeta } from './dynamicHandoff'
import { toFollowedUsers, toStarCategories } from './plazaPeople'
import { usePlazaFeed } from './usePlazaFeed'

/** Those that have a tab. */
export const plazaTabs = ['video', 'image'] as const

export type PlazaTab = (typeof plazaTabs)[number]

/** The people one follows or might, and the plaza's posts by type; as they were left if `payload` tells. */
export function useDynamicTab(locale: string, payload: unknown) {
  const t = useTexts('community.dynamic', locale)
  const [before] = useState(() => readDynamicHandoff(payload))
  const [type, setType] = useState<PlazaTab>(before?.activeMediaTab === 'image' ? 'image' : 'video')
  const [seen, setSeen] = useState([type])
  const feeds = {
    video: usePlazaFeed('video', locale, seen.includes('video'), before),
    image: usePlazaFeed('image', locale, seen.includes('image'), before),
  }

  const viewerId = useCurrentUserId()
  const following = useKeptAnswer(
    async (signal) => {
      const page = { page: 1, size: 10 }
      const answer = await userProfileApi.following(viewerId, page, { signal })
      return { ...answer, data: toFollowedUsers(answer.data) }
    },
    viewerId || null,
    viewerId && before?.followingReady ? before.latestFollowing : null,
  )
  useFollowChanges(useOnceQuiet(following.reload), before?.savedAt)
  const stars = useKeptAnswer(
    async (signal) => {
      const answer = await getHomepageStars({ page: 1, size: 20 }, { signal })
      return { ...answer, data: toStarCategories(answer.data, locale) }
    },
    'stars',
    before?.starsReady ? before.starCategories : null,
  )
  const categories = stars.data ?? []
  const [chosenStars, chooseStars] = useState(before?.activeStarCategoryId)
  const activeStars = categories.find(({ id }) => id === chosenStars) ?? categories[0]

  const capture = useEffectEvent((): DynamicTabHandoff => {
    const feed = feeds[type]
    const metaOf = ({ nextPage, hasMore, error }: typeof feed): PlazaFeedMeta => ({
      page: nextPage - 1 || 1,
      hasNext: hasMore,
      loading: false,
      error: error && (error.message || t('loadFailed')),
    })
    return {
      savedAt: Date.now(),
      activeMediaTab: type,
      feedItemsMap: { video: feeds.video.items, image: feeds.image.items, audio: [] },
      feedMetaMap: {
        video: metaOf(feeds.video),
        image: metaOf(feeds.image),
        audio: { page: 1, hasNext: true, loading: false, error: null },
      },
      starCategories: categories,
      activeStarCategoryId: activeStars?.id ?? '',
      latestFollowing: following.data ?? [],
      feedReady: !feed.loading,
      starsReady: !stars.loading,
      followingReady: viewerId !== '' && !following.loading,
    }
  })
  useEffect(() => registerCommunityTabCapture('dynamic', () => capture()), [])

  return {
    type,
    switchType(next: PlazaTab) {
      setType(next)
      if (!seen.includes(next)) setSeen([...seen, next])
      const { items, loading, reload } = feeds[next]
      if (!items.length && !loading) void reload()
    },
    feed: feeds[type],
    viewerId,
    following: {
      people: following.data ?? [],
      // The row stays while it is read anew.
      loading: viewerId !== '' && following.loading && !following.data,
    },
    stars: { categories, active: activeStars, choose: chooseStars, loading: stars.loading },
  }
}
