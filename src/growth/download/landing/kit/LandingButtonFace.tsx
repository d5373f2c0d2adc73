import type { LucideIcon } from 'lucide-react'
import { LandingPicture } from './LandingPicture'
import styles from './LandingButtonFace.module.css'

export interface LandingButtonLook {
  label: string
  /** The button is a picture that carries its own lettering; the label only names it. */
  useImage: boolean
  imageSrc: string
  variant: 'contact' | 'action'
  /** Stands before the label where there is no picture. */
  icon?: LucideIcon
  hoverScale?: boolean
  className?: string
  disabled?: boolean
}

export const landingButtonClass = (look: LandingButtonLook) =>
  [
    styles.button,
    look.useImage ? styles.drawn : styles[look.variant],
    look.disabled ? styles.disabled : styles.pressable,
    look.hoverScale && !look.disabled && styles.growing,
    look.className,
  ]
    .filter(Boolean)
    .join(' ')

export function LandingButtonFace({ label, useImage, imageSrc, icon: Icon }: LandingButtonLook) {
  if (useImage) return <LandingPicture src={imageSrc} className={styles.picture} />
  return (
    <>
      {Icon && <Icon aria-hidden className={styles.icon} />}
      <span className={styles.label}>{label}</span>
    </>
  )
}
