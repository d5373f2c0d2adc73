import { isRecord } from '#/core/isRecord'
import { trimmedText } from '#/core/readRecord'

/** One movement of coins, as the history shows it. */
export interface CreditsTransaction {
  id: string
  description: string
  /** When it happened, as the backend writes it. */
  time: string
  amount: number | null
  balanceAfter: number | null
  type: unknown
  /** The creation that it paid for. */
  reference: string
}

const TIME_KEYS = ['timestamp', 'Timestamp', 'created_at', 'createdAt']
const LOOKS_LIKE_TIME = /timestamp|createdat|created_at|occurredat|time$/i

const filledText = (value: unknown) => (typeof value === 'string' ? value.trim() : '')
const finite = (value: unknown) =>
  typeof value === 'number' && Number.isFinite(value) ? value : null

function timeOf(row: Record<string, unknown>) {
  const known = TIME_KEYS.map((key) => filledText(row[key])).find(Boolean)
  if (known) return known
  const other = Object.entries(row).find(([key, value]) => {
    return LOOKS_LIKE_TIME.test(key) && filledText(value)
  })
  return filledText(other?.[1])
}

/** Reads a page of the history; `before` is the number of rows on the pages before it. */
export function readTransactions(data: unknown, before = 0): CreditsTransaction[] {
  const rows = [data, isRecord(data) ? data.data : null].find(Array.isArray) ?? []
  return rows.map((given: unknown, place) => {
    const row = isRecord(given) ? given : {}
    const time = timeOf(row)
    return {
      // Counted through all pages: rows without an id of their own must not pass for one another.
      id: trimmedText(row.id) || `${time || 'row'}-${before + place}`,
      description: trimmedText(row.description),
      time,
      amount: finite(row.amount),
      balanceAfter: finite(row.balanceAfter),
      type: row.type,
      reference: trimmedText(row.referenceID),
    }
  })
}
