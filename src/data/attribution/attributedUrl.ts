import {
  readStoredUtm,
  readUtmFromLocationSearch,
  UTM_NAMES,
  type AttributionValues,
} from './utmAttribution'

/** Writes where a visitor came from into a query; values that are empty leave it as it is. */
export function setAttribution(query: URLSearchParams, from: AttributionValues) {
  for (const name of UTM_NAMES) if (from[name]?.trim()) query.set(name, from[name].trim())
  if (from.channel_code?.trim()) query.set('channelCode', from.channel_code.trim())
}

/** The full address with what is remembered of this visitor's way; what it says itself comes first. */
export function applyStoredAttributionToUrl(address: string): string {
  const url = new URL(address, window.location.origin)
  setAttribution(url.searchParams, { ...readStoredUtm(), ...readUtmFromLocationSearch(url.search) })
  return url.href
}

export const buildCurrentUrlWithAttribution = () =>
  applyStoredAttributionToUrl(window.location.href)
