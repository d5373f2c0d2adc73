import type * as Discovery from './discovery'
import { isNativeShell } from '#/core/native/shell'
import { settings } from '#/core/settings'

/** Sent on the window after every choice of a backend origin. */
export const DOMAIN_ROUTING_READY_EVENT = 'mivo:domain-routing-ready'

declare global {
  interface Window {
    /** The API base in use and the search for it, for the start-up scripts as well. */
    __MIVO_API_BASE_URL__?: string
    __MIVO_DOMAIN_ROUTING_READY__?: Promise<string>
  }
}

export const getDefaultApiBaseUrl = () => settings.apiBase.trim().replace(/\/+$/, '') || '/'

let native: typeof Discovery | undefined

/**
 * The API base, once a backend origin is chosen. A browser has its fixed one; the phone shell, whose
 * users sit behind all kinds of filters, looks for an origin that answers. Never rejects.
 */
export function ensureNativeDomainRoutingReady(): Promise<string> {
  if (!settings.domainRouting || !isNativeShell()) return Promise.resolve(getDefaultApiBaseUrl())
  return (window.__MIVO_DOMAIN_ROUTING_READY__ ??= import('./discovery')
    .then((loaded) => {
      native = loaded
      return loaded.discover()
    })
    .catch(getDefaultApiBaseUrl))
}

/** The API base in use at this moment. */
export const getRuntimeApiBaseUrl = () => native?.apiBaseInUse() ?? getDefaultApiBaseUrl()
