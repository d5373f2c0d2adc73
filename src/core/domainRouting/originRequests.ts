import { nativePlatform } from '#/core/native/shell'
import {
  buildApiBaseUrl,
  buildDomainPoolEndpoint,
  parseDomainPoolResponse,
  type DomainPool,
} from './domainPool'

const TIMEOUT = 5000

/** These look for a backend, so they cannot go through the HTTP client, which waits for one. */
async function ask<T>(
  url: string,
  read: (answer: Response) => T | Promise<T>,
  { timeout = TIMEOUT, ...init }: RequestInit & { timeout?: number } = {},
): Promise<T | null> {
  const abort = new AbortController()
  // Until the body is there as well: an origin that stalls half-way is none.
  const timer = setTimeout(() => abort.abort(), timeout)
  try {
    const headers = { Accept: 'application/json', ...init.headers }
    return await read(
      await fetch(url, { cache: 'no-store', ...init, headers, signal: abort.signal }),
    )
  } catch {
    return null
  } finally {
    clearTimeout(timer)
  }
}

/** The domain pool that an origin hands out; null when the origin cannot be used. */
export const fetchDomainPool = (origin: string, timeout?: number): Promise<DomainPool | null> =>
  ask(
    buildDomainPoolEndpoint(origin),
    async (answer) => (answer.status === 200 ? parseDomainPoolResponse(await answer.json()) : null),
    { timeout },
  )

export const isHealthy = async (origin: string): Promise<boolean> =>
  (await ask(`${origin}/public/health`, (answer) => answer.ok)) ?? false

/** Tells the operators which origins this client could not reach. */
export const reportUnreachable = (origin: string, domains: string[]): Promise<unknown> =>
  ask(`${buildApiBaseUrl(origin)}/domain-routing/unreachable-report`, () => null, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ domains, platform: nativePlatform() }),
  })
