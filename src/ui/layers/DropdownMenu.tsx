import { useEffect, useId, useRef, useState, type KeyboardEvent, type ReactNode } from 'react'
import { useDropdown } from './useDropdown'
import { useLayer } from './useLayer'
import styles from './DropdownMenu.module.css'

interface MenuEntry {
  key: string
  label: ReactNode
  /** Ends or deletes something. */
  danger?: boolean
  onSelect: () => void
}

interface Props {
  /** Accessible name of the button. */
  label: string
  entries: MenuEntry[]
  className?: string
  disabled?: boolean
  /** What the button shows. */
  children: ReactNode
}

/** Which entry the keys lead to, of `count`, from the one at `index`. */
const STEPS: Record<string, (index: number, count: number) => number> = {
  ArrowDown: (index, count) => (index + 1) % count,
  ArrowUp: (index, count) => (index - 1 + count) % count,
  Home: () => 0,
  End: (_, count) => count - 1,
}

/** A button that opens a short menu at its right edge. */
export function DropdownMenu({ label, entries, className = '', disabled, children }: Props) {
  const [open, setOpen] = useState(false)
  const menuId = useId()
  const whole = useRef<HTMLDivElement>(null)
  const menu = useRef<HTMLDivElement>(null)
  const button = useRef<HTMLButtonElement>(null)
  const rows = () => Array.from(menu.current?.children ?? []) as HTMLElement[]

  useDropdown(open, whole, menu, () => setOpen(false))
  useEffect(() => {
    if (!open) return
    // It ends where its button does, unless it would then begin outside the screen.
    const box = menu.current!
    box.style.right = `${Math.min(0, box.getBoundingClientRect().left - 8)}px`
    rows()[0]?.focus()
  }, [open])

  const close = () => {
    setOpen(false)
    button.current?.focus()
  }
  useLayer(open, close)

  const onKeyDown = (event: KeyboardEvent) => {
    const step = STEPS[event.key]
    if (step) {
      event.preventDefault()
      const all = rows()
      all[step(all.indexOf(document.activeElement as HTMLElement), all.length)]?.focus()
    } else if (event.key === 'Tab') {
      setOpen(false)
    }
  }

  return (
    <div ref={whole} className={styles.whole}>
      <button
        ref={button}
        type="button"
        className={className}
        aria-label={label}
        aria-haspopup="menu"
        aria-expanded={open}
        aria-controls={open ? menuId : undefined}
        disabled={disabled}
        onClick={() => setOpen(!open)}
      >
        {children}
      </button>
      {open && (
        <div ref={menu} id={menuId} role="menu" className={styles.menu} onKeyDown={onKeyDown}>
          {entries.map((entry) => (
            <button
              key={entry.key}
              type="button"
              role="menuitem"
              tabIndex={-1}
              className={`${styles.entry} ${entry.danger ? styles.danger : ''}`}
              onClick={() => {
                close()
                entry.onSelect()
              }}
            >
              {entry.label}
            </button>
          ))}
        </div>
      )}
    </div>
  )
}
