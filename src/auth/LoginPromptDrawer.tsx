/*
 * Shows a guest a drawer with buttons for signing in and registering, which open the sign-in form
 * in the matching mode. Whether it stands depends on a local request, which follows changes of the
 * owner's prop, and on nobody being signed in.
 */
import { useEffect, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { KvButton } from '#/ui/controls/KvButton'
import { PromptDrawer } from '#/ui/layers/PromptDrawer'
import styles from './LoginPromptDrawer.module.css'

interface Props {
  /** Left out, the drawer asks every guest until it is closed. */
  show?: boolean
  onClose?: () => void
  title?: string
  description?: string
}

/** Asks a guest to sign in for what was just tapped. It stands over the page and never blocks it. */
export default function LoginPromptDrawer({ show, onClose, title, description }: Props) {
  const t = useTexts('personal.loginDrawer')
  const isAuthenticated = useUserStore(isSignedIn)
  const showLoginModal = useUIStore((ui) => ui.showLoginModal)

  const [requested, setRequested] = useState(show ?? !isAuthenticated)
  const [lastShow, setLastShow] = useState(show)
  // Adjusted during rendering, and on a change of the prop alone. After the drawer closes itself,
  // an owner that still passes true does not reopen it; the prop has to go to false and back to
  // true.
  if (show !== lastShow) {
    setLastShow(show)
    if (show !== undefined) setRequested(show)
  }
  useEffect(() => {
    // Signing in already hides the drawer, but the owner's flag must fall too, or the drawer would
    // return after signing out.
    if (show && isAuthenticated) onClose?.()
  }, [show, isAuthenticated, onClose])

  const close = () => {
    setRequested(false)
    onClose?.()
  }

  return (
    <PromptDrawer
      show={requested && !isAuthenticated}
      title={title ?? t('title')}
      closeLabel="Close login drawer"
      onClose={close}
      className={styles.panel}
    >
      <p className={styles.description}>{description ?? t('description')}</p>
      <div className={styles.buttons}>
        <KvButton look="primary" onClick={() => showLoginModal({ mode: 'login' })}>
          {t('login')}
        </KvButton>
        <KvButton onClick={() => showLoginModal({ mode: 'register' })}>{t('register')}</KvButton>
      </div>
    </PromptDrawer>
  )
}
