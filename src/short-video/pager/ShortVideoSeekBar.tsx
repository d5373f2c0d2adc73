/*
 * Shows the progress of a video element that is found by its id, and moves it by pointer or arrow
 * keys. Events of the clip update the shown time; while the bar is dragged these are not followed,
 * and each seek reads the new position back itself. Position and length are kept together with the
 * id they belong to.
 */
import {
  useEffect,
  useState,
  type CSSProperties,
  type KeyboardEvent,
  type PointerEvent,
} from 'react'
import { formatPlaybackTime } from '#/core/format/formatPlaybackTime'
import styles from './ShortVideoSeekBar.module.css'

interface Props {
  /** The clip that it follows. */
  videoElementId: string
}

const KEY_STEP_S = 5
const STEPS: Partial<Record<string, number>> = { ArrowLeft: -KEY_STEP_S, ArrowRight: KEY_STEP_S }

const isLength = (duration: number) => Number.isFinite(duration) && duration > 0

/** How far the clip has played; pressing and dragging moves it. */
export function ShortVideoSeekBar({ videoElementId }: Props) {
  const [shown, setShown] = useState({ id: videoElementId, time: 0, duration: 0 })
  const [isDragging, setIsDragging] = useState(false)
  // Values of the previous clip are ignored as soon as the id changes, so the bar starts at 0
  // without waiting for an effect.
  const { time, duration } = shown.id === videoElementId ? shown : { time: 0, duration: 0 }

  const read = ({ id, currentTime, duration }: HTMLVideoElement) => {
    if (isLength(duration)) setShown({ id, time: currentTime, duration })
  }
  useEffect(() => {
    if (isDragging) return
    const follow = ({ target }: Event) => {
      if (target instanceof HTMLVideoElement && target.id === videoElementId) read(target)
    }
    // Read at once, since a clip that is paused or already has its metadata may send no event
    // soon. This also catches up when a drag ends.
    const video = document.getElementById(videoElementId)
    if (video) read(video as HTMLVideoElement)
    // Not on the clip itself: after a failure another element takes its place.
    document.addEventListener('timeupdate', follow, true)
    // Media events do not bubble; the document gets them only in the capture phase, hence `true`
    // here and again on removal.
    document.addEventListener('loadedmetadata', follow, true)
    return () => {
      document.removeEventListener('timeupdate', follow, true)
      document.removeEventListener('loadedmetadata', follow, true)
    }
  }, [videoElementId, isDragging])

  const seek = (timeOf: (duration: number) => number) => {
    const video = document.getElementById(videoElementId) as HTMLVideoElement | null
    if (!video || !isLength(video.duration)) return
    // Dragging past an end gives a time below 0 or beyond the length, which is held at that end.
    video.currentTime = Math.min(video.duration, Math.max(0, timeOf(video.duration)))
    read(video)
  }
  const seekTo = ({ clientX, currentTarget }: PointerEvent) => {
    const { left, width } = currentTarget.getBoundingClientRect()
    // With left 50 and width 200, a press at 150 is half way: 30 s of a 60 s clip.
    if (width > 0) seek((duration) => ((clientX - left) / width) * duration)
  }
  const onKeyDown = (event: KeyboardEvent) => {
    const step = STEPS[event.key]
    if (!step) return
    event.preventDefault()
    seek(() => time + step)
  }
  const stop = () => setIsDragging(false)

  const share = duration ? Math.min(1, time / duration) : 0
  return (
    <div
      className={`${styles.slider} ${isDragging ? styles.dragging : ''}`}
      role="slider"
      tabIndex={0}
      aria-label="video progress"
      aria-valuemin={0}
      aria-valuemax={Math.round(duration)}
      aria-valuenow={Math.round(time)}
      aria-valuetext={formatPlaybackTime(time)}
      onKeyDown={onKeyDown}
      onPointerDown={(event) => {
        event.preventDefault()
        // Keeps the moves coming to the bar when the pointer slips off it, so the drag goes on
        // until release or cancel.
        event.currentTarget.setPointerCapture(event.pointerId)
        setIsDragging(true)
        seekTo(event)
      }}
      onPointerMove={(event) => isDragging && seekTo(event)}
      onPointerUp={stop}
      onPointerCancel={stop}
    >
      <div className={styles.fill} style={{ transform: `scaleX(${share})` }} />
      {isDragging && (
        <div className={styles.bubble} style={{ '--share': share } as CSSProperties}>
          {formatPlaybackTime(time)}
        </div>
      )}
    </div>
  )
}
