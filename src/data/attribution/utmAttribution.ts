import { isRecord } from '#/core/isRecord'
import { safeLocal } from '#/core/safeStorage'

export interface UtmValues {
  utm_source?: string
  utm_medium?: string
  utm_campaign?: string
}

export interface AttributionValues extends UtmValues {
  channel_code?: string
}

/** Where a visitor came from, as remembered on this device. */
export interface UtmAttribution extends AttributionValues {
  updatedAt?: string
}

export const UTM_NAMES = ['utm_source', 'utm_medium', 'utm_campaign'] as const

const STORAGE_KEY = 'mivoai_utm_attribution'
const SOURCES = [...UTM_NAMES, 'channel_code'] as const

export function readUtmFromLocationSearch(search = window.location.search): AttributionValues {
  const query = new URLSearchParams(search)
  const values: AttributionValues = {}
  for (const name of UTM_NAMES) {
    const value = query.get(name)?.trim()
    if (value) values[name] = value
  }
  const channel = query.get('channelCode')?.trim()
  if (channel) values.channel_code = channel
  return values
}

export function readStoredUtm(): UtmAttribution {
  const stored = safeLocal.getJson(STORAGE_KEY)
  if (!isRecord(stored)) return {}
  const record: UtmAttribution = {}
  for (const name of [...SOURCES, 'updatedAt'] as const) {
    const value = stored[name]
    if (typeof value === 'string' && value) record[name] = value
  }
  return record
}

export const hasAnyUtmParams = (values: UtmValues) => UTM_NAMES.some((name) => values[name])

/** Overlays what is remembered with the values that say something. */
export function persistStoredUtm(values: AttributionValues): UtmAttribution {
  const record = readStoredUtm()
  const given = SOURCES.filter((name) => values[name]?.trim())
  if (!given.length) return record
  for (const name of given) record[name] = values[name]!.trim()
  record.updatedAt = new Date().toISOString()
  safeLocal.setJson(STORAGE_KEY, record)
  return record
}
