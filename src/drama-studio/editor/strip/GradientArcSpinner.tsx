/*
 * Draws a faint full ring with a gradient arc over half of it, both from the same circle measures.
 * The turning itself is left to the stylesheet.
 */
import { useId } from 'react'
import styles from './GradientArcSpinner.module.css'

const STROKE = 6

/** Something is being made: half a ring that turns slowly. */
export function GradientArcSpinner({ size = 38 }: { size?: number }) {
  // Several spinners can be on the page at once, and url(#...) needs an id of its own for each.
  const gradient = useId()
  // A stroke lies half on each side of its radius: at size 38 the radius is 16, and 16 + 3 just
  // reaches the edge at 19.
  const radius = (size - STROKE) / 2
  // The dash covers half of this and the gap a whole length, so only one arc shows.
  const length = 2 * Math.PI * radius
  const ring = { cx: size / 2, cy: size / 2, r: radius, fill: 'none', strokeWidth: STROKE }
  return (
    <svg
      width={size}
      height={size}
      viewBox={`0 0 ${size} ${size}`}
      className={styles.spinner}
      aria-hidden
    >
      <defs>
        <linearGradient id={gradient} x1="0" y1="0" x2="1" y2="1">
          <stop stopColor="#a855f7" />
          <stop offset="1" stopColor="#ec4899" />
        </linearGradient>
      </defs>
      <circle {...ring} stroke="rgba(255, 255, 255, 0.08)" />
      <circle
        {...ring}
        stroke={`url(#${gradient})`}
        strokeLinecap="round"
        strokeDasharray={`${length / 2} ${length}`}
        transform={`rotate(-90 ${size / 2} ${size / 2})`}
      />
    </svg>
  )
}
