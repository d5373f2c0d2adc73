import { shareWhileRunning } from '#/core/requests/shareWhileRunning'
import { settings } from '#/core/settings'
import { getApkPackageUrlWithFallback } from '#/data/apk/apkApi'
import {
  readStoredUtm,
  readUtmFromLocationSearch,
  UTM_NAMES,
  type UtmValues,
} from '#/data/attribution/utmAttribution'

/** Where the app is to be had; empty texts where it is not. */
export interface ApkDownloadTargets {
  url: string
  iosUrl: string
}

const found = new Map<string, ApkDownloadTargets>()

const currentAttribution = (): UtmValues => ({ ...readStoredUtm(), ...readUtmFromLocationSearch() })

/** Downloads are counted by campaign, so each has addresses of its own. */
function attributionKey(): string {
  const attribution = currentAttribution()
  return UTM_NAMES.map((name) => attribution[name] ?? '').join('|')
}

/** Static pages, which have no address to read a campaign from, never know any. */
export const knownApkDownloadTargets = () => (found.size ? found.get(attributionKey()) : undefined)

export function forgetApkDownloadTargets() {
  found.delete(attributionKey())
}

const ask = shareWhileRunning(async (key: string): Promise<ApkDownloadTargets> => {
  const { utm_source, utm_medium, utm_campaign } = currentAttribution()
  const answer = await getApkPackageUrlWithFallback({ utm_source, utm_medium, utm_campaign }).catch(
    () => null,
  )
  const { downloadUrl, iosDownloadUrl } = (answer?.success && answer.data) || {}
  const url = downloadUrl?.trim() ?? ''
  const targets = {
    url: url || settings.appDownloadUrl || settings.backupAppDownloadUrl,
    iosUrl: iosDownloadUrl?.trim() ?? '',
  }
  // Only what the backend named: the next visitor to the page asks again for what was missing.
  if (url) found.set(key, targets)
  return targets
})

/** Never rejects. */
export async function resolveApkDownloadTargets(): Promise<ApkDownloadTargets> {
  const key = attributionKey()
  return found.get(key) ?? ask(key)
}
