import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { useSendingTest } from '#/core/requests/optimistic'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { announceComment } from '#/data/engagement/markChanges'
import { galleryEngagementKey, type GalleryFeedItem } from '#/data/gallery/galleryItem'
import { galleryFavoriteKey, galleryLikeKey } from '#/data/gallery/galleryMarks'
import { ShortVideoSeekBar } from '#/short-video/pager/ShortVideoSeekBar'
import { SHORT_VIDEO_PREFETCH_TAIL } from '#/short-video/pager/shortVideoRules'
import { SlidePager } from '#/short-video/pager/SlidePager'
import { useSlidePager } from '#/short-video/pager/useSlidePager'
import { ShortVideoSlide } from '#/short-video/slide/ShortVideoSlide'
import { VideoAds } from '#/short-video/VideoAds'
import { ViewerBackButton } from '#/short-video/ViewerBackButton'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { useLeaving, useReturn } from '#/navigation/handoff/useReturn'
import type { SameStyle } from '#/navigation/useTrySameStyle'
import { galleryFeedItemToShortVideoItem } from './galleryFeedItemToShortVideoItem'
import styles from './WallClips.module.css'

const GalleryCommentSheet = lazyLayer(() => import('./GalleryCommentSheet'))

export interface WallClipsProps {
  /** Clips only. Those before the start item are out of reach. */
  items: GalleryFeedItem[]
  startId: string
  /** The next items are wanted, or once more the page that has failed. */
  onLoadMore?: () => void
  /** The owner changes the items, and takes back what the server refuses. */
  onToggleLike: (item: GalleryFeedItem) => void
  onToggleFavorite: (item: GalleryFeedItem) => void
  onSameStyle: (made: SameStyle) => void
  onClose: () => void
  /** A signed-in person watches it. */
  onViewed: (id: string) => void
}

export function WallClips({ items, startId, onLoadMore, onViewed, ...props }: WallClipsProps) {
  const slides = useMemo(() => {
    const start = items.findIndex(({ id }) => id === startId)
    return items.slice(Math.max(0, start)).map(galleryFeedItemToShortVideoItem)
  }, [items, startId])
  const key = `clips from ${startId}`
  const left = useReturn<{ activeId: string }>(key)
  const pager = useSlidePager({
    items: slides,
    startId: left?.activeId ?? startId,
    videoElementIdPrefix: 'works-wall',
    onMove: loadAhead,
  })
  const { activeId, place } = pager
  useLeaving(key, () => ({ activeId }))

  function loadAhead() {
    if (place >= slides.length - SHORT_VIDEO_PREFETCH_TAIL) onLoadMore?.()
  }
  const onPlace = useEffectEvent(loadAhead)
  useEffect(() => onPlace(), [place, slides.length])

  const signedIn = useUserStore(isSignedIn)
  const onActive = useEffectEvent(onViewed)
  useEffect(() => {
    if (signedIn && activeId) onActive(activeId)
  }, [signedIn, activeId])

  // It belongs to its slide: moving on leaves it behind.
  const [commented, setCommented] = useState('')
  const isCommentOpen = commented !== '' && commented === activeId
  const closeComments = () => setCommented('')

  const isSending = useSendingTest()
  const withItem = (id: string, act: (item: GalleryFeedItem) => void) => () => {
    const item = items.find((one) => one.id === id)
    if (item) act(item)
  }
  const countComment = (id: string) =>
    withItem(id, ({ comments }) => announceComment(galleryEngagementKey(id), comments))()
  return (
    <div className={styles.clips}>
      <SlidePager pager={pager}>
        {(slide, playback) => (
          <ShortVideoSlide
            {...playback}
            item={slide}
            isCommentOpen={isCommentOpen && playback.isActiveSlide}
            onCloseSheet={isCommentOpen ? closeComments : undefined}
            onOpenComments={() => setCommented(slide.id)}
            onToggleLike={withItem(slide.id, props.onToggleLike)}
            onToggleFavorite={withItem(slide.id, props.onToggleFavorite)}
            likeSubmitting={isSending(galleryLikeKey(slide.id))}
            favoriteSubmitting={isSending(galleryFavoriteKey(slide.id))}
            onTrySameStyle={(toolId, generationId) => props.onSameStyle({ toolId, generationId })}
          />
        )}
      </SlidePager>
      {activeId && !isCommentOpen && (
        <ShortVideoSeekBar videoElementId={pager.elementIdOf(activeId)} />
      )}
      <WhenFirst wanted={isCommentOpen} onClose={closeComments}>
        <GalleryCommentSheet
          itemId={isCommentOpen ? activeId : ''}
          onClose={closeComments}
          onCommentCreated={countComment}
        />
      </WhenFirst>
      <VideoAds withOpening />
      <ViewerBackButton onClick={props.onClose} />
    </div>
  )
}
