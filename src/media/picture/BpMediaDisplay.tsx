import {
  memo,
  useCallback,
  useState,
  useSyncExternalStore,
  type MouseEvent,
  type SyntheticEvent,
} from 'react'
import { useLocation } from 'react-router'
import { formatUrl } from '#/core/addresses/formatUrl'
import type { MediaKind } from '#/core/mediaTypes'
import { useTexts } from '#/core/language/texts'
import { InlineVideoPlayer, type InlineVideoPlayerProps } from '#/media/player/InlineVideoPlayer'
import { getMainMediaReleaseEpoch, subscribeMainMediaRelease } from '#/media/release/mediaRelease'
import { MediaLoadFailedCard } from './MediaLoadFailedCard'
import { MediaLoadingImage } from './MediaLoadingImage'
import { MediaTypeBadge } from './MediaTypeBadge'
import styles from './BpMediaDisplay.module.css'

type PlayerProps =
  | 'id'
  | 'autoplay'
  | 'preload'
  | 'fetchPriority'
  | 'objectFit'
  | 'showCenterPlayBtn'
  | 'videoTracking'

interface Props extends Pick<InlineVideoPlayerProps, PlayerProps> {
  /** The route's unless given. */
  locale?: string
  /** "video" draws the player, all else a picture. */
  type?: string
  /** Only for the badge: sounds are drawn as their cover. */
  mediaKind?: MediaKind
  src: string
  cover?: string
  /** The box takes the shape of its media; else it fills its parent. */
  autoresize?: boolean
  mediaClassName?: string
  imageLoading?: 'lazy' | 'eager'
  showMediaChrome?: boolean
  emptyLabel?: string
  onLoad?: (event: SyntheticEvent<HTMLVideoElement | HTMLImageElement>) => void
  onVideoTimeupdate?: InlineVideoPlayerProps['onTimeupdate']
  onVideoEnded?: InlineVideoPlayerProps['onEnded']
  onError?: () => void
  onClick?: (event: MouseEvent) => void
}

/** What a card shows in its media area: a picture, a clip, or why there is none. */
export const BpMediaDisplay = memo(function BpMediaDisplay({
  type,
  src: given,
  cover = '',
  autoresize = true,
  imageLoading = 'lazy',
  mediaClassName = '',
  onError,
  ...props
}: Props) {
  const t = useTexts('components.media', props.locale)
  const { pathname } = useLocation()
  const epoch = useSyncExternalStore(subscribeMainMediaRelease, getMainMediaReleaseEpoch, () => 0)
  const isVideo = type === 'video'
  // A clip that nothing here can start looks like its cover, and costs much more than that.
  const { autoplay, showCenterPlayBtn, id, preload = 'none' } = props
  const staysStill = cover && !autoplay && !showCenterPlayBtn && !id && preload === 'none'
  const src = isVideo && staysStill ? '' : given.trim()

  // A release empties clips, which then need new elements. Pictures stay in view as they are.
  const element = `${isVideo && src ? epoch : ''}:${src}:${cover}`
  // What has failed gets another try after a release and for every other source.
  const attempt = `${epoch}:${element}:${type}:${pathname}`
  const [failedAttempt, setFailedAttempt] = useState('')
  if (failedAttempt && failedAttempt !== attempt) setFailedAttempt('')

  const hasOnlyCover = isVideo && !src
  const fail = useCallback(() => {
    if (hasOnlyCover) return
    setFailedAttempt(attempt)
    onError?.()
  }, [hasOnlyCover, attempt, onError])

  if (!src && !cover) {
    return (
      <div className={`${styles.empty} ${mediaClassName}`}>{props.emptyLabel ?? t('noCover')}</div>
    )
  }
  if (failedAttempt === attempt) {
    return (
      <div className={mediaClassName}>
        <MediaLoadFailedCard
          title={t('loadFailedTitle')}
          prompt={t('loadFailedPrompt')}
          url={autoresize ? formatUrl(isVideo ? src : cover || src) : ''}
        />
      </div>
    )
  }

  const kind = props.mediaKind ?? (isVideo ? 'video' : 'image')
  return (
    <div className={`${styles.media} ${mediaClassName}`} onClick={props.onClick}>
      {isVideo ? (
        <InlineVideoPlayer
          key={element}
          src={src}
          cover={cover}
          id={props.id}
          autoplay={props.autoplay}
          showCenterPlayBtn={props.showCenterPlayBtn ?? false}
          autoresize={autoresize}
          objectFit={props.objectFit}
          preload={props.preload}
          fetchPriority={props.fetchPriority}
          loadingAriaLabel={t('loading')}
          coverLoading={imageLoading}
          videoTracking={props.videoTracking}
          onLoad={props.onLoad}
          onTimeupdate={props.onVideoTimeupdate}
          onEnded={props.onVideoEnded}
          onError={fail}
        />
      ) : (
        <MediaLoadingImage
          key={element}
          src={cover || src}
          objectFit={props.objectFit ?? 'cover'}
          autoresize={autoresize}
          loadingLabel={t('loading')}
          loading={imageLoading}
          onLoad={props.onLoad}
          onError={fail}
        />
      )}
      {(props.showMediaChrome ?? true) && (
        <MediaTypeBadge typeLabel={t(kind)} showPlayIcon={isVideo} />
      )}
    </div>
  )
})
