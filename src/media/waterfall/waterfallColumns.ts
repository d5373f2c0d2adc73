const isPositive = (value: number | undefined): value is number =>
  value !== undefined && Number.isFinite(value) && value > 0

/** Distinct keys for items whose ids may repeat: 7, 8, 7 gives "7", "8", "7__dup_1". */
export function waterfallKeys(items: { id?: unknown }[]): string[] {
  const seen = new Map<string, number>()
  return items.map(({ id }) => {
    const key = String(id)
    const earlier = seen.get(key) ?? 0
    seen.set(key, earlier + 1)
    return earlier ? `${key}__dup_${earlier}` : key
  })
}

interface ColumnRules {
  /** Fixes the number of columns. */
  column?: number
  minWidth: number
  gap: number
  minColumn: number
}

export function waterfallColumnCount(
  width: number,
  { column, minWidth, gap, minColumn }: ColumnRules,
): number {
  if (isPositive(column)) return Math.max(1, Math.floor(column))
  const fewest = Math.max(1, minColumn)
  if (!isPositive(width) || !isPositive(minWidth) || !(gap >= 0 && gap < Infinity)) return fewest
  return Math.max(fewest, Math.floor((width + gap) / (minWidth + gap)))
}

interface WaterfallPlace {
  column: number
  /** Within the column. */
  index: number
  /** In px from the top of the list. */
  top: number
}

/** Puts each item into the column that is shortest so far. */
export function placeInColumns(heights: number[], count: number, gap: number) {
  const columns = Array.from({ length: count }, () => ({ bottom: 0, length: 0 }))
  const places = heights.map((height): WaterfallPlace => {
    const shortest = columns.reduce((best, next) => (next.bottom < best.bottom ? next : best))
    const { bottom: top, length: index } = shortest
    shortest.bottom += height + gap
    shortest.length++
    return { column: columns.indexOf(shortest), index, top }
  })
  return { places, height: Math.max(0, ...columns.map(({ bottom }) => bottom - gap)) }
}

/** Where a column lies across the list, for a style. */
export function columnBox(column: number, columns: number, gap: number) {
  const step = `(100% + ${gap}px) / ${columns}`
  return { left: `calc(${step} * ${column})`, width: `calc(${step} - ${gap}px)` }
}
