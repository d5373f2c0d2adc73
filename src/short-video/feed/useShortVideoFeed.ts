import { useEffect, useMemo, useState } from 'react'
import { failure, type ApiResponse } from '#/core/http/apiResponse'
import { useLocale } from '#/core/language/locale'
import { useAnswer } from '#/core/requests/useAnswer'
import { mergeById } from '#/core/requests/mergeById'
import { usePagedList } from '#/core/requests/usePagedList'
import { whenIdle } from '#/core/whenIdle'
import { useCurrentUserId } from '#/core/session/currentUser'
import { displayMediaKindFromPost } from '#/data/posts/postMedia'
import { usePostDeletions } from '#/data/posts/postMarks'
import type { CommunityPost } from '#/data/posts/postTypes'
import {
  loadAllDramaEpisodes,
  resolveEpisodeMediaFiles,
  sortEpisodesByNumber,
} from '#/short-video/drama/dramaEpisodes'
import { SHORT_VIDEO_PAGE_SIZE } from '#/short-video/pager/shortVideoRules'
import { useFeedReturn } from './feedReturn'
import {
  loadShortVideoFeedPage,
  loadShortVideoStartItem,
  type ShortVideoFeedContext,
  type ShortVideoFeedSource,
} from './feedSources'
import { loadNextVideoPages } from './loadVideoPages'
import { mapPostToShortVideoFeedItem } from './shortVideoItem'
import { useMarkedSlides } from './useMarkedSlides'

export interface ShortVideoFeedArgs extends ShortVideoFeedContext {
  source: ShortVideoFeedSource
  /** The post to open with. */
  startId?: string | null
}

/** The first page leaves the line to the clip that is shown already, but not for long. */
const FIRST_PAGE_DELAY_MS = 400

/** The slides of a feed: the start item alone, then page after page; a series comes all at once. */
export function useShortVideoFeed({ source, startId, ...context }: ShortVideoFeedArgs) {
  const locale = useLocale()
  const userId = useCurrentUserId()
  const owner = source === 'personal-favorites' ? userId : ''
  const key = JSON.stringify([locale, source, startId, context, owner])
  const left = useFeedReturn(key)
  const drama = source === 'drama-episodes' ? context.dramaTagId?.trim() : ''

  const read = (answer: ApiResponse<CommunityPost[]>, position: number) => ({
    ...answer,
    data: (answer.data ?? []).map((post, at) =>
      mapPostToShortVideoFeedItem(post, position + at, locale),
    ),
  })

  const hasStart = Boolean(startId) && !drama && !left
  const start = useAnswer(
    async (signal) => {
      const answer = await loadShortVideoStartItem(source, startId ?? '', context, signal)
      // A feed has clips only, but a sound that is opened from a list plays as well.
      const found = (answer.data ?? []).filter((post) => displayMediaKindFromPost(post) !== 'image')
      if (answer.success && !found.length) return failure(404, '')
      return read({ ...answer, data: found }, 0)
    },
    hasStart ? key : null,
  )
  const isStartShown = Boolean(start.data?.length)
  const [quiet, setQuiet] = useState('')
  useEffect(() => {
    if (!isStartShown) return
    return whenIdle(() => setQuiet(key), FIRST_PAGE_DELAY_MS, FIRST_PAGE_DELAY_MS)
  }, [isStartShown, key])

  const loadSeries = async (dramaTagId: string, signal: AbortSignal) => {
    const answer = await loadAllDramaEpisodes(dramaTagId, signal)
    const posts = answer.success ? await resolveEpisodeMediaFiles(answer.data ?? []) : []
    const episodes = read({ ...answer, data: posts }, 0)
    return { ...episodes, data: sortEpisodesByNumber(episodes.data) }
  }
  const list = usePagedList(
    async ({ page, signal }) => {
      if (drama) return loadSeries(drama, signal)
      const load = (at: number) => loadShortVideoFeedPage(source, at, context, signal)
      return read(await loadNextVideoPages(load, page), (page - 1) * SHORT_VIDEO_PAGE_SIZE)
    },
    hasStart && quiet !== key ? null : key,
    { size: SHORT_VIDEO_PAGE_SIZE, saved: left?.list },
  )
  usePostDeletions(list.setItems, left?.savedAt, source.startsWith('personal-'))

  const { data: startItems } = start
  const loaded = useMemo(
    () => (startItems ? mergeById(startItems, list.items) : list.items),
    [startItems, list.items],
  )
  const items = useMarkedSlides(loaded, left?.savedAt)
  const first = hasStart ? start : list
  return {
    /** Changes with the feed: what belongs to one list must not stay for the next. */
    key,
    items,
    hasMore: list.hasMore,
    nextPage: list.nextPage,
    /** How the feed was left, for who comes back to it. */
    left,
    isLoading: first.loading,
    /** Why there is nothing to show. */
    error: first.error,
    /** The next slides, or once more the page that failed. */
    loadMore: list.loadMore,
    reload: () => (hasStart ? start.reload() : void list.reload()),
  }
}

export type ShortVideoFeedState = ReturnType<typeof useShortVideoFeed>
