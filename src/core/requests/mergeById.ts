import { normalizeIdText } from '#/core/normalizeIdText'

const ownId = (item: unknown) => (item as { id?: unknown } | null)?.id

/** Adds the items that the list lacks; the very same list when there are none. */
export function mergeById<T>(list: T[], more: T[], idOf: (item: T) => unknown = ownId): T[] {
  const known = new Set(list.map((item) => normalizeIdText(idOf(item))))
  const added = more.filter((item) => {
    const id = normalizeIdText(idOf(item))
    return !known.has(id) && known.add(id)
  })
  return added.length ? [...list, ...added] : list
}

/** Adds the items in the same way, but each one that the list has already is replaced in its place. */
export function replaceById<T>(list: T[], more: T[], idOf: (item: T) => unknown = ownId): T[] {
  // A map keeps the place of the first and the value of the last.
  return [
    ...new Map([...list, ...more].map((item) => [normalizeIdText(idOf(item)), item])).values(),
  ]
}

/** The list after its first page was read anew; null where that has no item of it any more. */
export function withFirstPage<T>(list: T[], page: T[], idOf: (item: T) => unknown = ownId) {
  const ids = list.map((item) => normalizeIdText(idOf(item)))
  const places = page.map((item) => ids.indexOf(normalizeIdText(idOf(item))))
  const last = places.filter((place) => place >= 0).pop()
  return last === undefined ? null : mergeById(page, list.slice(last + 1), idOf)
}
