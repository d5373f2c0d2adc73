import type { ReactNode, Ref } from 'react'
import { createPortal } from 'react-dom'
import styles from './LiftedTile.module.css'

interface Props {
  ref: Ref<HTMLDivElement>
  /** The tile that it was lifted from, at that moment. */
  box: DOMRect
  isDropped: boolean
  children: ReactNode
}

/** The copy of a tile under the finger. The caller moves it through its `transform`. */
export const LiftedTile = ({ ref, box, isDropped, children }: Props) =>
  createPortal(
    <div
      ref={ref}
      aria-hidden
      className={`${styles.place} ${isDropped ? styles.dropped : ''}`}
      style={{
        width: box.width,
        height: box.height,
        transform: `translate3d(${box.left}px, ${box.top}px, 0)`,
      }}
    >
      <div className={styles.tile}>{children}</div>
    </div>,
    document.body,
  )
