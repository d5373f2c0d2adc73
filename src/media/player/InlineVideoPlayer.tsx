/*
 * Draws a clip, its cover where there is no clip, or else an empty box, and lays a spinner or a
 * play button over a clip. The element's events drive it: they set the loading, playing and frame
 * flags that choose the overlay, give the box its shape, and go to tracking and the owner's
 * callbacks. Apart from the browser's own autoplay and controls, starts go through one helper,
 * whether a tap, the button or readiness asks for them. The element stays muted in the markup, and
 * sound is turned on only after a start.
 */
import {
  memo,
  useCallback,
  useEffect,
  useRef,
  useState,
  type CSSProperties,
  type MouseEvent,
  type SyntheticEvent,
} from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import type { VideoTrackingMeta } from '#/data/tracking/videoEvents'
import { KvSpin } from '#/ui/states/KvSpin'
import { reportLoadError } from '#/media/release/mediaRelease'
import { turnSoundOnSoon } from './turnSoundOnSoon'
import { useEarlyPictureSize } from '#/media/picture/useEarlyPictureSize'
import { useMediaAspectPadding } from '#/media/picture/useMediaAspectPadding'
import { useVideoTracking } from './useVideoTracking'
import {
  canGoOn,
  playVideoWithAutoplayFallback,
  releaseHtmlVideoElement,
} from '#/media/release/videoElement'
import styles from './InlineVideoPlayer.module.css'

type VideoEvent = SyntheticEvent<HTMLVideoElement>

export interface InlineVideoPlayerProps {
  src?: string
  cover?: string
  usePoster?: boolean
  autoplay?: boolean
  /** Starts by itself, without sound where the browser insists. */
  autoPlayWhenReady?: boolean
  loop?: boolean
  /** A clip always starts muted; false gives it its sound shortly after. */
  muted?: boolean
  controls?: boolean
  showCenterPlayBtn?: boolean
  togglePlayOnClick?: boolean
  /** The box takes the shape of its media; else it fills its parent. */
  autoresize?: boolean
  /** "heightFill" keeps the media in the flow, at the parent's full height. */
  layout?: 'box' | 'heightFill'
  objectFit?: CSSProperties['objectFit']
  objectPosition?: CSSProperties['objectPosition']
  className?: string
  id?: string
  preload?: 'none' | 'metadata' | 'auto'
  fetchPriority?: 'high' | 'low' | 'auto'
  /**
   * Counts only where the cover is drawn as an img; the poster of a clip has no such choice.
   */
  coverLoading?: 'lazy' | 'eager'
  /** Shows the first frame of a clip without a cover. */
  primeFirstFrame?: boolean
  /** Off for owners that empty the element themselves. */
  releaseOnUnmount?: boolean
  loadingAriaLabel?: string
  videoTracking?: VideoTrackingMeta
  /**
   * Comes with a clip's metadata, before there need be a frame to show; a cover without a clip
   * calls it once the picture has loaded.
   */
  onLoad?: (event: SyntheticEvent<HTMLVideoElement | HTMLImageElement>) => void
  /**
   * Follows the resize events of a clip; a cover drawn as an img does not call it.
   */
  onSize?: (width: number, height: number) => void
  onVideoCanPlay?: (event: VideoEvent) => void
  onTimeupdate?: (event: VideoEvent) => void
  onProgress?: (event: VideoEvent) => void
  onWaiting?: (event: VideoEvent) => void
  onPlay?: (event: VideoEvent) => void
  onPause?: (event: VideoEvent) => void
  onEnded?: (event: VideoEvent) => void
  /** Gets the element, whose `error` says more; errors that a release causes are left out. */
  onError?: (element: HTMLVideoElement | HTMLImageElement) => void
  onClick?: (event: MouseEvent) => void
  /**
   * For the centre button alone, whose clicks do not reach onClick.
   */
  onClickPlay?: (event: MouseEvent) => void
}

/** Web views of other apps open their own full-screen player without these. */
const INLINE_ATTRIBUTES = {
  'webkit-playsinline': 'true',
  'x5-playsinline': 'true',
  'x5-video-player-type': 'h5-page',
  'x5-video-player-fullscreen': 'false',
  't7-video-player-type': 'inline',
  'x-webkit-airplay': 'allow',
}

const FIRST_FRAME_S = 0.05

/** The one video in a page: muted and inline at first, its cover in its place until it plays. */
export const InlineVideoPlayer = memo(function InlineVideoPlayer({
  src,
  cover,
  usePoster = true,
  autoplay = false,
  autoPlayWhenReady = false,
  muted = true,
  showCenterPlayBtn = true,
  autoresize = true,
  layout = 'box',
  objectFit = 'contain',
  objectPosition = 'center',
  primeFirstFrame = true,
  releaseOnUnmount = true,
  ...props
}: InlineVideoPlayerProps) {
  const source = formatUrl(src)
  // Turning usePoster off drops the cover altogether, also where there is no clip and it would be
  // all there is to see.
  const poster = usePoster ? formatUrl(cover) : ''

  // True where exactly one of the two is there. A clip with a cover has that to show at once, and
  // with neither there is nothing to wait for.
  const startsLoading = Boolean(source) !== Boolean(poster)
  const [loading, setLoading] = useState(startsLoading)
  // An autoplay clip counts as playing from the start, which keeps the centre button away before
  // the play event.
  const [playing, setPlaying] = useState(autoplay)
  // Stays true when a clip runs out of data later, so the spinner then comes without its dark
  // style.
  const [hasFrame, setHasFrame] = useState(false)
  const [hasDeadCover, setHasDeadCover] = useState(false)
  const media = `${source} ${poster} ${autoplay}`
  const [shownMedia, setShownMedia] = useState(media)
  // Setting state while rendering makes React render again before it draws, so new media never
  // appear with the flags of the old. The comparison keeps this from looping. Autoplay is part of
  // the string because the playing flag starts from it.
  if (media !== shownMedia) {
    setShownMedia(media)
    setLoading(startsLoading)
    setPlaying(autoplay)
    setHasFrame(false)
    setHasDeadCover(false)
  }

  // The shape is remembered under the clip's address, and under the cover's only where there is no
  // clip.
  const { paddingBottom, isSized, applyAspectRatio } = useMediaAspectPadding(
    autoresize,
    source || poster,
  )
  const sizeEarly = useEarlyPictureSize(applyAspectRatio)

  const tracking = useVideoTracking(props.videoTracking, source)

  const video = useRef<HTMLVideoElement>(null)
  // Undoes the sound that is still due. It starts as a function that does nothing, so it can be
  // called at any time.
  const cancelSound = useRef(() => {})
  // Has to keep its identity between renders: React runs the cleanup of a ref that has changed,
  // which would empty a clip still in use.
  const holdVideo = useCallback(
    (element: HTMLVideoElement) => {
      video.current = element
      // Runs on unmount, but also when the source becomes empty and a cover or an empty box takes
      // the clip's place. The sound is cancelled first, so that it cannot be turned on for a
      // released element.
      return () => {
        cancelSound.current()
        if (releaseOnUnmount) releaseHtmlVideoElement(element)
        video.current = null
      }
    },
    [releaseOnUnmount],
  )

  const playWhenReady = () => {
    // Asked after mounting, after a new source and at each canplay event; the check for paused
    // keeps a running clip from being started again.
    if (autoPlayWhenReady && video.current?.paused) {
      void playVideoWithAutoplayFallback(video.current)
    }
  }
  useEffect(playWhenReady, [autoPlayWhenReady, source])

  const showsFrame = () => {
    setLoading(false)
    setHasFrame(true)
  }
  // State changes only once the report calls back. A release causes errors of its own, and these
  // must not end the waiting or reach the owner.
  const onError = ({ currentTarget }: SyntheticEvent<HTMLVideoElement | HTMLImageElement>) =>
    reportLoadError(currentTarget, () => {
      setLoading(false)
      // The cover is an element of its own only where there is no clip, so only then is it the
      // cover that has failed.
      setHasDeadCover(!source)
      props.onError?.(currentTarget)
    })

  const play = () => video.current && void playVideoWithAutoplayFallback(video.current)

  const look = {
    className: layout === 'box' ? styles.cover : styles.inFlow,
    style: { objectFit, objectPosition },
  }
  return (
    <div
      className={`${styles.box} ${autoresize && layout === 'box' ? '' : styles.fullHeight} ${props.className ?? ''}`}
      data-unsized={(loading && !isSized) || undefined}
      style={autoresize ? { paddingBottom: `${paddingBottom}%` } : undefined}
      onClick={(event) => {
        // Asks the element and not the playing flag, which is already true for an autoplay clip
        // that the browser has not started. Without a clip the tap only goes to onClick.
        if (props.togglePlayOnClick && video.current) {
          if (video.current.paused) play()
          else video.current.pause()
        }
        props.onClick?.(event)
      }}
    >
      {source ? (
        <video
          {...INLINE_ATTRIBUTES}
          {...look}
          ref={holdVideo}
          id={props.id}
          src={source}
          poster={poster || undefined}
          preload={props.preload ?? (!poster || autoplay || autoPlayWhenReady ? 'auto' : 'none')}
          {...(props.fetchPriority && { fetchPriority: props.fetchPriority })}
          controls={props.controls}
          autoPlay={autoplay}
          loop={props.loop}
          muted
          playsInline
          onLoadedMetadata={(event) => {
            const { currentTarget } = event
            // One that has been started already has nothing to show yet.
            if (currentTarget.paused) setLoading(false)
            tracking.reportViewOnce(currentTarget)
            props.onLoad?.(event)
          }}
          // Safari may know a clip's length before its size.
          onResize={({ currentTarget: { videoWidth, videoHeight } }) => {
            // Zero sizes are ignored here, so they leave the box as it was; onSize gets them all
            // the same.
            applyAspectRatio(videoWidth, videoHeight)
            props.onSize?.(videoWidth, videoHeight)
          }}
          onLoadedData={({ currentTarget }) => {
            setHasFrame(true)
            // Seeking would take a poster away, and autoplay brings frames by itself. A bare clip
            // at 0 moves to 0.05 s, while one that already stands elsewhere keeps its place.
            if (primeFirstFrame && !poster && !autoplay && currentTarget.currentTime === 0) {
              currentTarget.currentTime = FIRST_FRAME_S
            }
          }}
          onCanPlay={(event) => {
            setLoading(false)
            playWhenReady()
            props.onVideoCanPlay?.(event)
          }}
          onTimeUpdate={(event) => {
            // One more comes when a clip has run out of data: it still waits.
            if (event.currentTarget.paused || canGoOn(event.currentTarget)) showsFrame()
            tracking.accumulatePlayTime(event.currentTarget.currentTime)
            props.onTimeupdate?.(event)
          }}
          onPlaying={showsFrame}
          onWaiting={(event) => {
            setLoading(true)
            props.onWaiting?.(event)
          }}
          onPlay={(event) => {
            const { currentTarget } = event
            setPlaying(true)
            tracking.syncPlayBaseline(currentTarget.currentTime)
            tracking.reportPlay(currentTarget)
            // The ref holds one undo only. Without this call, a second play event would overwrite
            // the first undo, and that switch could no longer be stopped.
            cancelSound.current()
            if (!muted) cancelSound.current = turnSoundOnSoon(currentTarget)
            props.onPlay?.(event)
          }}
          onPause={(event) => {
            // Stopped for its sound only, it plays on already.
            if (!event.currentTarget.paused) return
            setPlaying(false)
            cancelSound.current()
            // Reaching the end fires pause before ended; that pause is left out of tracking, as
            // the completion is reported next. The owner still gets both events.
            if (!event.currentTarget.ended) tracking.reportPause(event.currentTarget)
            props.onPause?.(event)
          }}
          onSeeking={tracking.markSeekStart}
          onSeeked={({ currentTarget }) => tracking.reportSeek(currentTarget)}
          onEnded={(event) => {
            tracking.reportComplete(event.currentTarget)
            props.onEnded?.(event)
          }}
          onProgress={props.onProgress}
          onError={onError}
        />
      ) : poster && !hasDeadCover ? (
        <img
          {...look}
          ref={sizeEarly}
          src={poster}
          alt=""
          loading={props.coverLoading ?? 'lazy'}
          decoding="async"
          onLoad={(event) => {
            const { naturalWidth, naturalHeight } = event.currentTarget
            // There is no spinner to end here, as that needs a clip; the flag only lifts the box's
            // unsized mark.
            setLoading(false)
            applyAspectRatio(naturalWidth, naturalHeight)
            props.onLoad?.(event)
          }}
          onError={onError}
        />
      ) : (
        <div className={styles.nothing} />
      )}

      {loading && source && (
        <div
          className={`${styles.loading} ${hasFrame ? '' : styles.dark}`}
          role="status"
          aria-label={props.loadingAriaLabel ?? 'loading'}
        >
          <KvSpin size={40} />
        </div>
      )}
      {showCenterPlayBtn && source && !loading && !playing && (
        <button
          type="button"
          className={styles.paused}
          aria-label="paused-indicator"
          onClick={(event) => {
            // The box would otherwise see the same click and, with togglePlayOnClick, act on the
            // clip a second time.
            event.stopPropagation()
            play()
            props.onClickPlay?.(event)
          }}
        >
          ▶
        </button>
      )}
    </div>
  )
})
