/** How the backend writes an id; the same one can come in either form. */
export type RecordId = number | string

/** The one way ids become text: "" for anything that is no id. */
export function normalizeIdText(value: unknown): string {
  if (typeof value === 'number') return Number.isFinite(value) && value > 0 ? String(value) : ''
  return typeof value === 'string' ? value.trim() : ''
}

/** The id of a record as text. */
export const idOf = (record: { id?: unknown } | null | undefined) => normalizeIdText(record?.id)
