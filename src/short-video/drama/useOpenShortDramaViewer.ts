/*
 * Turns a feed item into the address of the series viewer and goes there. An item without a series
 * does nothing, nor does a step to the next episode from one without a number. Otherwise the
 * return tab is noted, the overlay marked as open and the main videos paused before the navigation
 * starts.
 */
import { useLocation, useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useUIStore } from '#/core/useUIStore'
import { pauseMainContentVideos } from '#/media/release/mediaRelease'
import type { ShortVideoFeedItem } from '#/short-video/feed/shortVideoItem'
import { saveShortDramaHandoff, setDramaReturnTab } from './dramaPlace'

/** Opens the series of an episode, at this one or at the next. `time` is how far it was watched. */
export function useOpenShortDramaViewer(tabId: string, homepageTabUrl?: string | null) {
  const locale = useLocale()
  const navigate = useNavigate()
  const { pathname, search } = useLocation()

  return (
    { dramaTagId, episodeNumber }: ShortVideoFeedItem,
    time: number,
    mode: 'current' | 'next',
  ) => {
    if (!dramaTagId) return
    const isNext = mode === 'next'
    if (isNext && !episodeNumber) return
    if (!isNext) saveShortDramaHandoff({ dramaTagId, episodeNumber, resumeAt: time })

    const back = new URLSearchParams(search)
    if (tabId) back.set('tab', tabId)
    const watched = time > 0 ? time.toFixed(2) : ''
    // The filter below drops whatever is falsy, so at most one of the two resume keys stays. From
    // episode 3 at 12.5 s, 'next' gives episodeNumber=4 and fallbackResumeAt=12.50, 'current'
    // gives episodeNumber=3 and resumeAt=12.50.
    const query = Object.entries({
      source: 'drama-episodes',
      dramaTagId,
      episodeNumber: episodeNumber && String(episodeNumber + Number(isNext)),
      openMode: isNext && 'next',
      fallbackResumeAt: isNext && watched,
      homepageTabUrl,
      resumeAt: !isNext && watched,
      backTo: [pathname, String(back)].filter(Boolean).join('?'),
    }).filter((pair): pair is [string, string] => Boolean(pair[1]))

    setDramaReturnTab(tabId)
    useUIStore.getState().setMediaViewerOverlayOpen(true)
    pauseMainContentVideos()
    void navigate(localePath(locale, `/short-drama-viewer?${new URLSearchParams(query)}`))
  }
}
