export interface Measured {
  /** The heights hold for this width of the list. */
  width: number
  heights: Map<string, number>
  /** Items that may be seen: their size and that of all before them is known. */
  shown: Set<string>
}

/** On the screen or above it; nothing in a hidden list is. */
export function isReached(box?: Element): boolean {
  const place = box?.getBoundingClientRect()
  return place !== undefined && place.height > 0 && place.top < window.innerHeight
}

/**
 * Reads the boxes of the items drawn so far, of those that are shown only the `resized` ones; gives
 * the same record when nothing has changed.
 */
export function measureWaterfall(
  list: HTMLElement,
  width: number,
  keys: string[],
  known: Measured,
  resized: ReadonlySet<Element>,
): Measured {
  const next: Measured = { width, heights: new Map(), shown: new Set() }
  let changed = width !== known.width
  let sizesKnown = true
  keys.forEach((key, index) => {
    const box = list.children[index]
    const before = known.heights.get(key)
    const wasShown = known.shown.has(key)
    const isOpen = box && (!before || !wasShown || width !== known.width || resized.has(box))
    // A hidden list measures nothing and keeps what it knows.
    const height = (isOpen && Math.ceil(box.getBoundingClientRect().height)) || before
    if (height) next.heights.set(key, height)
    sizesKnown &&= wasShown || (box !== undefined && !box.querySelector('[data-unsized]'))
    if (sizesKnown || wasShown) next.shown.add(key)
    changed ||= height !== before || next.shown.has(key) !== wasShown
  })
  return changed || next.heights.size !== known.heights.size ? next : known
}
