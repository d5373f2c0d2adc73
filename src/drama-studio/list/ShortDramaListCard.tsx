import { Ellipsis, Film } from 'lucide-react'
import { memo } from 'react'
import { useTexts } from '#/core/language/texts'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import { listMediaCardShellClassName } from '#/media/list-card/listCardStyles'
import { DropdownMenu } from '#/ui/layers/DropdownMenu'
import type { ShortDramaListItem } from './shortDramaListItem'
import styles from './ShortDramaListCard.module.css'

interface Props {
  item: ShortDramaListItem
  onOpen: (item: ShortDramaListItem) => void
  onDelete: (item: ShortDramaListItem) => void
}

/** A drama or a draft. */
export const ShortDramaListCard = memo(function ShortDramaListCard({
  item,
  onOpen,
  onDelete,
}: Props) {
  const t = useTexts('creation.aiShortDrama')
  const title = item.title || t('listUntitled')
  return (
    <article className={listMediaCardShellClassName(styles.card)} aria-label={title}>
      <button
        type="button"
        className={styles.media}
        aria-label={title}
        onClick={() => onOpen(item)}
      >
        {item.cover ? (
          <LazyMedia
            src={item.cover}
            mediaType="image"
            className={styles.cover}
            loadingHeight={0}
          />
        ) : (
          <span className={styles.noCover}>
            <Film size={32} strokeWidth={1.5} aria-hidden />
          </span>
        )}
      </button>
      {item.type === 'draft' && <span className={styles.draft}>{t('listDraftBadge')}</span>}
      <div className={styles.menu}>
        <DropdownMenu
          label="more"
          className={styles.more}
          entries={[
            {
              key: 'delete',
              label: t('listMenuDelete'),
              danger: true,
              onSelect: () => onDelete(item),
            },
          ]}
        >
          <Ellipsis size={16} aria-hidden />
        </DropdownMenu>
      </div>
      <h2 className={styles.title}>{title}</h2>
      <p className={styles.date}>{item.date}</p>
    </article>
  )
})
