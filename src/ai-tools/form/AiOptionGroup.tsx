import { useId, type ReactNode } from 'react'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import { FieldTitle, type Tip } from './FieldTitle'
import styles from './AiOptionGroup.module.css'

export interface GroupOption {
  /** Tells the options of one group apart. */
  value: string | number | boolean
  label: string
  /** Shown in the title row while the option is chosen, and under a picture. */
  subLabel?: string
  badge?: string
  badgeColor?: string
  valueColor?: string
  vipLabel?: boolean
  vLabel?: boolean
  image?: string
}

interface Props extends Tip {
  title: string
  /** "text" (the default), "ratio" or "image". */
  type?: string
  options: GroupOption[]
  value?: GroupOption['value']
  /** Called by every press, on the chosen option too. */
  onChange: (value: GroupOption['value']) => void
  columns?: number
  rightContent?: ReactNode
}

/** The longer side, and the least that the shorter one is drawn with. */
const [LONG, SHORT] = [18, 8]

/** "16:9" or "3 x 4" as a small frame in px; a square for a label that is no ratio. */
export function ratioFrame(label: string) {
  const [, ...sides] = /^\s*(\d+(?:\.\d+)?)\s*[:xX]\s*(\d+(?:\.\d+)?)\s*$/.exec(label) ?? []
  const [width = 0, height = 0] = sides.map(Number)
  if (!(width > 0 && height > 0)) return { width: LONG, height: LONG }
  const scale = LONG / Math.max(width, height)
  const drawn = (side: number) => Math.max(SHORT, Math.round(side * scale))
  return { width: drawn(width), height: drawn(height) }
}

const Mark = ({ name }: { name: 'VIP' | 'V' }) => (
  <span className={styles.mark}>
    <img src={`/icons/icon-${name.toLowerCase()}.webp`} alt="" width={10} height={10} />
    {name}
  </span>
)

const Face = ({ option, type }: { option: GroupOption; type?: string }) => {
  const { label, subLabel, badge, badgeColor, valueColor, vipLabel, vLabel, image } = option
  if (type === 'image') {
    return (
      <>
        <span className={styles.picture}>{image ? <LazyMedia src={image} /> : label}</span>
        <span className={styles.caption}>{label}</span>
        {subLabel && <span className={styles.subCaption}>{subLabel}</span>}
      </>
    )
  }
  return (
    <>
      {badge && (
        <span className={styles.badge} style={{ background: badgeColor }}>
          {badge}
        </span>
      )}
      {type === 'ratio' && <span className={styles.frame} style={ratioFrame(label)} />}
      {type !== 'ratio' && vipLabel && <Mark name="VIP" />}
      <span style={{ color: valueColor }}>{label}</span>
      {type !== 'ratio' && vLabel && <Mark name="V" />}
    </>
  )
}

/** One choice out of a grid of buttons. */
export function AiOptionGroup({
  title,
  type,
  options,
  value,
  onChange,
  columns = options.length,
  rightContent,
  tip,
  tipTitle,
}: Props) {
  const titleId = useId()
  const look = type === 'ratio' || type === 'image' ? type : 'text'
  const chosen = options.find((option) => option.value === value)
  return (
    <div role="group" aria-labelledby={titleId}>
      <FieldTitle title={title} id={titleId} tip={tip} tipTitle={tipTitle}>
        {rightContent ?? chosen?.subLabel}
      </FieldTitle>
      <div
        className={styles.grid}
        style={{
          gridTemplateColumns: `repeat(${Math.max(1, columns)}, minmax(min-content, 1fr))`,
          maxWidth: look === 'image' ? columns * 180 : undefined,
        }}
      >
        {options.map((option, place) => (
          <button
            key={place}
            type="button"
            className={`${styles.option} ${styles[look]}`}
            aria-pressed={option.value === value}
            onClick={() => onChange(option.value)}
          >
            <Face option={option} type={look} />
          </button>
        ))}
      </div>
    </div>
  )
}
