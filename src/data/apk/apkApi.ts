import { getRuntimeApiBaseUrl } from '#/core/domainRouting/domainRouting'
import {
  buildApiBaseUrl,
  getMainOrigin,
  isSameDomain,
  parseDomainPoolResponse,
  pickDomainPoolCandidates,
} from '#/core/domainRouting/domainPool'
import type { ApiResponse } from '#/core/http/apiResponse'
import { getAs, postAs } from '#/core/http/getAs'
import { get } from '#/core/http/http'
import { recordReader } from '#/core/readRecord'
import { settings } from '#/core/settings'

export interface ApkPackageInfo {
  /** The Android package; without one this backend has none. */
  downloadUrl?: string
  iosDownloadUrl?: string
}

export interface AppVersionUpdate {
  hasUpdate: boolean
  updateUrl: string
  /** Such an update cannot be put off. */
  forceUpdate: boolean
  latestVersionCode: number
  latestVersion: string
  title?: string
  content: string
}

const TIMEOUT = 5000

const readPackage = recordReader<ApkPackageInfo>({ addresses: ['downloadUrl', 'iosDownloadUrl'] })

const isUsable = ({ data }: ApiResponse<ApkPackageInfo>) => Boolean(data?.downloadUrl?.trim())

function currentHost(): string {
  try {
    return new URL(getRuntimeApiBaseUrl(), window.location.href).hostname
  } catch {
    return ''
  }
}

/**
 * The app's packages. People on the download page may have no other way to the app, so the main
 * domain and the domain pool are asked as well before this gives up with the first answer.
 */
export async function getApkPackageUrlWithFallback(
  params: Record<string, unknown>,
): Promise<ApiResponse<ApkPackageInfo>> {
  const ask = (apiBase = '') =>
    getAs(readPackage, `${apiBase}/apk/package`, params, { timeout: TIMEOUT })

  const first = await ask()
  if (isUsable(first)) return first

  const host = currentHost()
  const mainOrigin = getMainOrigin()
  if (mainOrigin && !isSameDomain(host, mainOrigin)) {
    const answer = await ask(buildApiBaseUrl(mainOrigin))
    if (isUsable(answer)) return answer
  }

  if (!settings.domainPoolEndpoint) return first
  const mainHost = mainOrigin ? new URL(mainOrigin).hostname : ''
  const poolAnswer = await get(settings.domainPoolEndpoint, undefined, { timeout: TIMEOUT })
  const pool = poolAnswer.success ? parseDomainPoolResponse(poolAnswer) : null
  for (const origin of pool ? pickDomainPoolCandidates(pool) : []) {
    if (isSameDomain(host, origin) || isSameDomain(mainHost, origin)) continue
    const answer = await ask(buildApiBaseUrl(origin))
    if (isUsable(answer)) return answer
  }
  return first
}

const readUpdate = recordReader<AppVersionUpdate>({
  texts: ['latestVersion', 'title', 'content'],
  addresses: ['updateUrl'],
  counts: ['latestVersionCode'],
})

export const getAppVersionUpdate = (app: { platform: string; currentVersionCode: number }) =>
  postAs(readUpdate, '/apk/update', app)
