import { nativePlatform } from '#/core/native/shell'
import { collectDeviceInfo } from '#/data/attribution/deviceInfo'
import { getUrlPathHistory } from '#/navigation/history/urlPathHistory'
import { detectClientBrowser, type BrandVersion } from './detectClientBrowser'
import { formatClientDeviceInfo } from './formatClientDeviceInfo'

interface TellingNavigator extends Navigator {
  userAgentData?: {
    brands?: BrandVersion[]
    getHighEntropyValues?: (names: string[]) => Promise<{ fullVersionList?: BrandVersion[] }>
  }
  connection?: { effectiveType?: string; type?: string }
}

async function readBrands({ userAgentData }: TellingNavigator): Promise<BrandVersion[]> {
  try {
    const hints = await userAgentData?.getHighEntropyValues?.(['fullVersionList'])
    const brands = [hints?.fullVersionList, userAgentData?.brands].find(Array.isArray)
    return (brands as BrandVersion[] | undefined) ?? []
  } catch {
    return []
  }
}

async function readAppVersion(isApp: boolean) {
  try {
    if (isApp) return await (await import('@capacitor/app')).App.getInfo()
  } catch {
    // The shell does not say.
  }
  return { version: '', build: '' }
}

/** Where, with what and after which screens somebody writes; "" for what nobody tells. */
export async function buildFeedbackClientInfo() {
  const browser = navigator as TellingNavigator
  const platform = nativePlatform()
  const isApp = platform !== 'web'
  const [app, brands, device] = await Promise.all([
    readAppVersion(isApp),
    readBrands(browser),
    collectDeviceInfo(),
  ])
  const facts = {
    appVersion: app.version ?? '',
    appBuild: app.build ?? '',
    device: isApp ? platform : window.innerWidth < 1024 ? 'mobile_web' : 'pc',
    accessChannel: isApp ? 'app' : 'web',
    osVersion: device.androidVersion,
    deviceModel: device.deviceModel,
    platform,
    browser: detectClientBrowser(brands, browser.userAgent, platform),
  }
  return {
    ...facts,
    deviceInfo: formatClientDeviceInfo(facts),
    userAgent: browser.userAgent,
    screenResolution: device.screenResolution,
    viewport: `${window.innerWidth}x${window.innerHeight}`,
    dpr: device.dpr,
    language: device.language,
    timezone: device.timezone,
    networkType: String(browser.connection?.effectiveType || browser.connection?.type || ''),
    urlPathHistory: getUrlPathHistory(50),
  }
}
