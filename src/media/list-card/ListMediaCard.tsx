import { memo, useRef, type KeyboardEvent } from 'react'
import type { CommunityPost } from '#/data/posts/postTypes'
import { ListCardGalleryLine, ListCardPostLines } from './ListCardLines'
import { ListCardMedia } from './ListCardMedia'
import { listMediaCardShellClassName } from './listCardStyles'
import styles from './ListMediaCard.module.css'

/** A post, or a gallery item in post form: its id is then its engagement key. */
export interface ListMediaItem extends CommunityPost {
  kind?: string
}

export interface ListMediaCardProps {
  item: ListMediaItem
  /** Asks the grid to measure again; see `AdaptiveWebWaterfallN`. */
  onItemReady: () => void
  noCoverLabel?: string
  videoLabel?: string
  imageLabel?: string
  /** Under the placeholder of a video that is still being processed. */
  transcodingReviewingLabel?: string
  showMeta?: boolean
  /** Gets the item too: a function that looked for it would change with every page of the list. */
  onOpenItem?: (id: string, item: ListMediaItem) => void
  /** The caller decides whose items may be edited and deleted. */
  ownerActions?: boolean
  onEditItem?: (id: string) => void
  onDeleteItem?: (id: string) => void
  disableAuthorProfileNavigation?: boolean
  editLabel?: string
  deleteLabel?: string
}

/** The card of personal grids and recommendations. Give it stable handlers: it is drawn anew only for new ones. */
export const ListMediaCard = memo(function ListMediaCard(props: ListMediaCardProps) {
  const { item, onOpenItem } = props
  const id = String(item.id ?? '')
  const isTranscoding = item.status === 'transcoding'
  const title = (item.title || item.caption || item.content || '').trim()
  const card = useRef<HTMLElement>(null)

  const opens = onOpenItem && !isTranscoding
  const open = () => onOpenItem?.(id, item)
  const openByKey = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' && event.key !== ' ') return
    event.preventDefault()
    open()
  }

  return (
    <article
      ref={card}
      className={listMediaCardShellClassName(styles.card, isTranscoding && styles.inert)}
      aria-busy={isTranscoding || undefined}
    >
      <div
        className={styles.media}
        {...(opens && {
          role: 'button',
          tabIndex: 0,
          'aria-label': '查看预览',
          onClick: open,
          onKeyDown: openByKey,
        })}
      >
        <ListCardMedia {...props} card={card} id={id} title={title} isTranscoding={isTranscoding} />
      </div>
      {item.kind === 'gallery' ? (
        <ListCardGalleryLine item={item} id={id} title={title} />
      ) : (
        <ListCardPostLines {...props} id={id} title={title} isTranscoding={isTranscoding} />
      )}
    </article>
  )
})
