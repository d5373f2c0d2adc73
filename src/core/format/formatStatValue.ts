/** A counter as it is shown: "0" for anything that is no figure. */
export function formatStatValue(value: unknown): string {
  if (typeof value === 'number' && Number.isFinite(value)) return String(value)
  return (typeof value === 'string' && value.trim()) || '0'
}
