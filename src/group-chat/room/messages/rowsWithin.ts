/** A stretch of a list, in pixels from its end. */
export interface Span {
  low: number
  high: number
}

/** The rows within the stretch, and the room that those above and below them take. */
export function rowsWithin<Row>(
  rows: readonly Row[],
  heightOf: (row: Row) => number,
  { low, high }: Span,
) {
  const heightAt = (place: number) => heightOf(rows[place]!)
  let end = rows.length
  let below = 0
  while (end > 0 && below + heightAt(end - 1) <= low) below += heightAt(--end)
  let start = end
  for (let reached = below; start > 0 && reached < high;) reached += heightAt(--start)
  let above = 0
  for (let place = 0; place < start; place++) above += heightAt(place)
  return { start, end, above, below }
}
