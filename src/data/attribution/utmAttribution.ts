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

export const UTM_STORAGE_KEY = 'mivoai_utm_attribution'
export const SOURCE_NAMES = [...UTM_NAMES, 'channel_code'] as const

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
  const stored = safeLocal.getJson(UTM_STORAGE_KEY)
  if (!isRecord(stored)) return {}
  const record: UtmAttribution = {}
  for (const name of [...SOURCE_NAMES, 'updatedAt'] as const) {
    const value = stored[name]
    if (typeof value === 'string' && value) record[name] = value
  }
  return record
}
