import { nativePlatform } from '#/core/native/shell'
import { settings } from '#/core/settings'

function resolveAdPlatformKey(): keyof typeof settings.ads {
  if (nativePlatform() === 'android') return 'android'
  return window.innerWidth < 1024 ? 'mobileWeb' : 'desktop'
}

/** Whether this build shows ads where the page runs now. */
export const adsAreOn = () => settings.ads[resolveAdPlatformKey()]
