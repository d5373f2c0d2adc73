import { useState } from 'react'
import { useWhenLeft } from '#/navigation/handoff/useWhenLeft'
import { isNumber, type Bounds } from '../values/fieldRules'
import controls from '#/ai-tools/form/controls.module.css'
import styles from './ImageRatioSetting.module.css'

interface Props {
  letter: string
  value: number
  limit: Required<Bounds>
  disabled: boolean
  /** Called when the box is left; without a number when no number was typed. */
  onCommit: (value?: number) => void
}

export function SideInput({ letter, value, limit, disabled, onCommit }: Props) {
  /** What is being typed, as long as the box has the focus. */
  const [typed, setTyped] = useState<string | null>(null)
  const text = disabled || typed === null ? String(value) : typed
  const number = Number(text)
  const wrong = !text.trim() || !isNumber(number) || number < limit.min || number > limit.max
  const commit = () => {
    setTyped(null)
    if (!disabled) onCommit(isNumber(number) ? number : undefined)
  }
  useWhenLeft(() => typed !== null && commit())
  return (
    <label className={styles.side}>
      {letter}
      <input
        inputMode="decimal"
        autoComplete="off"
        className={`${controls.control} ${styles.input}`}
        value={text}
        aria-invalid={!disabled && wrong}
        disabled={disabled}
        onFocus={() => setTyped(text)}
        onChange={({ target }) => setTyped(target.value)}
        onBlur={commit}
      />
    </label>
  )
}
