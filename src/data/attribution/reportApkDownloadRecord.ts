import { recordApkDownload } from '#/data/apk/apkAttribution'
import { readStoredUtm } from './utmAttribution'

/** Lets a later sign-up in the app be counted for the campaign of its download. Never rejects. */
export async function reportApkDownloadRecord(): Promise<void> {
  const { utm_source, utm_medium, utm_campaign } = readStoredUtm()
  try {
    const { collectDeviceInfo } = await import('./deviceInfo')
    const device = await collectDeviceInfo()
    await recordApkDownload({ ...device, utm_source, utm_medium, utm_campaign })
  } catch {
    // A download is worth more than the record of it.
  }
}
