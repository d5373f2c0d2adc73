const BALANCE_KEYS = [
  'availableBalance',
  'currentBalance',
  'balance',
  'creditsBalance',
  'credits',
  'points',
  'amount',
]

/** The coin balance as text, wherever the answer holds it. */
export function pickDisplayCreditsBalance(value: unknown): string | null {
  if (typeof value !== 'object' || value === null) return null
  const record = value as Record<string, unknown>
  for (const key of BALANCE_KEYS) {
    const found = record[key]
    if (typeof found === 'number' && Number.isFinite(found)) return String(found)
    if (typeof found === 'string' && found.trim()) return found.trim()
  }
  return pickDisplayCreditsBalance(record.points) ?? pickDisplayCreditsBalance(record.data)
}
