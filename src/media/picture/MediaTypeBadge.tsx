import { Play } from 'lucide-react'
import styles from './MediaTypeBadge.module.css'

interface Props {
  typeLabel?: string
  showPlayIcon?: boolean
  badgeClassName?: string
}

/** Lies over a positioned box; clicks go through to what is below. */
export function MediaTypeBadge({ typeLabel, showPlayIcon, badgeClassName = '' }: Props) {
  return (
    <>
      <span className={`${styles.badge} ${badgeClassName}`}>{typeLabel}</span>
      {showPlayIcon && (
        <span className={styles.play} aria-hidden>
          <Play size={14} fill="currentColor" />
        </span>
      )}
    </>
  )
}
