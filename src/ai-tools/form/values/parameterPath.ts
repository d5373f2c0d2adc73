import { isRecord } from '#/core/isRecord'

export type Parameters = Record<string, unknown>

/** Names that lead out of an object into what all objects share. */
const UNSAFE = ['__proto__', 'constructor', 'prototype']

const segmentsOf = (key: string) => key.split('.').filter(Boolean)

const ownEntry = (record: unknown, name: string) =>
  isRecord(record) && Object.prototype.hasOwnProperty.call(record, name) ? record[name] : undefined

/** "a.b" reads the entry of that very name, else `b` inside `a`. */
export const readParameter = (parameters: unknown, key: string): unknown =>
  ownEntry(parameters, key) ??
  segmentsOf(key).reduce<unknown>((inner, name) => ownEntry(inner, name), parameters)

/** "a.b" sets `b` inside `a`, which becomes an object if it is none. */
export function writeParameter(parameters: Parameters, key: string, value: unknown) {
  const segments = segmentsOf(key)
  const last = segments.pop()
  if (!last || [...segments, last].some((name) => UNSAFE.includes(name))) return
  let inner = parameters
  for (const name of segments) {
    const next = inner[name]
    inner = isRecord(next) ? next : ((inner[name] = {}) as Parameters)
  }
  inner[last] = value
}
