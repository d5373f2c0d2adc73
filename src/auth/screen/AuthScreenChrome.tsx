import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { useNavigate } from 'react-router'
import { authLogoBlockClass, authScreenBgClass, authScreenShellClass } from './authScreen'
import styles from './AuthScreenChrome.module.css'

interface Props {
  closeLabel: string
  /** Where the close button leads when nothing lies behind this screen and `onExit` is not given. */
  exitFallbackHref: string
  onExit?: () => void
  showLogo?: boolean
  children: ReactNode
  footer?: ReactNode
  legal?: ReactNode
}

/** The full-height frame of a sign-in screen: close button, logo, form, legal line. */
export function AuthScreenChrome({
  closeLabel,
  exitFallbackHref,
  onExit,
  showLogo = true,
  children,
  footer,
  legal,
}: Props) {
  const navigate = useNavigate()
  const close = () => {
    if (onExit) onExit()
    else if (window.history.length > 1) void navigate(-1)
    else void navigate(exitFallbackHref)
  }
  return (
    <div className={`${styles.frame} ${authScreenBgClass}`}>
      <div className={`${authScreenShellClass} ${styles.column}`}>
        <div className={styles.header}>
          <button type="button" className={styles.close} aria-label={closeLabel} onClick={close}>
            <X size={20} />
          </button>
        </div>
        {showLogo && (
          <div className={authLogoBlockClass}>
            <img
              className={styles.logo}
              src="/logo_title@2x.webp"
              alt="MIVOAI"
              fetchPriority="high"
            />
          </div>
        )}
        <div className={styles.content}>{children}</div>
        {footer}
        {legal && <div className={styles.legal}>{legal}</div>}
      </div>
    </div>
  )
}
