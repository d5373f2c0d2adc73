import { recordApkDownload } from '#/data/apk/apkAttribution'
import { readStoredUtm, readUtmFromLocationSearch } from './utmAttribution'

/** Lets a later sign-up in the app be counted for the campaign of its download. Never rejects. */
export async function reportApkDownloadRecord(): Promise<void> {
  // A download that starts by itself comes before the visit is reported, and so remembered.
  const { utm_source, utm_medium, utm_campaign } = {
    ...readStoredUtm(),
    ...readUtmFromLocationSearch(),
  }
  try {
    const { collectDeviceInfo } = await import('./deviceInfo')
    const device = await collectDeviceInfo()
    await recordApkDownload({ ...device, utm_source, utm_medium, utm_campaign })
  } catch {
    // A download is worth more than the record of it.
  }
}
