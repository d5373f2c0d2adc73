interface FormatCountOptions {
  decimals?: number
  useMillionSuffix?: boolean
}

const inThousands = (value: number, decimals: number) => `${(value / 1_000).toFixed(decimals)}k`
const inMillions = (value: number, decimals: number) => `${(value / 1_000_000).toFixed(decimals)}m`

/** A counter as people read it: 1234 is "1.2k". A text has been made readable already. */
export function formatCount(
  value: unknown,
  { decimals = 1, useMillionSuffix = true }: FormatCountOptions = {},
): string {
  if (typeof value === 'string') return value
  const count = Math.max(0, Number(value) || 0)
  if (count < 1_000) return String(count)
  const isLarge = useMillionSuffix && count >= 1_000_000
  return (isLarge ? inMillions : inThousands)(count, decimals).replace(/\.0+(?=.$)/, '')
}

export const formatStat = (value: unknown) => formatCount(value, { decimals: 2 })
export const formatCompactCount = (value: unknown) => formatCount(value, { decimals: 1 })

/** For figures that stand in a column: always two decimals. */
export function formatTopStatNumber(value: number): string {
  if (value >= 1_000_000) return inMillions(value, 2)
  return value >= 1_000 ? inThousands(value, 2) : String(value)
}

/** Figures of the whole platform are written out as long as they stay readable. */
export const formatPlatformMetricValue = (value: number): string =>
  value >= 100_000 ? formatTopStatNumber(value) : value.toLocaleString()

/** What `formatCount` has written, as a number again, as exact as its text. */
export function parseCount(text: string): number {
  const short = text.trim().toLowerCase()
  const unit = short.endsWith('k') ? 1_000 : short.endsWith('m') ? 1_000_000 : 0
  return Math.round(parseFloat(short) * unit) || parseInt(short, 10) || 0
}
