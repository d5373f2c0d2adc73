import { inTime } from '#/core/requests/inTime'
import { recordApkDownload } from '#/data/apk/apkAttribution'
import { readStoredUtm } from './utmAttribution'

const PATIENCE_MS = 5000

/** Lets a later sign-up in the app be counted for the campaign of its download. Never rejects. */
export async function reportApkDownloadRecord(): Promise<void> {
  try {
    const { inboundClicksReported } = await import('./inboundClick')
    // A download that starts by itself comes before its campaign is remembered.
    await inTime(inboundClicksReported(), PATIENCE_MS, undefined)
    const { collectDeviceInfo } = await import('./deviceInfo')
    const device = await collectDeviceInfo()
    const { utm_source, utm_medium, utm_campaign } = readStoredUtm()
    await recordApkDownload({ ...device, utm_source, utm_medium, utm_campaign })
  } catch {
    // A download is worth more than the record of it.
  }
}
