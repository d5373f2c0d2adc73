import { safeLocal } from '#/core/safeStorage'
import {
  readStoredUtm,
  SOURCE_NAMES,
  UTM_STORAGE_KEY,
  type AttributionValues,
  type UtmAttribution,
} from './utmAttribution'

/** Overlays what is remembered with the values that say something. */
export function persistStoredUtm(values: AttributionValues): UtmAttribution {
  const record = readStoredUtm()
  const given = SOURCE_NAMES.filter((name) => values[name]?.trim())
  if (!given.length) return record
  for (const name of given) record[name] = values[name]!.trim()
  record.updatedAt = new Date().toISOString()
  safeLocal.setJson(UTM_STORAGE_KEY, record)
  return record
}
