/** A group's keys in order; 0 marks an entry, an object a group. */
interface CatalogKeys {
  [key: string]: 0 | CatalogKeys
}
/** The entries of one language in the order of the keys; 0 where it has none. */
type CatalogValues = unknown[]

const isGroup = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

function addKeys(keys: CatalogKeys, group: Record<string, unknown>) {
  for (const [key, value] of Object.entries(group)) {
    if (!isGroup(value)) keys[key] = 0
    else addKeys((keys[key] ||= {}) as CatalogKeys, value)
  }
}

function collect(
  keys: CatalogKeys,
  group: Record<string, unknown> | undefined,
  out: CatalogValues,
) {
  for (const [key, inner] of Object.entries(keys)) {
    const value = group?.[key]
    if (inner === 0) out.push(value ?? 0)
    else collect(inner, isGroup(value) ? value : undefined, out)
  }
}

export function packCatalogs(catalogs: Record<string, unknown>) {
  const keys: CatalogKeys = {}
  for (const catalog of Object.values(catalogs)) addKeys(keys, catalog as Record<string, unknown>)
  const values: Record<string, CatalogValues> = {}
  for (const [code, catalog] of Object.entries(catalogs)) {
    collect(keys, catalog as Record<string, unknown>, (values[code] = []))
  }
  return { keys, values }
}
