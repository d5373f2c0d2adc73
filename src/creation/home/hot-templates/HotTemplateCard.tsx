/*
 * Draws one tool as a button with cover and title, and hands the whole item back on a click. It
 * keeps no state of its own: its row decides when the picture may load.
 */
import { LazyMedia } from '#/media/lazy/LazyMedia'
import type { HotTemplateItem } from '../hotTemplates'
import styles from './HotTemplateCard.module.css'

interface Props {
  item: HotTemplateItem
  /** Gives the card its width. */
  className?: string
  /**
   * While false the cover gets no src, so the card stands there with its title alone.
   */
  hasPicture: boolean
  isScrolling?: boolean
  onItemClick: (item: HotTemplateItem) => void
}

/** An AI tool: its picture with its name. */
export function HotTemplateCard({
  item,
  className = '',
  hasPicture,
  isScrolling,
  onItemClick,
}: Props) {
  return (
    <button
      type="button"
      className={`${styles.card} ${className}`}
      onClick={() => onItemClick(item)}
    >
      <LazyMedia
        src={hasPicture ? item.cover : undefined}
        className={styles.cover}
        loadingHeight={0}
        maxImageRetries={1}
        isScrolling={isScrolling}
      />
      <span className={styles.shade} />
      <span className={styles.title}>{item.title}</span>
    </button>
  )
}
