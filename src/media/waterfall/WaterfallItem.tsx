import { memo, type ReactNode } from 'react'
import { FixedShape } from '#/media/picture/useMediaAspectPadding'
import { columnBox } from './waterfallColumns'
import styles from './AdaptiveWebWaterfallN.module.css'

export interface WaterfallCard<T> {
  item: T
  /** For cards whose height has settled: the columns are balanced again. Never another function. */
  onItemReady: () => void
  columnIndex: number
  /** Within the column. */
  itemIndex: number
}

interface Props<T> extends WaterfallCard<T> {
  draw: (card: WaterfallCard<T>) => ReactNode
  className: string
  /** In px from the top of the list. */
  top: number
  columns: number
  gap: number
  shown: boolean
  /** From the screen: it is left out, and the list keeps its place. */
  isFar: boolean
  /** Keeps the item's place while those in view are drawn first. */
  emptyHeight?: number
}

function Item<T>({ draw, className, top, columns, gap, shown, ...props }: Props<T>) {
  const { isFar, emptyHeight, ...card } = props
  const state = `${shown ? '' : styles.waiting} ${isFar ? styles.far : ''}`
  return (
    <div
      className={`${styles.item} ${state} ${className}`}
      style={{
        top,
        height: emptyHeight,
        ...columnBox(card.columnIndex, columns, gap),
      }}
    >
      {!emptyHeight && <FixedShape value={shown}>{draw(card)}</FixedShape>}
    </div>
  )
}

/** One place of a waterfall; drawn anew only when something about it has changed. */
export const WaterfallItem = memo(Item) as typeof Item
