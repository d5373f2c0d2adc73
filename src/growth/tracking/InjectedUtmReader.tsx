import { useEffect } from 'react'
import { InjectedUtmPlugin, type InjectedUtm } from '#/core/native/ownPlugins'
import { nativePlatform } from '#/core/native/shell'
import { persistStoredUtm } from '#/data/attribution/persistStoredUtm'

/** The shell is asked once per page, however often the frame comes and goes. */
let injected: Promise<InjectedUtm> | undefined

/** Remembers the campaign that the Android package was made for. */
export function InjectedUtmReader() {
  useEffect(() => {
    if (nativePlatform() !== 'android') return
    injected ??= InjectedUtmPlugin.readInjectedUtm()
    injected
      .then((utm) => void (utm.found === true && persistStoredUtm(utm)))
      // Older shells have no such plugin.
      .catch(() => {})
  }, [])
  return null
}
