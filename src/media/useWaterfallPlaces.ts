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
import { placeInColumns } from './waterfallColumns'

/** A picture that keeps everybody waiting for longer may move the cards below it. */
const LONGEST_WAIT_MS = 3000

interface Options {
  /** Of the whole list, in px. */
  width: number
  count: number
  gap: number
  estimatedItemHeight: number
}

interface Measured {
  /** The heights hold for this width of the list. */
  width: number
  heights: Map<string, number>
  /** Items that may be seen: their size and that of all before them is known. */
  shown: Set<string>
}

/** The same record when nothing has changed. */
function measure(list: HTMLElement, width: number, keys: string[], known: Measured): Measured {
  const next: Measured = { width, heights: new Map(), shown: new Set() }
  let changed = width !== known.width || keys.length < known.heights.size
  let sizesKnown = true
  keys.forEach((key, index) => {
    const box = list.children[index] as HTMLElement
    const before = known.heights.get(key)
    // A hidden list measures nothing and keeps what it knows.
    const height = Math.ceil(box.getBoundingClientRect().height) || before
    if (height) next.heights.set(key, height)
    const wasShown = known.shown.has(key)
    sizesKnown &&= wasShown || !box.querySelector('[data-unsized]')
    if (sizesKnown || wasShown) next.shown.add(key)
    changed ||= height !== before || next.shown.has(key) !== wasShown
  })
  return changed ? next : known
}

/**
 * Finds each item's place from the heights of `list`'s children, measured after each layout and
 * before it is painted. An item appears once it and all before it have their size, which decides
 * its place: what people have seen never moves.
 */
export function useWaterfallPlaces(
  list: RefObject<HTMLElement | null>,
  keys: string[],
  { width, count, gap, estimatedItemHeight }: Options,
) {
  const [measured, setMeasured] = useState<Measured>({
    width: 0,
    heights: new Map(),
    shown: new Set(),
  })
  const { heights, shown } = measured
  const layout = useMemo(() => {
    const known = keys.map((key) => heights.get(key) ?? estimatedItemHeight)
    return placeInColumns(known, count, gap)
  }, [keys, heights, estimatedItemHeight, count, gap])

  const latest = useRef({ width, keys, measured })
  useLayoutEffect(() => {
    latest.current = { width, keys, measured }
  })
  const measureNow = useCallback(() => {
    if (!list.current) return
    const { width, keys, measured } = latest.current
    const next = measure(list.current, width, keys, measured)
    if (next !== measured) flushSync(() => setMeasured(next))
  }, [list])

  const frame = useRef(0)
  /** Any number of calls within one frame give one measurement. */
  const measureSoon = useCallback(() => {
    cancelAnimationFrame(frame.current)
    frame.current = requestAnimationFrame(measureNow)
  }, [measureNow])
  useEffect(() => () => cancelAnimationFrame(frame.current), [])

  useEffect(() => {
    measureSoon()
    // Told between layout and painting, also of cards that grow and shrink without a word.
    const sizes = new ResizeObserver(measureNow)
    for (const box of list.current!.children) sizes.observe(box)
    // Cards that turn out to have the size they were given.
    const settled = new MutationObserver(measureSoon)
    settled.observe(list.current!, { subtree: true, attributeFilter: ['data-unsized'] })
    return () => {
      sizes.disconnect()
      settled.disconnect()
    }
  }, [list, keys, width, measureNow, measureSoon])

  // Not called off by the next page: somebody who scrolls on and on would see nothing.
  useEffect(() => {
    setTimeout(
      () =>
        setMeasured((now) =>
          keys.every((key) => now.shown.has(key))
            ? now
            : { ...now, shown: new Set([...now.shown, ...keys]) },
        ),
      LONGEST_WAIT_MS,
    )
  }, [keys])

  /** The height that an item keeps while it is not drawn; nothing while it must be measured. */
  const settledHeight = (key: string) =>
    measured.width === width && shown.has(key) ? heights.get(key) : undefined

  return { ...layout, shown, settledHeight, measureSoon }
}
