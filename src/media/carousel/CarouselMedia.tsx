import { useCallback, useEffect, useRef, useSyncExternalStore } from 'react'
import { getMainMediaReleaseEpoch, subscribeMainMediaRelease } from '#/media/release/mediaRelease'
import { releaseHtmlVideoElement } from '#/media/release/videoElement'
import { usePageCovered } from '#/navigation/pageCover'
import { mediaTypeOf, type CarouselSlide } from './carouselSlides'
import styles from './CarouselMedia.module.css'

interface Props {
  slide: CarouselSlide
  /** Whether it is close enough to being seen. */
  loads: boolean
  isActive: boolean
  isInView: boolean
  isScrolling: boolean
  onShape: (address: string, width: number, height: number) => void
}

/** The picture or clip of one slide. */
export function CarouselMedia({ slide, loads, ...props }: Props) {
  const address = slide.backgroundSrc
  if ((slide.mediaType ?? mediaTypeOf(address)) === 'video') {
    // Away from the screen there is no element at all, and so nothing that holds a decoder.
    return loads && <SlideVideo {...props} address={address} />
  }
  return (
    <img
      src={loads ? address : undefined}
      alt={slide.backgroundAlt ?? ''}
      className={styles.media}
      loading={loads ? 'eager' : 'lazy'}
      fetchPriority={props.isActive ? 'high' : 'low'}
      decoding="async"
      draggable={false}
      onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
        props.onShape(address, naturalWidth, naturalHeight)
      }
    />
  )
}

function SlideVideo({
  address,
  isActive,
  isInView,
  isScrolling,
  onShape,
}: Omit<Props, 'slide' | 'loads'> & { address: string }) {
  // A viewer opened over the page has emptied its videos: they need new elements.
  const epoch = useSyncExternalStore(subscribeMainMediaRelease, getMainMediaReleaseEpoch)
  const video = useRef<HTMLVideoElement>(null)
  const hold = useCallback((element: HTMLVideoElement) => {
    video.current = element
    return () => releaseHtmlVideoElement(element)
  }, [])

  const plays = !usePageCovered() && isActive && isInView
  useEffect(() => {
    const { current } = video
    if (!current || isScrolling) return
    if (!plays) current.pause()
    else if (current.paused) current.play().catch(() => {})
  }, [plays, isScrolling, epoch])

  return (
    <video
      key={epoch}
      ref={hold}
      src={address}
      className={styles.media}
      muted
      loop
      playsInline
      preload="metadata"
      onLoadedMetadata={({ currentTarget: { videoWidth, videoHeight } }) =>
        onShape(address, videoWidth, videoHeight)
      }
    />
  )
}
