/*
 * Lays the cover, the state, the place number and the length of a segment over one another. It
 * holds no state and handles no events, so the same face serves the tile in the row and its copy
 * during a drag. Statuses other than generating and failed add no mark.
 */
import { useTexts } from '#/core/language/texts'
import type { DramaSegment } from '../dramaRecords'
import { CoverPicture } from '../CoverPicture'
import { GradientArcSpinner } from './GradientArcSpinner'
import styles from './SegmentCard.module.css'

export interface SegmentCardProps {
  segment: DramaSegment
  /** Its place in the drama, from 0. */
  index: number
  /**
   * Adds only a hidden word for screen readers here; the visible highlight belongs to the tile
   * around it.
   */
  active: boolean
}

/** The face of a segment, in the strip and under the finger. */
export function SegmentCard({ segment, index, active }: SegmentCardProps) {
  const t = useTexts('creation.aiShortDrama.create')
  // A segment that has not reported progress yet reads 0%. Fractions are rounded for display.
  const { status, cover, duration, progress = 0 } = segment
  return (
    <>
      <CoverPicture src={cover} />
      <span className={styles.shade} />
      {status === 'generating' && (
        <>
          <span className={styles.spinner}>
            <GradientArcSpinner />
          </span>
          <span className={styles.progress}>
            <span>{t('generating')}</span>
            <span>{Math.round(progress)}%</span>
          </span>
        </>
      )}
      {status === 'failed' && <span className={styles.failed}>!</span>}
      <span className={styles.place}>{index + 1}</span>
      <span className={styles.duration}>{t('secondsUnit', { seconds: duration })}</span>
      {active && <span className="visually-hidden">active</span>}
    </>
  )
}
