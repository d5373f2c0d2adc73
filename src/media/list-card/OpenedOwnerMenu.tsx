import { useState, type ReactElement } from 'react'
import { Dropdown } from '#/ui/kit/Dropdown'
import type { OwnerActions } from './OwnerMenu'

interface Props extends OwnerActions {
  onClose: () => void
  /** The button that it hangs from. */
  children: ReactElement
}

/** The control kit's menu hangs beside the page: a card would cut off `DropdownMenu` at its edge. */
export default function OpenedOwnerMenu({
  editLabel = '编辑',
  deleteLabel = '删除',
  onEdit,
  onDelete,
  onClose,
  children,
}: Props) {
  const [isOpen, setOpen] = useState(true)
  const items = [
    { key: 'edit', label: editLabel, choose: onEdit },
    { key: 'delete', label: deleteLabel, danger: true, choose: onDelete },
  ].filter(({ choose }) => choose)
  return (
    <Dropdown
      trigger={['click']}
      placement="bottomRight"
      open={isOpen}
      onOpenChange={(isNowOpen) => {
        setOpen(isNowOpen)
        if (!isNowOpen) onClose()
      }}
      autoFocus
      menu={{
        items: items.map(({ choose: _, ...item }) => item),
        onClick: ({ key, domEvent }) => {
          domEvent.stopPropagation()
          // The Enter key would go on to press the button, which has the focus again.
          domEvent.preventDefault()
          items.find((item) => item.key === key)?.choose?.()
        },
      }}
    >
      {children}
    </Dropdown>
  )
}
