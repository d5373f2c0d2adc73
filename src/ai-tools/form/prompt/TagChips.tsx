import { useLayoutEffect, useRef, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { chipsInTwoRows } from './chipsInTwoRows'
import styles from './TagChips.module.css'

interface TagChip {
  id: string
  label: string
  selected: boolean
}

interface Props {
  locale: string
  chips: TagChip[]
  onToggle: (id: string) => void
}

const GAP = 8

/** Two rows of chips, and a last one that shows the rest. */
export function TagChips({ locale, chips, onToggle }: Props) {
  const t = useTexts('components.smartAssistant', locale)
  const [folded, setFolded] = useState(true)
  const [fitting, setFitting] = useState(0)
  const copy = useRef<HTMLDivElement>(null)

  useLayoutEffect(() => {
    if (!folded) return
    const measured = copy.current!
    const measure = () => {
      // None while the panel is folded away; the observer tells when that ends.
      const [area, ...widths] = [measured, ...measured.children].map(
        (element) => element.getBoundingClientRect().width,
      )
      if (!area) return
      const more = widths.pop()!
      setFitting(chipsInTwoRows(widths, more, area, GAP))
    }
    measure()
    const watch = new ResizeObserver(measure)
    watch.observe(measured)
    return () => watch.disconnect()
  }, [folded, locale])

  const shown = folded ? chips.slice(0, fitting) : chips
  const chip = styles.chip!
  return (
    <div className={styles.area}>
      <div className={`${styles.chips} ${folded ? styles.folded : ''}`} style={{ gap: GAP }}>
        {shown.map(({ id, label, selected }, place) => (
          <button
            key={place}
            type="button"
            className={chip}
            aria-pressed={selected}
            data-label={label}
            onClick={() => onToggle(id)}
          >
            {label}
          </button>
        ))}
        {(!folded || fitting < chips.length) && (
          <button
            type="button"
            className={`${chip} ${styles.more}`}
            onClick={() => setFolded(!folded)}
          >
            {folded ? t('otherTags', { count: chips.length - fitting }) : t('collapseTags')}
          </button>
        )}
      </div>
      {folded && (
        <div ref={copy} className={styles.copy} style={{ gap: GAP }} aria-hidden>
          {chips.map(({ label }, place) => (
            <span key={place} className={chip} data-label={label}>
              {label}
            </span>
          ))}
          <span className={chip}>{t('otherTags', { count: chips.length })}</span>
        </div>
      )}
    </div>
  )
}
