import { App } from '@capacitor/app'
import { localDay } from '#/core/format/localTime'
import { nativePlatform } from '#/core/native/shell'
import { safeLocal } from '#/core/safeStorage'
import { getAppVersionUpdate, type AppVersionUpdate } from '#/data/apk/apkApi'

const SHOWN_KEY = 'mivo:app-update-shown'

/** The version and the day, as the phone's clock has it. */
const markOf = ({ latestVersionCode }: AppVersionUpdate) =>
  `${latestVersionCode}:${localDay(new Date())}`

async function getBuildNumber(): Promise<number> {
  try {
    return Number((await App.getInfo()).build) || 1
  } catch {
    return 1
  }
}

/** The newer version of the app, or null. */
export async function findAppUpdate(): Promise<AppVersionUpdate | null> {
  const platform = nativePlatform()
  if (platform === 'web') return null
  const currentVersionCode = await getBuildNumber()
  const { success, data } = await getAppVersionUpdate({ platform, currentVersionCode })
  return success && data?.hasUpdate && data.updateUrl ? data : null
}

/** Whether to mention it now. One that can wait is mentioned once a day: a second call says no. */
export function claimMention(update: AppVersionUpdate): boolean {
  if (update.forceUpdate) return true
  const mark = markOf(update)
  if (safeLocal.get(SHOWN_KEY) === mark) return false
  safeLocal.set(SHOWN_KEY, mark)
  return true
}
