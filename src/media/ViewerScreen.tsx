import type { ReactNode } from 'react'
import { useUIStore } from '#/core/useUIStore'
import { useLayer } from '#/ui/layers/useLayer'
import { MEDIA_VIEWER_ROOT_ATTR } from './release/mediaRelease'
import styles from './ViewerScreen.module.css'

interface Props {
  label: string
  /** Opened by a page over itself, without an address of its own. */
  inPage?: boolean
  onClose: () => void
  children: ReactNode
}

/** What media viewers stand in: the whole window. */
export function ViewerScreen({ label, inPage = false, onClose, children }: Props) {
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  return (
    <div
      // Open at any width: a tablet that is turned must not lift it over what was opened from it.
      {...useLayer(true, inPage || isDesktop ? onClose : null)}
      role="dialog"
      aria-modal
      aria-label={label}
      className={`${styles.viewer} ${inPage ? styles.inPage : ''}`}
      {...{ [MEDIA_VIEWER_ROOT_ATTR]: '' }}
    >
      {children}
    </div>
  )
}
