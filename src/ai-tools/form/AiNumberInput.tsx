/*
 * Shows a number box that keeps its content as text while somebody types and hands on a number
 * when it is left. From focus on, the typed text hides the value from outside; commit reads it,
 * passes the number on and drops the text, so the value shows again.
 */
import { useId, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { useWhenLeft } from '#/navigation/handoff/useWhenLeft'
import { FieldTitle, type Tip } from './FieldTitle'
import { clampTo } from './values/fieldRules'
import controls from '#/ai-tools/form/controls.module.css'

interface Props extends Tip {
  title: string
  value?: number
  min?: number
  max?: number
  /** The bounds as the hint tells them. */
  displayMin?: number
  displayMax?: number
  /** Called when the box is left, never while somebody types. */
  onChange: (value: number) => void
  placeholder?: string
  disabled?: boolean
}

export function AiNumberInput({
  title,
  value,
  min,
  max,
  displayMin,
  displayMax,
  onChange,
  placeholder,
  disabled,
  tip,
  tipTitle,
}: Props) {
  const id = useId()
  const t = useTexts('creation.aiTool')
  /** What is being typed; outside changes wait until the box is left. */
  const [typed, setTyped] = useState<string | null>(null)
  const text = typed ?? value?.toString() ?? ''

  const commit = () => {
    // Number turns empty text into 0, so it is made NaN first to reach the fallback below.
    const number = text.trim() ? Number(text) : NaN
    // With a min of 1, an empty box or "abc" gives 1; without any bound it gives 0.
    onChange(clampTo({ min, max }, Number.isFinite(number) ? number : (min ?? max ?? 0)))
    setTyped(null)
  }
  // Outside of editing typed is null, and nothing is committed.
  useWhenLeft(() => typed !== null && commit())

  const bounded = [displayMin, displayMax, min, max].some((bound) => bound !== undefined)
  return (
    <div>
      <FieldTitle title={title} htmlFor={id} tip={tip} tipTitle={tipTitle}>
        {bounded
          ? t('numberRangeLimit', {
              min: displayMin ?? min ?? 0,
              max: displayMax ?? max ?? '∞',
            })
          : undefined}
      </FieldTitle>
      <input
        id={id}
        inputMode="decimal"
        autoComplete="off"
        className={controls.control}
        value={text}
        placeholder={placeholder}
        disabled={disabled}
        onFocus={() => setTyped(text)}
        onChange={({ target }) => setTyped(target.value)}
        onBlur={commit}
      />
    </div>
  )
}
