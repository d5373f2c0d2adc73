import type { ReactNode } from 'react'
import { useUIStore } from '#/core/useUIStore'
import { useFocusInside } from '#/ui/layers/useFocusInside'
import { MEDIA_VIEWER_ROOT_ATTR } from './release/mediaRelease'
import styles from './ViewerScreen.module.css'

interface Props {
  label: string
  children: ReactNode
}

/** A viewer with an address of its own over the whole window, beyond the sidebar that stays beneath. */
export function ViewerScreen({ label, children }: Props) {
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  return (
    <div
      {...useFocusInside(isDesktop)}
      role="dialog"
      aria-modal
      aria-label={label}
      className={styles.viewer}
      {...{ [MEDIA_VIEWER_ROOT_ATTR]: '' }}
    >
      {children}
    </div>
  )
}
