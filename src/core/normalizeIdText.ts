/** The one way ids become text: "" for anything that is no id. */
export function normalizeIdText(value: unknown): string {
  if (typeof value === 'number') return Number.isFinite(value) && value > 0 ? String(value) : ''
  return typeof value === 'string' ? value.trim() : ''
}
