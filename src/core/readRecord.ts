import { parseCount } from './format/formatCount'
import { isRecord } from './isRecord'
import type { LocaleMap } from './language/pickLocalizedText'

/** Reads a value of the backend; undefined for one that is something else than it should be. */
export type Reader<T> = (value: unknown) => T | undefined

/** 42 reads "42". An object is no text but missing, so that the next best name steps in. */
export function readText(value: unknown): string | undefined {
  if (typeof value === 'string') return value
  return typeof value === 'number' && Number.isFinite(value) ? String(value) : undefined
}

/** An address that is a number leads nowhere. */
export const readAddress = (value: unknown) => (typeof value === 'string' ? value : undefined)

export const trimmedText = (value: unknown) => readText(value)?.trim() ?? ''

const readId = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? value : undefined

/** A text per locale. */
export const readLocaleMap = (value: unknown): LocaleMap | undefined =>
  isRecord(value)
    ? Object.fromEntries(Object.entries(value).map(([code, text]) => [code, readText(text)]))
    : undefined

/** A text that may also come as one per locale. */
export const readLocalized = (value: unknown) => readLocaleMap(value) ?? readText(value)

/** Figures that come as texts would be strung together when they are added up. */
export function readCount(value: unknown): number | undefined {
  if (typeof value === 'number') return Number.isFinite(value) ? value : undefined
  const text = typeof value === 'string' ? value.replace(/,/g, '').trim() : ''
  if (!/^-?[\d.]/.test(text)) return undefined
  return Number.isFinite(Number(text)) ? Number(text) : parseCount(text)
}

/** What can be read of a list: records that are gone leave holes in it. */
export const listReader =
  <T>(read: Reader<T>): Reader<T[]> =>
  (value) =>
    Array.isArray(value) ? value.map(read).filter((entry) => entry !== undefined) : undefined

interface Fields<T> {
  texts?: readonly (keyof T)[]
  addresses?: readonly (keyof T)[]
  counts?: readonly (keyof T)[]
  others?: { [Name in keyof T]?: Reader<T[Name]> }
}

/** Reads the id and the named fields of a record; the rest of it passes as it came, and so does null. */
export function recordReader<T extends object>(fields: Fields<T>): Reader<T> {
  const { texts = [], addresses = [], counts = [], others = {} } = fields
  const each = (names: readonly (keyof T)[], read: Reader<unknown>) =>
    names.map((name) => [name, read] as const)
  const readers = [
    ['id' as keyof T, readId as Reader<unknown>] as const,
    ...each(texts, readText),
    ...each(addresses, readAddress),
    ...each(counts, readCount),
    ...(Object.entries(others) as [keyof T, Reader<unknown>][]),
  ]
  return (value) => {
    if (!isRecord(value)) return undefined
    const record = { ...value } as T
    for (const [name, read] of readers) {
      if (record[name] === undefined || record[name] === null) continue
      const found = read(record[name])
      if (found === undefined) delete record[name]
      else record[name] = found as T[keyof T]
    }
    return record
  }
}
