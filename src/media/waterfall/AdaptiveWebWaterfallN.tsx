import {
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  type CSSProperties,
  type ReactNode,
} from 'react'
import { AwaitedCard } from './AwaitedCard'
import { useDrawnGradually } from './useDrawnGradually'
import { useNearStretch } from './useNearStretch'
import { useSeenCardsKept } from './useSeenCardsKept'
import { useWaterfallPlaces } from './useWaterfallPlaces'
import { columnBox, waterfallColumnCount, waterfallKeys } from './waterfallColumns'
import { WaterfallItem, type WaterfallCard } from './WaterfallItem'
import styles from './AdaptiveWebWaterfallN.module.css'

interface Props<T> {
  items: T[]
  renderItem?: (card: WaterfallCard<T>) => ReactNode
  /** Used when there is no `renderItem`. */
  children?: (card: WaterfallCard<T>) => ReactNode
  column?: number
  minWidth?: number
  gap?: number
  minColumn?: number
  /** For items that have not been measured yet. */
  estimatedItemHeight?: number
  /** Tells the list from others on the page that draw the same items another way. */
  name?: string
  className?: string
  itemClassName?: string
  style?: CSSProperties
}

/** Cards of different heights in balanced columns of equal width. */
export function AdaptiveWebWaterfallN<T extends { id?: unknown }>({
  items,
  renderItem,
  children,
  column,
  minWidth = 230,
  gap = 16,
  minColumn = 2,
  estimatedItemHeight = 200,
  name = '',
  className,
  itemClassName = '',
  style,
}: Props<T>) {
  const draw = renderItem ?? children
  if (!draw) {
    throw new Error('AdaptiveWebWaterfallN requires renderItem or children render function.')
  }

  const { isDrawn, reach } = useDrawnGradually(items.length, () => waterfall.inView())
  const list = useRef<HTMLDivElement>(null)
  const [width, setWidth] = useState(0)
  const count = waterfallColumnCount(width, { column, minWidth, gap, minColumn })
  const keys = useMemo(() => waterfallKeys(items), [items])
  const waterfall = useWaterfallPlaces(list, keys, {
    name,
    reach,
    width,
    count,
    gap,
    estimatedItemHeight,
  })
  const { places, known, height, shown, isMeasured, settledHeight, measureSoon } = waterfall
  const keepSeenCards = useSeenCardsKept(list, { keys, places, isMeasured })

  // The first time before anything is painted: nobody sees a phone's columns on a desktop.
  useLayoutEffect(() => {
    let now = 0
    const readWidth = () => {
      const next = list.current!.getBoundingClientRect().width
      // A hidden list keeps its columns.
      if (next <= 0 || Math.abs(next - now) < 1) return
      if (now) keepSeenCards()
      now = next
      setWidth(next)
    }
    readWidth()
    const observer = new ResizeObserver(readWidth)
    observer.observe(list.current!)
    return () => observer.disconnect()
  }, [keepSeenCards])

  const near = useNearStretch(list)
  const firstWaiting = keys.findIndex((key) => !shown.has(key))
  return (
    <div className={className} style={style}>
      {/* One list, so that a card that changes its column keeps its state and its media. */}
      <div className={styles.list} style={{ height }}>
        <div ref={list}>
          {items.slice(0, reach).map((item, index) => {
            const place = places[index]!
            const key = keys[index]!
            const height = settledHeight(key)
            // One whose size is not known yet has to be measured, wherever it is.
            const isFar =
              height !== undefined && (place.top > near.to || place.top + height < near.from)
            return (
              <WaterfallItem
                key={key}
                draw={draw}
                className={itemClassName}
                columns={count}
                gap={gap}
                shown={shown.has(key)}
                isFar={isFar}
                emptyHeight={isDrawn(index) ? undefined : known[index]}
                item={item}
                onItemReady={measureSoon}
                columnIndex={place.column}
                itemIndex={place.index}
                top={place.top}
              />
            )
          })}
        </div>
        {firstWaiting >= 0 && (
          <AwaitedCard
            key={`${keys[firstWaiting]} is awaited`}
            // In the middle while there is nothing else.
            place={{
              top: places[firstWaiting]!.top,
              ...(firstWaiting > 0 && columnBox(places[firstWaiting]!.column, count, gap)),
            }}
          />
        )}
      </div>
    </div>
  )
}
