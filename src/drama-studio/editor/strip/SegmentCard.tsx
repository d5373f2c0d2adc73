import { formatUrl } from '#/core/formatUrl'
import { formatText } from '#/core/texts'
import type { DramaSegment } from '../dramaRecords'
import { GradientArcSpinner } from './GradientArcSpinner'
import styles from './SegmentCard.module.css'

export interface SegmentCardProps {
  segment: DramaSegment
  /** Its place in the drama, from 0. */
  index: number
  active: boolean
  /** "{seconds}s" */
  durationTemplate: string
  generatingLabel: string
}

/** The face of a segment, in the strip and under the finger. */
export function SegmentCard({ segment, index, active, ...props }: SegmentCardProps) {
  const { status, cover, duration, progress = 0 } = segment
  return (
    <>
      {cover && <img src={formatUrl(cover)} alt="" draggable={false} className={styles.cover} />}
      <span className={styles.shade} />
      {status === 'generating' && (
        <>
          <span className={styles.spinner}>
            <GradientArcSpinner />
          </span>
          <span className={styles.progress}>
            <span>{props.generatingLabel}</span>
            <span>{Math.round(progress)}%</span>
          </span>
        </>
      )}
      {status === 'failed' && <span className={styles.failed}>!</span>}
      <span className={styles.place}>{index + 1}</span>
      <span className={styles.duration}>
        {formatText(props.durationTemplate, { seconds: duration })}
      </span>
      {active && <span className="visually-hidden">active</span>}
    </>
  )
}
