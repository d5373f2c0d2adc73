/*
 * Renders the media of one slide in one of three ways: a picture, a spinner while there is no
 * address, or the looping player. A failure of the player is kept together with its address and
 * whether it is final. Final ones show a message with ways out; the others stay silent and are
 * tried again when the slide becomes active or the network returns. Each new try mounts a fresh
 * player.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import { useTexts } from '#/core/language/texts'
import { createVideoTrackingMeta, resolveVideoTrackingTitle } from '#/data/tracking/videoEvents'
import { BpMediaDisplay } from '#/media/picture/BpMediaDisplay'
import { InlineVideoPlayer } from '#/media/player/InlineVideoPlayer'
import type { ShortVideoFeedItem } from '#/short-video/feed/shortVideoItem'
import type { SlidePlayback } from '#/short-video/pager/SlidePager'
import { KvButton } from '#/ui/controls/KvButton'
import { toast } from '#/ui/feedback'
import { KvSpin } from '#/ui/states/KvSpin'
import styles from './ShortVideoSlideMedia.module.css'

/** A media error of this kind or a later one says that the clip itself cannot be played. */
const CANNOT_DECODE = 3

/**
 * Whether there is media at all is decided by mounting this component, and taps are dealt with by
 * the slide around it.
 */
type Props = Omit<SlidePlayback, 'shouldRenderMedia' | 'onTogglePlayback' | 'onPause'> & {
  item: ShortVideoFeedItem
  onSize: (width: number, height: number) => void
}

const trackingOf = ({ id, title, caption, tags }: ShortVideoFeedItem) =>
  createVideoTrackingMeta({
    video_id: id,
    video_title: resolveVideoTrackingTitle(id, title, caption),
    video_content_type: 'short_video',
    video_tag_name: tags.join(',') || undefined,
  })

/** The clip itself, or why it cannot be played. */
export function ShortVideoSlideMedia({ item, videoElementId, isActiveSlide, ...props }: Props) {
  const t = useTexts('shortVideo')
  const [attempt, setAttempt] = useState(0)
  // The address is kept so that an error of an earlier one does not cover the clip of a new one.
  const [error, setError] = useState<{ src: string; isFinal: boolean } | null>(null)
  // Built once per mount, so the player gets the same object on every render, even when likes or
  // counts change the item.
  const [tracking] = useState(() => trackingOf(item))
  const { videoSrc } = item

  const retry = () => {
    setError(null)
    // The number is part of the player's key, so raising it replaces the player. The element id
    // stays the same, and the pager still finds the clip by it.
    setAttempt(attempt + 1)
  }
  // What failed while the line was lost, or before anybody saw it, gets another try.
  const retryIfFailed = useEffectEvent(() => {
    if (error) retry()
  })
  // Depends on the active state alone. Were the error a dependency, a clip that keeps failing
  // would be retried without end.
  useEffect(() => {
    if (!isActiveSlide) return
    retryIfFailed()
    const onOnline = () => retryIfFailed()
    window.addEventListener('online', onOnline)
    return () => window.removeEventListener('online', onOnline)
  }, [isActiveSlide])

  // The early returns stand below the hooks, since React needs the same hooks in the same order on
  // every render.
  if (item.mediaType === 'image') {
    return (
      <BpMediaDisplay
        type="image"
        src={videoSrc}
        autoresize={false}
        objectFit="contain"
        imageLoading="eager"
        mediaClassName={styles.picture}
      />
    )
  }
  if (!videoSrc) {
    return (
      <div className={styles.waiting} role="status" aria-label="loading" aria-busy>
        <KvSpin size={40} />
      </div>
    )
  }

  const copyLink = async () => {
    // Where the page may not use the clipboard, the access itself can throw, so it stands inside
    // the try as well.
    try {
      await navigator.clipboard.writeText(formatUrl(videoSrc))
      toast.success(t('imageDetailLinkCopied') ?? '链接已复制，可在任意浏览器中粘贴打开')
    } catch {
      toast.error(t('imageDetailLinkCopyFailed') ?? '复制失败，请手动复制地址栏链接')
    }
  }
  return (
    <div className={styles.clip}>
      <InlineVideoPlayer
        key={`${videoElementId} ${attempt}`}
        id={videoElementId}
        src={videoSrc}
        usePoster={Boolean(item.cover)}
        cover={item.cover}
        autoPlayWhenReady={isActiveSlide}
        loop
        muted={false}
        autoresize={false}
        layout="heightFill"
        showCenterPlayBtn={isActiveSlide}
        preload={props.videoPreload}
        fetchPriority={props.fetchPriority}
        primeFirstFrame={false}
        videoTracking={tracking}
        onLoad={({ currentTarget }) => props.onVideoLoaded(currentTarget as HTMLVideoElement)}
        onSize={props.onSize}
        onVideoCanPlay={() => setError(null)}
        onError={(element) => {
          // An element without an error object counts as 0. Codes 0 to 2 are stored but not shown,
          // and wait for a retry; 3 and 4 bring up the message.
          const { code = 0 } = (element as HTMLVideoElement).error ?? {}
          setError({ src: videoSrc, isFinal: code >= CANNOT_DECODE })
        }}
      />
      {error?.isFinal && error.src === videoSrc && (
        <div className={styles.failed}>
          <span className={styles.badge} aria-hidden>
            ⚠️
          </span>
          <h2>{t('playbackFailedTitle')}</h2>
          <p>{t('playbackFailedHint')}</p>
          <div className={styles.ways}>
            <KvButton onClick={retry}>{t('retry')}</KvButton>
            <KvButton onClick={() => void copyLink()}>{t('copyLink')}</KvButton>
          </div>
        </div>
      )}
    </div>
  )
}
