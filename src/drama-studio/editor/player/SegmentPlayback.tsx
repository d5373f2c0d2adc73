/*
 * Shows one segment as a video, or as a cover while there is no address, with controls laid over
 * it. The playback hook supplies the video's props and the playing state, and the buttons and the
 * seek bar act through it. The position travels as a share of the whole, which the duration turns
 * into seconds for display. While the segment is being generated, its progress is shown and
 * playing and seeking are off.
 */
import { Maximize, Pause, Play } from 'lucide-react'
import { useRef } from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import { useTexts } from '#/core/language/texts'
import type { DramaSegment } from '../dramaRecords'
import { CoverPicture } from '../CoverPicture'
import { GradientArcSpinner } from '../strip/GradientArcSpinner'
import { fillScreen } from './fillScreen'
import { formatPlaybackTime } from '#/core/format/formatPlaybackTime'
import { SegmentSeekBar } from './SegmentSeekBar'
import { useSegmentPlayback } from './useSegmentPlayback'
import styles from './SegmentPlayback.module.css'

/** One segment with its controls. Another segment needs another instance: it starts afresh. */
export function SegmentPlayback({ segment }: { segment: DramaSegment }) {
  const t = useTexts('creation.aiShortDrama.create')
  // Progress counts in percent and is rounded for display: 41.6 reads as 42%.
  const { status, duration, progress = 0 } = segment
  // Also the key of the video element, so another address gets a new element instead of reusing
  // the old one.
  const source = formatUrl(segment.videoUrl)
  const isGenerating = status === 'generating'
  const frame = useRef<HTMLDivElement>(null)
  // Called even without an address, since hooks must run at every render. A share of 0.25 with a
  // duration of 8 shows 2 seconds as the current time.
  const { video, videoProps, isPlaying, setIsPlaying, share, seek } = useSegmentPlayback(source)

  return (
    <div ref={frame} className={styles.frame}>
      {source ? (
        <video
          key={source}
          {...videoProps}
          src={source}
          poster={formatUrl(segment.cover) || undefined}
          preload="metadata"
          playsInline
          className={styles.media}
        />
      ) : (
        <CoverPicture src={segment.cover} />
      )}
      <div className={styles.shade} />
      {isGenerating && (
        <div className={styles.generating}>
          <GradientArcSpinner size={64} />
          {t('generating')} {Math.round(progress)}%
        </div>
      )}
      <div className={styles.controls} onClick={(event) => event.stopPropagation()}>
        <div className={styles.row}>
          <button
            type="button"
            className={styles.play}
            aria-label={t(isPlaying ? 'pauseVideo' : 'playVideo')}
            disabled={isGenerating}
            onClick={() => setIsPlaying(!isPlaying)}
          >
            {isPlaying ? <Pause {...FILLED} /> : <Play {...FILLED} />}
          </button>
          <span className={styles.time}>
            {formatPlaybackTime(share * duration)} / {formatPlaybackTime(duration)}
          </span>
        </div>
        <div className={styles.row}>
          <SegmentSeekBar
            share={share}
            duration={duration}
            onSeek={isGenerating || duration <= 0 ? undefined : seek}
          />
          <button
            type="button"
            className={styles.fullscreen}
            aria-label={t('fullscreen')}
            onClick={() => fillScreen(frame.current!, video.current)}
          >
            <Maximize size={12} aria-hidden />
          </button>
        </div>
      </div>
    </div>
  )
}

/**
 * Shared by the play and pause icons. It may stand below the component because it is read while
 * rendering, when the module is already evaluated.
 */
const FILLED = { size: 10, fill: 'currentColor', 'aria-hidden': true }
