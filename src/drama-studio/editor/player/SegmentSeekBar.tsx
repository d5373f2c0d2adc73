import type { MouseEvent } from 'react'
import { formatPlaybackTime } from '#/core/format/formatPlaybackTime'
import styles from './SegmentSeekBar.module.css'

interface Props {
  /** How far the segment has played, from 0 to 1. */
  share: number
  /** Of the segment, in seconds. */
  duration: number
  /** Undefined while there is nothing to seek in. */
  onSeek?: (share: number) => void
}

/** Press or drag to seek. Keyboards and screen readers use the range control beneath. */
export function SegmentSeekBar({ share, duration, onSeek }: Props) {
  const seekTo = ({ clientX, currentTarget }: MouseEvent) => {
    const { left, width } = currentTarget.getBoundingClientRect()
    if (width > 0) onSeek?.(Math.min(1, Math.max(0, (clientX - left) / width)))
  }
  return (
    <div className={styles.seek}>
      {onSeek && (
        <input
          type="range"
          aria-label="progress"
          aria-valuetext={formatPlaybackTime(share * duration)}
          className="visually-hidden"
          min={0}
          max={duration}
          step={0.1}
          value={share * duration}
          onChange={({ target }) => onSeek(Number(target.value) / duration)}
        />
      )}
      <div
        className={styles.bar}
        onPointerDown={({ currentTarget, pointerId }) => currentTarget.setPointerCapture(pointerId)}
        onPointerMove={(event) => {
          if (event.currentTarget.hasPointerCapture(event.pointerId)) seekTo(event)
        }}
        onClick={seekTo}
      >
        <div className={styles.played} style={{ width: `${share * 100}%` }} />
      </div>
    </div>
  )
}
