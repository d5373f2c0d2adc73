import { Ellipsis } from 'lucide-react'
import { Dropdown } from '#/ui/kit/Dropdown'
import styles from './ListMediaCard.module.css'

interface Props {
  editLabel?: string
  deleteLabel?: string
  onEdit?: () => void
  onDelete?: () => void
}

/** The control kit's menu hangs beside the page: a card would cut off `DropdownMenu` at its edge. */
export default function OwnerMenu({ editLabel = '编辑', deleteLabel = '删除', ...props }: Props) {
  const items = [
    { key: 'edit', label: editLabel, choose: props.onEdit },
    { key: 'delete', label: deleteLabel, danger: true, choose: props.onDelete },
  ].filter(({ choose }) => choose)
  return (
    <Dropdown
      trigger={['click']}
      placement="bottomRight"
      menu={{
        items: items.map(({ choose: _, ...item }) => item),
        onClick: ({ key, domEvent }) => {
          domEvent.stopPropagation()
          items.find((item) => item.key === key)?.choose?.()
        },
      }}
    >
      <button
        type="button"
        className={styles.menu}
        aria-label="更多操作"
        onClick={(event) => event.stopPropagation()}
      >
        <Ellipsis size={16} aria-hidden />
      </button>
    </Dropdown>
  )
}
