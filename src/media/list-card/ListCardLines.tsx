import { Heart } from 'lucide-react'
import { lazyExtra } from '#/core/lazyExtra'
import { usePostEngagementStore } from '#/data/engagement/usePostEngagementStore'
import { CardAuthor } from './CardAuthor'
import { listMediaCardAuthorClassName, listMediaCardTitleClassName } from './listCardStyles'
import type { ListMediaCardProps, ListMediaItem } from './ListMediaCard'
import styles from './ListMediaCard.module.css'

// Its menu brings the control kit, which most lists do without.
const OwnerMenu = lazyExtra(() => import('./OwnerMenu'), <span className={styles.menuPlace} />)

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
  const hasMenu = ownerActions && !isTranscoding && Boolean(onEditItem || onDeleteItem)
  return (
    <div className={styles.lines}>
      <div className={styles.row}>
        <h3 className={listMediaCardTitleClassName(styles.title)}>{title || '-'}</h3>
        {hasMenu && (
          <OwnerMenu
            editLabel={props.editLabel}
            deleteLabel={props.deleteLabel}
            onEdit={onEditItem && (() => onEditItem(id))}
            onDelete={onDeleteItem && (() => onDeleteItem(id))}
          />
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
