import type { CSSProperties } from 'react'
import { AdMedia, type AdMediaProps } from './AdMedia'
import { useAdClick } from './useAdClick'
import styles from './AdButton.module.css'

interface Props extends AdMediaProps {
  /** The ad's width and height where its slot names none; without them it fills its box. */
  shape?: readonly [width: number, height: number]
  className?: string
  /** False while another ad stands in its place. */
  isShown?: boolean
  onFollow?: () => void
}

/** An ad that can be followed. */
export function AdButton({ shape, className = '', isShown = true, onFollow, ...media }: Props) {
  const follow = useAdClick()
  const { slot, ad } = media
  const [width, height] = (slot.width && slot.height ? [slot.width, slot.height] : shape) ?? []
  return (
    <button
      type="button"
      aria-label={ad.name || '广告'}
      aria-hidden={!isShown}
      tabIndex={isShown ? undefined : -1}
      className={`${styles.ad} ${shape ? styles.shaped : ''} ${className}`}
      style={{ '--ad-width': width, '--ad-height': height } as CSSProperties}
      onClick={() => {
        follow(ad)
        onFollow?.()
      }}
    >
      <AdMedia {...media} />
    </button>
  )
}
