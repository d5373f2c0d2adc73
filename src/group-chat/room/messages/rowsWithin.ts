/** The rows within a stretch of a list, given in pixels from its end: one at least, if there is any. */
export function rowsWithin<Row>(
  rows: readonly Row[],
  heightOf: (row: Row) => number,
  { low, high }: { low: number; high: number },
) {
  const heightAt = (place: number) => heightOf(rows[place]!)
  let end = rows.length
  let below = 0
  while (end > 1 && below + heightAt(end - 1) <= low) below += heightAt(--end)
  let start = end
  for (let reached = below; start > 0 && reached < high;) reached += heightAt(--start)
  return { start, end }
}
