/*
 * Shows a row of styles with a button below it that leads to more. It keeps no state: the selected
 * id comes in through the props, and each click goes out through a callback. While loading, a
 * spinner stands in for the row alone, so the button for more can still be used.
 */
import { ChevronDown } from 'lucide-react'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import HorizontalScrollRow from '#/ui/lists/HorizontalScrollRow'
import { KvSpin } from '#/ui/states/KvSpin'
import type { OneStopStyleItem } from './styleItem'
import styles from './OneStopStyleStrip.module.css'

interface Props {
  title: string
  expandMoreLabel: string
  items: OneStopStyleItem[]
  /**
   * May name a style that is not in `items`, such as one picked in the dialog; then no card is
   * pressed.
   */
  selectedId?: string
  onSelect: (id: string) => void
  onExpandMore: () => void
  /**
   * Has to be set by the caller: without it, empty `items` give an empty row and no spinner.
   */
  loading?: boolean
}

/** The styles that are recommended, with the way to all others. */
export function OneStopStyleStrip({
  title,
  expandMoreLabel,
  items,
  selectedId,
  onSelect,
  onExpandMore,
  loading = false,
}: Props) {
  return (
    <section aria-label={title} className={styles.strip}>
      <h2 className={styles.title}>{title}</h2>
      {loading ? (
        <div className={styles.loading}>
          <KvSpin size={24} />
        </div>
      ) : (
        <HorizontalScrollRow>
          {items.map(({ id, name, previewSrc }) => (
            <button
              key={id}
              type="button"
              className={styles.card}
              aria-pressed={id === selectedId}
              onClick={() => onSelect(id)}
            >
              <LazyMedia src={previewSrc} className={styles.cover} loadingHeight={0} />
              <span className={styles.shade} />
              <span className={styles.name}>{name}</span>
            </button>
          ))}
        </HorizontalScrollRow>
      )}
      <button type="button" className={styles.more} onClick={onExpandMore}>
        {expandMoreLabel}
        <ChevronDown size={14} aria-hidden />
      </button>
    </section>
  )
}
