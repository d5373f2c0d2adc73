/*
 * Draws a picture button that opens the contact dialog by setting a flag in the UI store. The
 * dialog itself is not rendered here, and the flag is lowered again when the button unmounts.
 */
import { useEffect } from 'react'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { CONTACT_OFFICIAL_FLOATING_BUTTON_SRC } from '#/header/ContactOfficialHeaderButton'
import styles from './ContactOfficialFloatingButton.module.css'

export default function ContactOfficialFloatingButton() {
  const t = useTexts('components.contactOfficial')
  const setOpen = useUIStore((ui) => ui.setContactOfficialOpen)
  // Else the dialog would stay open over the next screen.
  useEffect(() => () => setOpen(false), [setOpen])
  // The picture has an empty alt because the button's aria-label already names it.
  return (
    <div className={styles.row}>
      <button
        type="button"
        className={styles.button}
        aria-label={t('floatingAriaLabel')}
        onClick={() => setOpen(true)}
      >
        <img src={CONTACT_OFFICIAL_FLOATING_BUTTON_SRC} alt="" width={50} height={50} />
      </button>
    </div>
  )
}
