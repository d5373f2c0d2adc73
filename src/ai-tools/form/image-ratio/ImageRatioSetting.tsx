import { Link2, Link2Off } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { AiSlider } from '../AiSlider'
import { FieldTitle, type Tip } from '../FieldTitle'
import type { Bounds, ImageSize } from '../values/fieldRules'
import { ratioLabel, ratioOf, readLimit, withSide, type Side } from './imageSize'
import { SideInput } from './SideInput'
import { useNaturalSize } from './useNaturalSize'
import styles from './ImageRatioSetting.module.css'

interface Props extends Tip {
  title?: string
  value: ImageSize
  /** Address of the picture whose own size can be taken over. */
  image?: string
  /** The value was set with that picture in view: it does not give way to the picture's own size. */
  isFitted?: boolean
  /** Fixes where the size comes from: "original" or "custom". */
  mode?: string
  onChange: (size: ImageSize) => void
  /** Whether each side takes the other along. */
  fixedRatio?: boolean
  onFixedRatioChange?: (on: boolean) => void
  widthLimit?: Bounds | null
  heightLimit?: Bounds | null
  step?: number
  disabled?: boolean
}

/** The size of the picture to make: that of an uploaded one, or one set by hand. */
export function ImageRatioSetting({
  title,
  value,
  image,
  isFitted = false,
  mode,
  onChange,
  fixedRatio = true,
  onFixedRatioChange,
  widthLimit,
  heightLimit,
  step = 1,
  disabled = false,
  tip,
  tipTitle,
}: Props) {
  const t = useTexts('creation.aiTool')
  const natural = useNaturalSize(image)
  const [chosen, setChosen] = useState('custom')
  const [known, setKnown] = useState(false)
  if (known !== Boolean(natural)) {
    setKnown(!known)
    const isOther = natural?.width !== value.width || natural.height !== value.height
    setChosen(known || (isFitted && isOther) ? 'custom' : 'original')
  }

  const original = (mode ?? chosen) === 'original' ? natural : undefined
  const size = original ?? value
  const editable = !disabled && !original
  const limits = { width: readLimit(widthLimit), height: readLimit(heightLimit) }

  const report = useEffectEvent(onChange)
  useEffect(() => {
    if (original) report(original)
  }, [original])

  const setSide = (side: Side, next: number, ratio = ratioOf(size)) => {
    const changed = withSide(size, side, next, limits, fixedRatio ? ratio : undefined)
    onChange(changed)
    return changed
  }

  /**
   * One drag is one change, however many steps it has: all of them keep the ratio that it began
   * with, else their roundings would add up.
   */
  const drag = useRef<{ ratio: number; size: ImageSize }>(null)
  const slide = (side: Side, next: number) => {
    const last = drag.current
    const goesOn = last?.size.width === size.width && last.size.height === size.height
    const ratio = goesOn ? last.ratio : ratioOf(size)
    drag.current = { ratio, size: setSide(side, next, ratio) }
  }

  const slider = (side: Side) => (
    <AiSlider
      name={side === 'width' ? 'W' : 'H'}
      className={styles.slider}
      value={size[side]}
      {...limits[side]}
      step={step}
      disabled={!editable}
      onChange={(next) => slide(side, next)}
    />
  )
  const box = (side: Side, letter: string) => (
    <SideInput
      letter={letter}
      value={size[side]}
      limit={limits[side]}
      disabled={!editable}
      onCommit={(next) => setSide(side, next ?? value[side])}
    />
  )

  return (
    <div>
      <FieldTitle title={title ?? t('imageSettingTitle')} tip={tip} tipTitle={tipTitle} />
      <p className={styles.size}>{`${size.width} x ${size.height}`}</p>
      <div className={styles.modes}>
        <button
          type="button"
          aria-pressed={Boolean(original)}
          disabled={disabled || !natural}
          onClick={() => {
            setChosen('original')
            if (natural) onChange(natural)
          }}
        >
          {t('originalSize')}
        </button>
        <button
          type="button"
          aria-pressed={!original}
          disabled={disabled}
          onClick={() => setChosen('custom')}
        >
          {t('custom')}
        </button>
      </div>
      <div className={styles.sides}>
        {box('width', 'W')}
        <button
          type="button"
          className={styles.lock}
          aria-label={t(fixedRatio ? 'unlockRatio' : 'lockRatio')}
          data-on={fixedRatio}
          disabled={disabled}
          onClick={() => {
            onFixedRatioChange?.(!fixedRatio)
            drag.current = null
          }}
        >
          {fixedRatio ? <Link2 size={18} aria-hidden /> : <Link2Off size={18} aria-hidden />}
        </button>
        {box('height', 'H')}
      </div>
      <div className={styles.sides} onPointerDown={() => (drag.current = null)}>
        {slider('width')}
        <span className={styles.ratio}>{ratioLabel(size)}</span>
        {slider('height')}
      </div>
    </div>
  )
}
