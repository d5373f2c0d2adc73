import { useEffect, useRef, type CSSProperties, type MouseEvent, type ReactNode } from 'react'
import { createPortal } from 'react-dom'
import { useInBrowser } from '#/ui/BrowserOnly'
import { useFocusInside } from './useFocusInside'
import { useLayer } from './useLayer'
import styles from './KvModal.module.css'

interface Props {
  visible: boolean
  /** The phone's back button calls it. Left out while the dialog has to stay. */
  onClose?: () => void
  /** A click beside the content closes the dialog as well. */
  maskClosable?: boolean
  /** So does the Escape key, which otherwise does nothing, not even to what lies below. */
  closesOnEscape?: boolean
  /** An opaque panel over the whole window in place of the dimmed page. */
  fullscreen?: boolean
  /** Laid on the backdrop: `{ zIndex: 'var(--layer-…)' }` moves one modal to another level. */
  style?: CSSProperties
  /** The dialog, drawn and closed by the caller. It stays mounted while the modal is hidden. */
  children?: ReactNode
}

/** The page scrolls again once the last one has closed. */
let openCount = 0

export function KvModal({
  visible,
  maskClosable = false,
  closesOnEscape = false,
  fullscreen,
  ...props
}: Props) {
  const inBrowser = useInBrowser()
  const shown = inBrowser && visible
  useLayer(shown, props.onClose, { closesOnEscape })
  const focusInside = useFocusInside(shown)
  const pressedOnContent = useRef(false)

  useEffect(() => {
    if (!shown) return
    openCount += 1
    document.body.style.overflow = 'hidden'
    return () => {
      openCount -= 1
      if (!openCount) document.body.style.overflow = ''
    }
  }, [shown])

  if (!inBrowser) return null

  const onBackdrop = ({ target, currentTarget }: MouseEvent) =>
    target === currentTarget || target === focusInside.ref.current
  return createPortal(
    <div
      role="presentation"
      className={`${styles.backdrop} ${fullscreen ? styles.fullscreen : ''}`}
      style={props.style}
      aria-hidden={!visible}
      inert={!visible}
      onMouseDown={(event) => {
        // Selecting text and letting go outside the dialog is no click on the backdrop.
        pressedOnContent.current = !onBackdrop(event)
      }}
      onClick={(event) => {
        if (maskClosable && onBackdrop(event) && !pressedOnContent.current) props.onClose?.()
        pressedOnContent.current = false
      }}
    >
      <div className={styles.content} {...focusInside}>
        {props.children}
      </div>
    </div>,
    document.body,
  )
}
