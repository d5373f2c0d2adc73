/*
 * Lets a number be set on a track by pointer or by the left and right arrow keys. Both ways end in
 * one setter that keeps the value within its bounds, and the caller owns the value: the thumb
 * moves once the new one comes back as a prop.
 */
import type { KeyboardEvent, PointerEvent } from 'react'
import { formatText } from '#/core/language/texts'
import styles from './DurationSlider.module.css'

interface Props {
  label: string
  value: number
  min: number
  max: number
  step: number
  /** "{seconds}s" */
  unitLabel: string
  onChange: (value: number) => void
}

const STEPS: Partial<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1 }

export function DurationSlider({ label, value, min, max, step, unitLabel, onChange }: Props) {
  const textOf = (seconds: number) => formatText(unitLabel, { seconds })
  const within = (low: number, number: number, high: number) =>
    Math.min(high, Math.max(low, number))
  // Reports real changes only, so dragging within one step or pressing an arrow at the end stays
  // silent.
  const set = (next: number) => {
    const allowed = within(min, next, max)
    if (allowed !== value) onChange(allowed)
  }
  const setAt = ({ clientX, currentTarget }: PointerEvent) => {
    const { left, width } = currentTarget.getBoundingClientRect()
    if (width <= 0) return
    // With 4 to 10 and a step of 1, a pointer at 40% gives 4 + 0.4 * 6 = 6.4, hence 6. Steps count
    // from zero, not from min.
    const share = within(0, (clientX - left) / width, 1)
    set(Math.round((min + share * (max - min)) / step) * step)
  }
  const onKeyDown = (event: KeyboardEvent) => {
    const direction = STEPS[event.key]
    // Other keys, Tab among them, keep their usual effect.
    if (!direction) return
    event.preventDefault()
    set(value + direction * step)
  }

  // For 7 between 4 and 10 this is 50%. Equal bounds would divide by zero, so they give 0%.
  const place = { left: `${max > min ? within(0, (value - min) / (max - min), 1) * 100 : 0}%` }
  return (
    <div className={styles.row}>
      <span>{textOf(min)}</span>
      <div
        role="slider"
        tabIndex={0}
        aria-label={label}
        aria-valuemin={min}
        aria-valuemax={max}
        aria-valuenow={value}
        aria-valuetext={textOf(value)}
        className={styles.track}
        onKeyDown={onKeyDown}
        onPointerDown={(event) => {
          event.preventDefault()
          event.currentTarget.focus({ preventScroll: true })
          // Keeps the moves coming when the pointer leaves the track. The capture ends with the
          // press, so mere hovering changes nothing.
          event.currentTarget.setPointerCapture(event.pointerId)
          setAt(event)
        }}
        onPointerMove={(event) => {
          if (event.currentTarget.hasPointerCapture(event.pointerId)) setAt(event)
        }}
      >
        <span className={styles.chosen} style={{ width: place.left }} />
        <span className={styles.thumb} style={place} />
        <span className={styles.bubble} style={place} aria-hidden>
          {textOf(value)}
        </span>
      </div>
      <span>{textOf(max)}</span>
    </div>
  )
}
