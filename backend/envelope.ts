import type { ContentfulStatusCode } from 'hono/utils/http-status'
import type { Call } from './context'

let requests = 0

const meta = (c: Call, pagination?: { page: number; has_next: boolean; total: number }) => ({
  request_id: `r${++requests}`,
  timestamp: iso(c.var.records.clock.now()),
  ...(pagination && { pagination }),
})

export const iso = (ms: number) => new Date(ms).toISOString()

export const ok = (c: Call, data: unknown = null) => c.json({ success: true, data, meta: meta(c) })

/** The rows that the query's `page` and `size` ask for. */
export function pageOf<Row>(c: Call, rows: Row[]) {
  const page = Math.max(1, Math.trunc(Number(c.req.query('page'))) || 1)
  const size = Math.min(999, Math.max(1, Math.trunc(Number(c.req.query('size'))) || 20))
  const end = page * size
  return {
    rows: rows.slice(end - size, end),
    pagination: { page, has_next: end < rows.length, total: rows.length },
  }
}

/** One page of the rows; only the rows of that page are turned into what the client reads. */
export function list<Row>(c: Call, all: Row[], view: (row: Row) => unknown) {
  const { rows, pagination } = pageOf(c, all)
  return c.json({ success: true, data: rows.map(view), meta: meta(c, pagination) })
}

/**
 * Thrown by a route that will not do what it was asked; the message is what the user reads. The service
 * has codes of its own; one that is given means more than that of HTTP.
 */
export class Refusal extends Error {
  constructor(
    readonly status: ContentfulStatusCode,
    message: string,
    readonly code: number = 1000 + status,
  ) {
    super(message)
  }
}

export const failure = (c: Call, { status, message, code }: Refusal) =>
  c.json(
    { success: false, data: null, error: { code, message, details: [] }, meta: meta(c) },
    status,
  )
