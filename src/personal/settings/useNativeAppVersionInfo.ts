/*
 * Gathers what is known about the surrounding app in steps, each merged into one state. In a
 * browser only loading changes. In a native shell the version comes first and ends loading; the
 * update is asked for afterwards, so loading being false does not mean that the update is known.
 */
import { useEffect, useState } from 'react'
import { nativePlatform } from '#/core/native/shell'
import { getAppVersionUpdate, type AppVersionUpdate } from '#/data/apk/apkApi'

interface NativeAppVersionInfo {
  isNativeApp: boolean
  /** "" when the shell does not say. */
  currentVersion: string
  loading: boolean
  hasUpdate: boolean
  updateUrl: string
  update: AppVersionUpdate | null
}

const unknown: NativeAppVersionInfo = {
  isNativeApp: false,
  currentVersion: '',
  loading: true,
  hasUpdate: false,
  updateUrl: '',
  update: null,
}

/** The version of the app around this page, and whether there is a newer one. */
export function useNativeAppVersionInfo(): NativeAppVersionInfo {
  const [info, setInfo] = useState(unknown)

  useEffect(() => {
    // The cleanup turns this off, so answers that come after unmounting no longer set state.
    let isShown = true
    const learn = (facts: Partial<NativeAppVersionInfo>) => {
      if (isShown) setInfo((known) => ({ ...known, ...facts }))
    }
    const load = async () => {
      const platform = nativePlatform()
      if (platform === 'web') return learn({ loading: false })
      // A failed import and a failed getInfo both end as null: the version is then "" and no
      // update is asked for.
      const app = await import('@capacitor/app').then(({ App }) => App.getInfo()).catch(() => null)
      learn({ isNativeApp: true, currentVersion: app?.version ?? '', loading: false })
      if (!app) return
      // The build arrives as text: "42" becomes 42, and anything that is not a number becomes 0.
      const currentVersionCode = Number(app.build) || 0
      const { success, data } = await getAppVersionUpdate({ platform, currentVersionCode })
      const update = success ? data : null
      const updateUrl = update?.updateUrl || ''
      learn({ update, updateUrl, hasUpdate: update?.hasUpdate === true && updateUrl !== '' })
    }
    void load()
    return () => {
      isShown = false
    }
  }, [])

  return info
}
