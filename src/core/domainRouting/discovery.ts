import { DOMAIN_ROUTING_READY_EVENT, getDefaultApiBaseUrl } from './domainRouting'
import {
  buildApiBaseUrl,
  DEFAULT_DOMAIN_POOL,
  getMainOrigin,
  normalizeDomainOrigin,
  pickDomainPoolCandidates,
  type DomainPool,
} from './domainPool'
import { fetchDomainPool, reportUnreachable } from './originRequests'
import { readStoredRouting, storedCandidates, storeRouting } from './storedRouting'
import { watchHealth } from './watchHealth'

/** The main origin is the last hope, so it gets more time than the others. */
const MAIN_ORIGIN_TIMEOUT = 10_000

type Phase = 'idle' | 'probing' | 'rediscovering' | 'ready' | 'health_watching'

const routing = {
  phase: 'idle' as Phase,
  /** For the debug panel, which shows it as it stands. */
  healthStatus: '未启动',
  selectedOrigin: null as string | null,
  fetchedPool: null as DomainPool | null,
  probeList: [] as string[],
  failedOrigins: [] as string[],
}

const builtInCandidates = () => pickDomainPoolCandidates(DEFAULT_DOMAIN_POOL)

/** Keeps its value during a rediscovery; before the first choice it names the likeliest origin. */
export function apiBaseInUse(): string {
  if (window.__MIVO_API_BASE_URL__) return window.__MIVO_API_BASE_URL__
  const [likeliest] = [...storedCandidates(), ...builtInCandidates()]
  return likeliest ? buildApiBaseUrl(likeliest) : getDefaultApiBaseUrl()
}

/**
 * Takes the first origin that answers: those known from the last start, the built-in ones, the main
 * origin. Gives the API base; when nothing answers it is the main origin's all the same.
 */
export async function discover(lostOrigin?: string): Promise<string> {
  routing.phase = lostOrigin ? 'rediscovering' : 'probing'
  routing.healthStatus = lostOrigin ? '重新获取域名' : '未启动'
  routing.fetchedPool = null
  routing.failedOrigins = []

  const mainOrigin = getMainOrigin()
  const stored = withLast(storedCandidates(), lostOrigin)
  const builtIn = withLast(builtInCandidates(), lostOrigin)

  if (stored.length) {
    routing.probeList = stored
    if (await selectFirstOf(stored)) return apiBaseInUse()
    void reportUnreachable(mainOrigin ?? builtIn[0] ?? stored[0]!, [...routing.failedOrigins])
  }

  routing.probeList = builtIn
  const untried = builtIn.filter((origin) => !routing.failedOrigins.includes(origin))
  if (await selectFirstOf(untried)) return apiBaseInUse()

  if (mainOrigin) {
    routing.probeList = [...builtIn, mainOrigin]
    if (await selectFirstOf([mainOrigin], MAIN_ORIGIN_TIMEOUT)) return apiBaseInUse()
  }
  const { protocol, host } = new URL(getDefaultApiBaseUrl(), window.location.href)
  select(mainOrigin ?? normalizeDomainOrigin(`${protocol}//${host}`), null)
  return apiBaseInUse()
}

const withLast = (origins: string[], last: string | undefined) =>
  last && origins.includes(last) ? [...origins.filter((origin) => origin !== last), last] : origins

/** One after another, not a race: the order of the lists decides. */
async function selectFirstOf(origins: string[], timeout?: number): Promise<boolean> {
  for (const origin of origins) {
    const pool = await fetchDomainPool(origin, timeout)
    if (pool) {
      select(origin, pool)
      return true
    }
    routing.failedOrigins.push(origin)
  }
  return false
}

function select(origin: string | null, pool: DomainPool | null) {
  routing.selectedOrigin = origin
  routing.fetchedPool = pool
  window.__MIVO_API_BASE_URL__ = origin ? buildApiBaseUrl(origin) : getDefaultApiBaseUrl()
  routing.phase = 'ready'
  if (origin) {
    storeRouting(origin, pool)
    watch(origin)
  }
  window.dispatchEvent(new Event(DOMAIN_ROUTING_READY_EVENT))
}

function watch(origin: string) {
  routing.phase = 'health_watching'
  routing.healthStatus = '监测中'
  watchHealth(origin, {
    onCheck: (passed) => {
      routing.healthStatus = passed ? '监测中' : '检测失败'
    },
    onLost: () => {
      // Requests made from now on wait for the new choice.
      window.__MIVO_DOMAIN_ROUTING_READY__ = discover(origin)
    },
  })
}

export function getNativeDomainRoutingDebugSnapshot() {
  const { pool, selectedDomain } = readStoredRouting()
  return {
    phase: routing.phase,
    healthStatus: routing.healthStatus,
    selectedOrigin: routing.selectedOrigin,
    fetchedPoolIsMainland: routing.fetchedPool?.isMainland ?? null,
    probeList: [...routing.probeList],
    failedOrigins: [...routing.failedOrigins],
    storedSelectedDomain: selectedDomain,
    storedIsMainland: pool?.isMainland ?? null,
    storedDomestic: pool?.domestic ?? [],
    storedOverseas: pool?.overseas ?? [],
  }
}
