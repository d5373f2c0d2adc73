import type { Call } from './context'
import { Refusal } from './envelope'
import type { User } from './records'

export function signedIn(c: Call): User {
  if (!c.var.me) throw new Refusal(401, 'Please sign in to continue')
  return c.var.me
}

/** Anything else than a plain record counts as an empty one. */
export const recordOf = (value: unknown) =>
  (value && typeof value === 'object' && !Array.isArray(value) ? value : {}) as Record<
    string,
    unknown
  >

export const bodyOf = async (c: Call) => recordOf(await c.req.json().catch(() => null))

/** Ids may come as numbers; everything else that is no text counts as empty. */
export const textOf = (value: unknown) =>
  typeof value === 'string' ? value : typeof value === 'number' ? String(value) : ''

export function requiredText(value: unknown, missing: string, longest = 500) {
  const text = textOf(value).trim()
  if (!text) throw new Refusal(400, missing)
  if (text.length > longest) throw new Refusal(400, `Please use at most ${longest} characters`)
  return text
}

/** The record under this id, or the refusal that says what is not there. */
export function found<Row>(row: Row | undefined | null, what: string): Row {
  if (!row) throw new Refusal(404, `${what} not found`)
  return row
}
