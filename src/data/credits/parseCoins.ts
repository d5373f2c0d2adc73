/** A figure of coins, which the backend may write as "2,000"; NaN for anything that is none. */
export function parseCoins(value: unknown): number {
  return typeof value === 'string'
    ? Number(value.replace(/,/g, ''))
    : typeof value === 'number'
      ? value
      : NaN
}
