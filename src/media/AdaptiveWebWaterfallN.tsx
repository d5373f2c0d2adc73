import {
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  type CSSProperties,
  type ReactNode,
} from 'react'
import { useDrawnGradually } from './useDrawnGradually'
import { useWaterfallPlaces } from './useWaterfallPlaces'
import { waterfallColumnCount, waterfallKeys } from './waterfallColumns'
import styles from './AdaptiveWebWaterfallN.module.css'

interface Place<T> {
  item: T
  /** For cards whose height has settled: the columns are balanced again. Never another function. */
  onItemReady: () => void
  columnIndex: number
  /** Within the column. */
  itemIndex: number
}

interface Props<T> {
  items: T[]
  renderItem?: (place: Place<T>) => ReactNode
  /** Used when there is no `renderItem`. */
  children?: (place: Place<T>) => ReactNode
  column?: number
  minWidth?: number
  gap?: number
  minColumn?: number
  /** For items that have not been measured yet. */
  estimatedItemHeight?: number
  className?: string
  itemClassName?: string
  style?: CSSProperties
}

/** Cards of different heights in balanced columns of equal width. */
export function AdaptiveWebWaterfallN<T extends { id?: unknown }>({
  items: wanted,
  renderItem,
  children,
  column,
  minWidth = 230,
  gap = 16,
  minColumn = 2,
  estimatedItemHeight = 200,
  className,
  itemClassName = '',
  style,
}: Props<T>) {
  const draw = renderItem ?? children
  if (!draw) {
    throw new Error('AdaptiveWebWaterfallN requires renderItem or children render function.')
  }

  const items = useDrawnGradually(wanted)
  const list = useRef<HTMLDivElement>(null)
  const [width, setWidth] = useState(0)
  const count = waterfallColumnCount(width, { column, minWidth, gap, minColumn })
  const keys = useMemo(() => waterfallKeys(items), [items])
  const { places, height, shown, settledHeight, measureSoon } = useWaterfallPlaces(list, keys, {
    width,
    count,
    gap,
    estimatedItemHeight,
  })

  // The first time before anything is painted: nobody sees a phone's columns on a desktop.
  useLayoutEffect(() => {
    const readWidth = () => {
      const next = list.current!.getBoundingClientRect().width
      // A hidden list keeps its columns.
      setWidth((now) => (next <= 0 || Math.abs(next - now) < 1 ? now : next))
    }
    readWidth()
    const observer = new ResizeObserver(readWidth)
    observer.observe(list.current!)
    return () => observer.disconnect()
  }, [])

  // Items stay one list, so that a card that changes its column keeps its state and its media.
  const columnStep = `(100% + ${gap}px) / ${count}`
  return (
    <div className={className} style={style}>
      <div ref={list} className={styles.list} style={{ height }}>
        {items.map((item, index) => {
          const { column: columnIndex, index: itemIndex, top } = places[index]!
          const key = keys[index]!
          const settled = settledHeight(key)
          return (
            <div
              key={key}
              className={`${styles.item} ${shown.has(key) ? '' : styles.waiting} ${itemClassName}`}
              style={{
                top,
                left: `calc(${columnStep} * ${columnIndex})`,
                width: `calc(${columnStep} - ${gap}px)`,
                // The browser leaves out what is far from the screen: a long list scrolls like a short one.
                ...(settled && {
                  contentVisibility: 'auto',
                  containIntrinsicSize: `1px ${settled}px`,
                }),
              }}
            >
              {draw({ item, onItemReady: measureSoon, columnIndex, itemIndex })}
            </div>
          )
        })}
      </div>
    </div>
  )
}
