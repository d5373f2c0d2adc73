import { useId, type CSSProperties } from 'react'
import { FieldTitle, type Tip } from './FieldTitle'
import { clampTo, getSliderBounds } from './values/fieldRules'
import styles from './AiSlider.module.css'

interface Props extends Tip {
  /** Without one there is no title row, and `name` tells what the slider sets. */
  label?: string
  name?: string
  value: number
  min?: number
  max?: number
  step?: number
  onChange: (value: number) => void
  /** Stands in the title row in place of the value. */
  valueLabel?: string
  disabled?: boolean
  className?: string
}

export function AiSlider({
  label,
  name,
  value,
  min,
  max,
  step,
  onChange,
  valueLabel,
  disabled = false,
  className = '',
  tip,
  tipTitle,
}: Props) {
  const id = useId()
  const bounds = getSliderBounds({ min, max, step })
  const shown = clampTo(bounds, value)
  const filled = `${((shown - bounds.min) / (bounds.max - bounds.min)) * 100}%`
  return (
    <div className={`${disabled ? styles.disabled : ''} ${className}`}>
      {label && (
        <FieldTitle title={label} htmlFor={id} tip={tip} tipTitle={tipTitle}>
          {valueLabel ?? shown}
        </FieldTitle>
      )}
      <input
        id={id}
        type="range"
        aria-label={label ? undefined : name}
        className={styles.slider}
        style={{ '--filled': filled } as CSSProperties}
        {...bounds}
        step={step}
        value={shown}
        disabled={disabled}
        onChange={({ target }) => onChange(Number(target.value))}
      />
    </div>
  )
}
