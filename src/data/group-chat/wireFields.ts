import { normalizeIdText } from '#/core/normalizeIdText'
import { trimmedText } from '#/core/readRecord'

/** A record as it came; anything else counts as an empty one. */
export type Wire = Record<string, unknown>

export const wireOf = (value: unknown): Wire =>
  typeof value === 'object' && value !== null ? (value as Wire) : {}

/** The value of the first of these keys that has one: the backend writes some names in several ways. */
export const first = (record: Wire, ...keys: string[]): unknown => {
  for (const key of keys) {
    const value = record[key]
    if (value !== undefined && value !== null) return value
  }
  return undefined
}

export const textOf = (value: unknown) => trimmedText(value) || undefined

export const idTextOf = (value: unknown) => normalizeIdText(value) || undefined

export const countOf = (value: unknown) => {
  const count = Number(value)
  return Number.isFinite(count) && count > 0 ? Math.trunc(count) : 0
}

export const flagOf = (value: unknown): boolean | undefined => {
  if (value === true || value === 'true' || value === 1 || value === '1') return true
  if (value === false || value === 'false' || value === 0 || value === '0') return false
  return undefined
}

/** The value, when it is one of these. */
export const oneOf = <Known extends string>(value: unknown, ...known: Known[]) =>
  known.find((word) => word === value)

export const lower = (value: unknown) => (typeof value === 'string' ? value.toLowerCase() : '')
