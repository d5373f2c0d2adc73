import { post } from '#/core/http/http'

interface ApkAttribution {
  found: boolean
  utm_source?: string
  utm_medium?: string
  utm_campaign?: string
}

/** Asks whether this device has downloaded the package before, and through which campaign. */
export const reportApkAttribution = (device: object) =>
  post<ApkAttribution>('/apk/attribution', device)

/** The device, and the campaign that brought it to the download page, which it may leave at once. */
export const recordApkDownload = (device: object) =>
  post('/apk/download-records', device, { keepalive: true })
