import { useLayoutEffect, useRef, type CSSProperties, type MouseEvent, type ReactNode } from 'react'
import { createPortal } from 'react-dom'
import { usePageCovered } from '#/navigation/pageCover'
import { useInBrowser } from '#/ui/BrowserOnly'
import { openLayers } from './openLayers'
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
  /** Lies over whatever else is open or opens later: for signing in, and "always" for the splash. */
  isOverAll?: boolean | 'always'
  /** Laid on the backdrop: `{ zIndex: 'var(--layer-…)' }` moves one modal to another level. */
  style?: CSSProperties
  /** The dialog, drawn and closed by the caller. It stays mounted while the modal is hidden. */
  children?: ReactNode
}

const openBackdrops = () => openLayers.flatMap(({ backdrop }) => backdrop?.current ?? [])

export function KvModal({
  visible,
  maskClosable = false,
  closesOnEscape = false,
  fullscreen,
  isOverAll = false,
  ...props
}: Props) {
  const inBrowser = useInBrowser()
  // That of a page beneath a viewer waits there with its page.
  const isCovered = usePageCovered()
  const shown = inBrowser && visible && !isCovered
  const backdrop = useRef<HTMLDivElement>(null)
  const layer = useLayer(shown, props.onClose, { closesOnEscape, isOverAll, backdrop })
  const pressedOnContent = useRef(false)

  useLayoutEffect(() => {
    if (!shown) return
    // Within a level the last to open lies on top.
    openBackdrops().forEach((one, place) => one.style.setProperty('--place', String(place + 1)))
    document.body.style.overflow = 'hidden'
    return () => {
      if (!openBackdrops().length) document.body.style.overflow = ''
    }
  }, [shown])

  if (!inBrowser) return null

  const level = props.style?.zIndex ?? (isOverAll ? 'var(--layer-sign-in)' : 'var(--z-modal)')
  const onBackdrop = ({ target, currentTarget }: MouseEvent) =>
    target === currentTarget || target === layer.ref.current
  return createPortal(
    <div
      ref={backdrop}
      role="presentation"
      className={`${styles.backdrop} ${fullscreen ? styles.fullscreen : ''}`}
      style={{ ...props.style, zIndex: `calc(${level} + var(--place, 0))` }}
      aria-hidden={!shown}
      inert={!shown}
      onMouseDown={(event) => {
        // Selecting text and letting go outside the dialog is no click on the backdrop.
        pressedOnContent.current = !onBackdrop(event)
      }}
      onClick={(event) => {
        if (maskClosable && onBackdrop(event) && !pressedOnContent.current) props.onClose?.()
        pressedOnContent.current = false
      }}
    >
      <div className={styles.content} {...layer}>
        {props.children}
      </div>
    </div>,
    document.body,
  )
}
