import { Ellipsis } from 'lucide-react'
import { useRef, useState } from 'react'
import type OpenedOwnerMenu from './OpenedOwnerMenu'
import styles from './ListMediaCard.module.css'

export interface OwnerActions {
  editLabel?: string
  deleteLabel?: string
  onEdit?: () => void
  onDelete?: () => void
}

/** Only a button until it is pressed: the menu's kit weighs more than a long list of cards. */
export default function OwnerMenu(actions: OwnerActions) {
  const [Menu, setMenu] = useState<typeof OpenedOwnerMenu | null>(null)
  const ref = useRef<HTMLButtonElement>(null)
  const open = async () => {
    // Without its code the button stays, for another try.
    const code = await import('./OpenedOwnerMenu').catch(() => null)
    if (code) setMenu(() => code.default)
  }
  const button = (
    <button
      ref={ref}
      type="button"
      className={styles.menu}
      aria-label="更多操作"
      aria-haspopup="menu"
      onClick={(event) => {
        event.stopPropagation()
        if (!Menu) void open()
      }}
    >
      <Ellipsis size={16} aria-hidden />
    </button>
  )
  if (!Menu) return button
  return (
    <Menu {...actions} onClose={() => ref.current?.focus({ preventScroll: true })}>
      {button}
    </Menu>
  )
}
