import { useCallback, useEffect, useRef, useSyncExternalStore, type RefObject } from 'react'
import { isNativeShell } from '#/core/native/shell'
import { getMainMediaReleaseEpoch, subscribeMainMediaRelease } from '#/media/release/mediaRelease'
import { releaseHtmlVideoElement } from '#/media/release/videoElement'
import { usePageCovered } from '#/navigation/pageCover'
import { useNearScreen } from './useNearScreen'
import styles from './LazyMedia.module.css'

interface Props {
  box: RefObject<Element | null>
  url: string
  objectFit: 'cover' | 'contain'
  autoPlay: boolean
  isScrolling: boolean
  loop: boolean
  onSize: (width: number, height: number) => void
  onReady: () => void
  onFailed: () => void
}

/** The phone shell's web view draws nothing of a still video unless it is sent to a frame. */
const FIRST_FRAME_S = 0.001

export function LazyVideo({ box, url, autoPlay, isScrolling, ...props }: Props) {
  const onScreen = useNearScreen(box, { watch: autoPlay, threshold: 0.1 })
  const visible = !usePageCovered() && onScreen
  // A tab switched beside the box empties its video: it needs a new element.
  const epoch = useSyncExternalStore(subscribeMainMediaRelease, getMainMediaReleaseEpoch)
  const needsFrame = !autoPlay && isNativeShell()

  const video = useRef<HTMLVideoElement>(null)
  const holdVideo = useCallback((element: HTMLVideoElement) => {
    video.current = element
    return () => releaseHtmlVideoElement(element)
  }, [])

  useEffect(() => {
    const { current } = video
    if (!current || (autoPlay && isScrolling)) return
    if (!autoPlay || !visible) current.pause()
    else if (current.paused) current.play().catch(() => {})
  }, [autoPlay, isScrolling, visible, epoch])

  return (
    <video
      key={epoch}
      ref={holdVideo}
      src={needsFrame ? `${url}#t=${FIRST_FRAME_S}` : url}
      loop={props.loop}
      muted
      playsInline
      preload="metadata"
      className={styles.media}
      style={{ objectFit: props.objectFit }}
      onLoadedMetadata={({ currentTarget }) => {
        props.onSize(currentTarget.videoWidth, currentTarget.videoHeight)
        if (needsFrame) currentTarget.currentTime = FIRST_FRAME_S
      }}
      onLoadedData={props.onReady}
      onSeeked={props.onReady}
      onError={props.onFailed}
    />
  )
}
