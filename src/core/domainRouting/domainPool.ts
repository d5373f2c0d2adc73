import { getDefaultApiBaseUrl } from './domainRouting'
import { isRecord } from '#/core/isRecord'
import { settings } from '#/core/settings'

/** Candidate backend origins by region. */
export interface DomainPool {
  /** Where the backend places this client; null when nobody has said. */
  isMainland: boolean | null
  domestic: string[]
  overseas: string[]
}

/** An https origin, from an origin or a bare host name; null for anything else. */
export function normalizeDomainOrigin(value: unknown): string | null {
  if (typeof value !== 'string' || !value.trim()) return null
  const text = value.trim()
  const full = text.startsWith('//')
    ? `https:${text}`
    : /^[a-z][a-z\d+.-]*:\/\//i.test(text)
      ? text
      : `https://${text}`
  try {
    const url = new URL(full)
    const isOrigin = url.href === `${url.origin}/`
    return url.protocol === 'https:' && isOrigin ? url.origin : null
  } catch {
    return null
  }
}

const normalizeList = (values: unknown): string[] => {
  const origins = Array.isArray(values) ? values.map(normalizeDomainOrigin) : []
  return [...new Set(origins.filter((origin) => origin !== null))]
}

const bareHost = (host: string) =>
  host
    .trim()
    .toLowerCase()
    .replace(/\.$/, '')
    .replace(/^www\./, '')

/** Whether a host name and a domain name the same site. */
export function isSameDomain(host: string, domain: string): boolean {
  const origin = normalizeDomainOrigin(domain)
  return origin !== null && bareHost(host) === bareHost(new URL(origin).hostname)
}

const fromSetting = (text: string) => normalizeList(text.split(/[\s,，]+/))

export const DEFAULT_DOMAIN_POOL: DomainPool = {
  isMainland: null,
  domestic: fromSetting(settings.domesticOrigins),
  overseas: fromSetting(settings.overseasOrigins),
}

export const getMainOrigin = () => normalizeDomainOrigin(settings.mainOrigin)

/** Reads the pool in an answer or in storage, which writes the flag either way. */
export function readDomainPool(record: unknown): DomainPool | null {
  if (!isRecord(record)) return null
  const isMainland = record.is_mainland ?? record.isMainland
  if (typeof isMainland !== 'boolean') return null
  return {
    isMainland,
    domestic: normalizeList(record.domestic),
    overseas: normalizeList(record.overseas),
  }
}

export const parseDomainPoolResponse = (answer: unknown): DomainPool | null =>
  isRecord(answer) && answer.success !== false ? readDomainPool(answer.data) : null

/** The origins to try, in order: the region's own, or all while the region is unknown. */
export function pickDomainPoolCandidates(
  { isMainland, domestic, overseas }: DomainPool,
  region = isMainland,
): string[] {
  if (region === null) return normalizeList([...domestic, ...overseas])
  return normalizeList(region ? domestic : overseas)
}

export function buildApiBaseUrl(origin: string): string {
  const normalized = normalizeDomainOrigin(origin)
  if (!normalized) return getDefaultApiBaseUrl()
  const { pathname } = new URL(getDefaultApiBaseUrl(), 'https://placeholder.invalid')
  return normalized + pathname.replace(/\/+$/, '')
}

export const buildDomainPoolEndpoint = (origin: string) =>
  `${buildApiBaseUrl(origin)}/domain-routing/domain-pool`
