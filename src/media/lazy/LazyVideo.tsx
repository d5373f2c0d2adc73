import type { RefObject } from 'react'
import { isNativeShell } from '#/core/native/shell'
import { useSilentClip } from '#/media/release/useSilentClip'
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
  const { key, ref } = useSilentClip(autoPlay && onScreen, autoPlay && isScrolling)
  const needsFrame = !autoPlay && isNativeShell()

  return (
    <video
      key={key}
      ref={ref}
      src={needsFrame ? `${url}#t=${FIRST_FRAME_S}` : url}
      loop={props.loop}
      muted
      playsInline
      preload="metadata"
      className={styles.media}
      style={{ objectFit: props.objectFit }}
      onLoadedMetadata={({ currentTarget }) => {
        if (needsFrame) currentTarget.currentTime = FIRST_FRAME_S
      }}
      onResize={({ currentTarget }) =>
        props.onSize(currentTarget.videoWidth, currentTarget.videoHeight)
      }
      onLoadedData={props.onReady}
      onSeeked={props.onReady}
      onError={props.onFailed}
    />
  )
}
