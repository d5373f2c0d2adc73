import { useEffect } from 'react'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import styles from './ContactOfficialHeaderButton.module.css'

export const CONTACT_OFFICIAL_FLOATING_BUTTON_SRC = '/images/contact-official-float-button.webp'

/** Opens the ways to the official communities; phones have the floating entry for it. */
export function ContactOfficialHeaderButton({ locale }: { locale: string }) {
  const t = useTexts('components.contactOfficial', locale)
  const text = t('joinOfficialGroup')
  const setOpen = useUIStore((ui) => ui.setContactOfficialOpen)
  // Else a step back would leave the dialog open over another page.
  useEffect(() => () => setOpen(false), [setOpen])
  return (
    <button
      type="button"
      className={styles.pill}
      aria-label={text}
      title={text}
      onClick={() => setOpen(true)}
    >
      {/* Phones, which do not show it, do not fetch it. */}
      <img
        loading="lazy"
        src={CONTACT_OFFICIAL_FLOATING_BUTTON_SRC}
        alt=""
        width={28}
        height={28}
      />
      <span className={styles.text}>{text}</span>
    </button>
  )
}
