import { MousePointer2 } from 'lucide-react'
import type { ReactNode } from 'react'
import styles from './MockUp.module.css'

interface Props {
  look: 'light' | 'dark'
  /** At most this wide, in px. */
  width?: number
  className?: string
  children: ReactNode
}

/** Part of a browser's screen. A drawing: its buttons do nothing, and the step's text says it all. */
export function MockUp({ look, width, className = '', children }: Props) {
  return (
    <div
      aria-hidden
      className={`${styles.screen} ${styles[look]} ${className}`}
      style={{ maxWidth: width }}
    >
      {children}
    </div>
  )
}

/** A toolbar with the address, and beside it what to press. */
export function AddressBar({
  look,
  host,
  children,
}: {
  look: Props['look']
  host: string
  children: ReactNode
}) {
  return (
    <MockUp look={look} className={styles.toolbar}>
      <span className={styles.address}>
        <span className={styles.faint}>🔒</span>
        <span className={styles.cut}>{host}</span>
      </span>
      <Pinged>{children}</Pinged>
    </MockUp>
  )
}

/** A ring that keeps spreading says: press here. */
export const Pinged = ({ children }: { children: ReactNode }) => (
  <span className={styles.pinged}>{children}</span>
)

export const BouncingPointer = ({ className = '' }: { className?: string }) => (
  <MousePointer2 size={22} className={`${styles.pointer} ${className}`} />
)

/** How a browser presents the app before it installs it. */
export function AppRow({ icon = 'AI', name, host }: { icon?: string; name: string; host: string }) {
  return (
    <div className={styles.app}>
      <span className={`${styles.icon} ${icon === 'AI' ? '' : styles.wideIcon}`}>{icon}</span>
      <span className={styles.names}>
        <b className={styles.cut}>{name}</b>
        <small className={styles.cut}>{host}</small>
      </span>
    </div>
  )
}
