import { safeLocal } from '#/core/safeStorage'
import {
  normalizeDomainOrigin,
  pickDomainPoolCandidates,
  readDomainPool,
  type DomainPool,
} from './domainPool'

export const DOMAIN_ROUTING_STORAGE_KEY = 'mivo:domain-routing'

interface StoredRouting {
  pool: DomainPool | null
  selectedDomain: string | null
}

/** What the last start found out; read leniently, since older releases named the fields otherwise. */
export function readStoredRouting(): StoredRouting {
  const stored = safeLocal.getJson(DOMAIN_ROUTING_STORAGE_KEY)
  const { selectedDomain, domain } = (stored ?? {}) as Record<string, unknown>
  return {
    pool: readDomainPool(stored),
    selectedDomain: normalizeDomainOrigin(selectedDomain) ?? normalizeDomainOrigin(domain),
  }
}

/** Keeps the choice for the next start; without a new pool the one stored before stays. */
export function storeRouting(selectedDomain: string, pool: DomainPool | null): void {
  const record = JSON.stringify({ ...(pool ?? readStoredRouting().pool), selectedDomain })
  if (safeLocal.get(DOMAIN_ROUTING_STORAGE_KEY) !== record) {
    safeLocal.set(DOMAIN_ROUTING_STORAGE_KEY, record)
  }
}

/** The origin chosen last, then the rest of its region. */
export function storedCandidates(): string[] {
  const { pool, selectedDomain } = readStoredRouting()
  const origins = pool ? pickDomainPoolCandidates(pool) : []
  return selectedDomain ? [...new Set([selectedDomain, ...origins])] : origins
}
