/** How the backend writes an id; the same one can come in either form. */
export type RecordId = number | string

/** The one way ids become text: "" for anything that is no id. */
export function normalizeIdText(value: unknown): string {
  if (typeof value === 'number') return Number.isFinite(value) && value > 0 ? String(value) : ''
  return typeof value === 'string' ? value.trim() : ''
}

/** Whether what the backend tells can be this id. None says nothing, and 0 is one of its words for none. */
export function canBeId(told: unknown, id: unknown): boolean {
  const text = normalizeIdText(told)
  return !text || text === '0' || text === normalizeIdText(id)
}

/** The id of a record as text. */
export const idOf = (record: { id?: unknown } | null | undefined) => normalizeIdText(record?.id)
