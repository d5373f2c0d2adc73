import {
  useCallback,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  type RefObject,
} from 'react'
import { flushSync } from 'react-dom'
import { isReached, measureWaterfall, type Measured } from './measureWaterfall'
import { createShortMemory } from '#/media/picture/shortMemory'
import { placeInColumns } from './waterfallColumns'

/** Who looks at an empty place for one to two times as long gets the card as it is by then. */
const PATIENCE_MS = 800

/** Heights by width and item: a list that people come back to has its full length at once. */
const lastHeights = createShortMemory()

interface Options {
  name: string
  /** How many of the items stand in the list already. */
  reach: number
  /** Of the whole list, in px. */
  width: number
  count: number
  gap: number
  estimatedItemHeight: number
}

/**
 * Finds each item's place from the heights of `list`'s children, measured after each layout and
 * before it is painted. An item appears once it and all before it have their size, which decides
 * its place: what people have seen never moves.
 */
export function useWaterfallPlaces(
  list: RefObject<HTMLElement | null>,
  keys: string[],
  { name, reach, width, count, gap, estimatedItemHeight }: Options,
) {
  const [measured, setMeasured] = useState<Measured>({
    width: 0,
    heights: new Map(),
    shown: new Set(),
  })
  const { heights, shown } = measured
  // The same post has other heights on other pages.
  const [page] = useState(() => `${globalThis.location?.pathname} ${name}`)
  const layout = useMemo(() => {
    const known = keys.map((key) => heights.get(key) ?? lastHeights.get(`${page} ${width} ${key}`))
    const assumed = known.map((height) => height ?? estimatedItemHeight)
    return { known, ...placeInColumns(assumed, count, gap) }
  }, [keys, heights, page, width, estimatedItemHeight, count, gap])

  const latest = useRef({ width, keys, measured })
  useLayoutEffect(() => {
    latest.current = { width, keys, measured }
  })
  useEffect(
    () => () => {
      const { width, measured } = latest.current
      measured.heights.forEach((height, key) => lastHeights.set(`${page} ${width} ${key}`, height))
    },
    [page],
  )
  const measureNow = useCallback(
    (resized: ReadonlySet<Element>) => {
      if (!list.current) return
      const { width, keys, measured } = latest.current
      const next = measureWaterfall(list.current, width, keys, measured, resized)
      if (next !== measured) flushSync(() => setMeasured(next))
    },
    [list],
  )

  const frame = useRef(0)
  /** Any number of calls within one frame give one measurement. */
  const measureSoon = useCallback(() => {
    cancelAnimationFrame(frame.current)
    frame.current = requestAnimationFrame(() => measureNow(new Set()))
  }, [measureNow])
  useEffect(() => () => cancelAnimationFrame(frame.current), [])

  const observer = useRef<ResizeObserver>(null)
  const observed = useRef(new WeakSet<Element>())
  useEffect(() => {
    // Told between layout and painting, also of cards that grow and shrink without a word.
    const sizes = (observer.current = new ResizeObserver((entries) =>
      measureNow(new Set(entries.map(({ target }) => target))),
    ))
    observed.current = new WeakSet()
    // Cards that turn out to have the size they were given.
    const settled = new MutationObserver(measureSoon)
    settled.observe(list.current!, { subtree: true, attributeFilter: ['data-unsized'] })
    return () => {
      sizes.disconnect()
      settled.disconnect()
    }
  }, [list, measureNow, measureSoon])
  useEffect(() => {
    measureSoon()
    for (const box of list.current!.children) {
      // Observed a second time, a box would be reported as resized.
      if (observed.current.has(box)) continue
      observed.current.add(box)
      observer.current!.observe(box)
    }
  }, [list, keys, reach, width, measureSoon])

  // Only for places on the screen: pictures far from it have not even begun to load.
  useEffect(() => {
    let awaited = new Set<string>()
    const timer = setInterval(() => {
      const { keys, measured } = latest.current
      const seen = keys.filter(
        (key, index) => !measured.shown.has(key) && isReached(list.current!.children[index]),
      )
      const overdue = seen.filter((key) => awaited.has(key)).pop()
      awaited = new Set(seen)
      if (overdue === undefined) return
      // With all before it, whose size would move it later.
      const due = keys.slice(0, keys.indexOf(overdue) + 1)
      setMeasured((now) => ({ ...now, shown: new Set([...now.shown, ...due]) }))
    }, PATIENCE_MS)
    return () => clearInterval(timer)
  }, [list])

  /** The items on the screen whose place is certain, since all up to them have had a size before. */
  const inView = () => {
    const { known, places } = layout
    const from = list.current!.getBoundingClientRect().top
    const end = known.indexOf(undefined)
    return places.slice(0, end < 0 ? undefined : end).flatMap(({ top }, index) => {
      const isSeen = from + top < window.innerHeight && from + top + known[index]! > 0
      return isSeen ? [index] : []
    })
  }

  const isMeasured = measured.width === width
  /** The height of an item that need not be measured. */
  const settledHeight = (key: string) =>
    isMeasured && shown.has(key) ? heights.get(key) : undefined

  return { ...layout, shown, isMeasured, settledHeight, inView, measureSoon }
}
