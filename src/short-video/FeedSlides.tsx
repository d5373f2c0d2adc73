import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useSplashIsOver } from '#/data/ads/useSplashIsOver'
import { announceComment } from '#/data/engagement/markChanges'
import { useMarksAfterSignIn } from '#/data/engagement/useMarksAfterSignIn'
import { markPostViewed } from '#/data/posts/postApi'
import { readPostMarks } from '#/data/posts/postMarks'
import { usePageCovered } from '#/navigation/pageCover'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { consumeShortDramaHandoff, noteReturnPlace, takeReturnPlace } from './drama/dramaPlace'
import { useOpenShortDramaViewer } from './drama/useOpenShortDramaViewer'
import { FeedSlide } from './FeedSlide'
import { useFeedLeaving, type OpenedSheet } from './feed/feedReturn'
import type { ShortVideoFeedItem } from './feed/shortVideoItem'
import type { ShortVideoFeedState } from './feed/useShortVideoFeed'
import { ShortVideoSeekBar } from './pager/ShortVideoSeekBar'
import { SHORT_VIDEO_PREFETCH_TAIL } from './pager/shortVideoRules'
import { SlidePager } from './pager/SlidePager'
import { useSlidePager } from './pager/useSlidePager'
import type { ShortVideoFeedPanelProps } from './ShortVideoFeedPanel'
import styles from './FeedSlides.module.css'

const PostCommentSheet = lazyLayer(() => import('./comments/PostCommentSheet'))
const DramaEpisodeSheet = lazyLayer(() => import('./drama/DramaEpisodeSheet'))

interface Props extends ShortVideoFeedPanelProps {
  feed: ShortVideoFeedState
  /** Where the start slide goes on, in seconds. */
  resumeAt?: number
}

/** The slides of a loaded feed, with the seek bar and the sheets over them. */
export function FeedSlides({ feed, startId, resumeAt, isChosen = true, ...props }: Props) {
  const { variant, source, videoElementIdPrefix = '' } = props
  const { items, loadMore } = feed
  const isSplashOver = useSplashIsOver()
  const isPanelActive = !usePageCovered() && isSplashOver && isChosen
  const isSeries = variant === 'viewer' && source === 'drama-episodes'
  const isDramaTab = variant === 'tab' && Boolean(props.isShortDramaTab)

  const [resume] = useState(() => ({
    id: startId ?? items[0]?.id,
    at:
      (isSeries && consumeShortDramaHandoff(props.dramaTagId ?? '', props.episodeNumber)) ||
      resumeAt,
  }))
  const startTimeOf = (id: string) => {
    const { at } = resume
    if (at && id === resume.id) {
      resume.at = undefined
      return at
    }
    return isDramaTab && id === activeId ? takeReturnPlace(id) : undefined
  }
  const pager = useSlidePager({
    items,
    startId,
    isActive: isPanelActive,
    videoElementIdPrefix,
    startTimeOf,
    onMove: loadAhead,
  })
  const { activeId, activeItem, place } = pager
  useMarksAfterSignIn({
    items,
    read: readPostMarks,
    inView: () => place,
    marksOf: feed.left?.marksOf,
  })

  // At every move, since a page that has failed is then asked for again, and after every page, since
  // one may bring nothing new.
  function loadAhead() {
    if (place >= items.length - SHORT_VIDEO_PREFETCH_TAIL) void loadMore()
  }
  const onPlace = useEffectEvent(loadAhead)
  useEffect(() => onPlace(), [place, items.length, feed.nextPage])

  const signedIn = useUserStore(isSignedIn)
  const viewed = useRef(new Set<string>())
  useEffect(() => {
    if (!isPanelActive || !signedIn || viewed.current.has(activeId)) return
    viewed.current.add(activeId)
    void markPostViewed(activeId)
  }, [activeId, isPanelActive, signedIn])

  // It belongs to its slide: moving on leaves it behind.
  const [opened, setOpened] = useState<OpenedSheet | null>(
    props.focusComments && startId
      ? { sheet: 'comments', id: startId }
      : (feed.left?.opened ?? null),
  )
  const ownSheet = opened?.id === activeId ? opened.sheet : null
  const sheet = isPanelActive ? ownSheet : null
  const closeSheet = () => setOpened(null)
  const tellSheet = useEffectEvent((isOpen: boolean) => props.onSheetChange?.(isOpen))
  useEffect(() => tellSheet(sheet !== null), [sheet])

  useFeedLeaving(feed, { activeId, opened }, isChosen)
  const addComment = (id: string) =>
    announceComment(id, items.find((one) => one.id === id)?.comments)

  const openSeries = useOpenShortDramaViewer(videoElementIdPrefix, props.homepageTabUrl)
  const dramaOf = (item: ShortVideoFeedItem) => {
    if (isSeries) return { onOpen: () => setOpened({ sheet: 'episodes', id: item.id }) }
    if (!isDramaTab || !item.dramaTagId) return undefined
    const open = (mode: 'current' | 'next') => () => openSeries(item, pager.timeOf(item.id), mode)
    return { onOpen: open('current'), onNext: item.episodeNumber ? open('next') : undefined }
  }

  return (
    <div
      className={styles.slides}
      onTimeUpdateCapture={
        isSeries ? () => noteReturnPlace(activeId, pager.timeOf(activeId)) : undefined
      }
    >
      <SlidePager pager={pager}>
        {(item, playback) => (
          <FeedSlide
            {...playback}
            item={item}
            onFollowingUsersChanged={props.onFollowingUsersChanged}
            canOpenAuthor={!props.disableAuthorProfileNavigation}
            isCommentOpen={sheet === 'comments' && playback.isActiveSlide}
            onCloseSheet={sheet ? closeSheet : undefined}
            onOpenComments={() => setOpened({ sheet: 'comments', id: item.id })}
            drama={dramaOf(item)}
          />
        )}
      </SlidePager>
      {isPanelActive && !sheet && activeItem && activeItem.mediaType !== 'image' && (
        <ShortVideoSeekBar videoElementId={pager.elementIdOf(activeId)} />
      )}
      <WhenFirst wanted={sheet === 'comments'} onClose={closeSheet}>
        <PostCommentSheet
          open={sheet === 'comments'}
          item={ownSheet === 'comments' ? activeItem : undefined}
          canOpenAuthor={!props.disableAuthorProfileNavigation}
          onClose={closeSheet}
          onCommentCreated={addComment}
        />
      </WhenFirst>
      <WhenFirst wanted={sheet === 'episodes'} onClose={closeSheet}>
        <DramaEpisodeSheet
          open={sheet === 'episodes'}
          episodes={items}
          activeEpisodeId={activeId}
          onClose={closeSheet}
          onSelectEpisode={(id) => {
            closeSheet()
            pager.show(id)
          }}
        />
      </WhenFirst>
    </div>
  )
}
