import { Ellipsis, Heart } from 'lucide-react'
import { usePostEngagementStore } from '#/data/engagement/usePostEngagementStore'
import { DropdownMenu } from '#/ui/layers/DropdownMenu'
import { CardAuthor } from './CardAuthor'
import { listMediaCardAuthorClassName, listMediaCardTitleClassName } from './listCardStyles'
import type { ListMediaCardProps, ListMediaItem } from './ListMediaCard'
import styles from './ListMediaCard.module.css'

interface LineProps {
  item: ListMediaItem
  id: string
  title: string
}

// Made once: it costs more than drawing the card.
const wholeNumber = new Intl.NumberFormat()

/** A like given in a viewer shows before the number that the list has loaded. */
function Likes({ item, id }: Omit<LineProps, 'title'>) {
  const patched = usePostEngagementStore(({ patches }) => patches[id]?.likesCount)
  const count = Number(patched ?? item.likesCount ?? 0)
  return (
    <span className={styles.likes}>
      <Heart size={14} aria-hidden />
      {wholeNumber.format(count)}
    </span>
  )
}

export function ListCardGalleryLine({ item, id, title }: LineProps) {
  return (
    <div className={styles.lines}>
      <div className={styles.row}>
        <span className={listMediaCardAuthorClassName('waterfall', styles.grow)}>
          {item.toolName || title || '-'}
        </span>
        <Likes item={item} id={id} />
      </div>
    </div>
  )
}

export function ListCardPostLines({
  item,
  id,
  title,
  isTranscoding,
  showMeta = true,
  ...props
}: LineProps & ListMediaCardProps & { isTranscoding: boolean }) {
  const { ownerActions, onEditItem, onDeleteItem } = props
  const entry = (key: string, label: string, choose?: (id: string) => void) =>
    choose ? [{ key, label, danger: key === 'delete', onSelect: () => choose(id) }] : []
  const entries = [
    ...entry('edit', props.editLabel ?? '编辑', onEditItem),
    ...entry('delete', props.deleteLabel ?? '删除', onDeleteItem),
  ]
  return (
    <div className={styles.lines}>
      <div className={`${styles.row} ${styles.head}`}>
        <h3 className={listMediaCardTitleClassName(styles.title)}>{title || '-'}</h3>
        {ownerActions && !isTranscoding && entries.length > 0 && (
          <DropdownMenu label="更多操作" className={styles.menu} entries={entries}>
            <Ellipsis size={16} aria-hidden />
          </DropdownMenu>
        )}
      </div>
      {showMeta && (
        <div className={styles.row}>
          <CardAuthor post={item} isFixed={props.disableAuthorProfileNavigation} />
          <Likes item={item} id={id} />
        </div>
      )}
    </div>
  )
}
