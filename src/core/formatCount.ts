interface Options {
  decimals?: number
  /** False where even a million is counted in thousands. */
  useMillionSuffix?: boolean
}

const shorten = (count: number, unit: number, suffix: string, decimals: number) =>
  Number((count / unit).toFixed(decimals)) + suffix

/** A count as people read it: "999", "1.5k", "2m". What the server has already written stays. */
export function formatCount(
  value: number | string | null | undefined,
  { decimals = 1, useMillionSuffix = true }: Options = {},
): string {
  if (typeof value === 'string') return value
  const count = Math.max(0, Math.trunc(Number(value) || 0))
  if (useMillionSuffix && count >= 1_000_000) return shorten(count, 1_000_000, 'm', decimals)
  return count >= 1000 ? shorten(count, 1000, 'k', decimals) : String(count)
}

/** Reads back what `formatCount` writes, as near as the text tells. */
export function parseCount(text: string): number {
  const count = parseFloat(text) || 0
  const unit = { k: 1000, m: 1_000_000 }[text.trim().slice(-1).toLowerCase()]
  return unit ? Math.round(count * unit) : Math.trunc(count)
}
