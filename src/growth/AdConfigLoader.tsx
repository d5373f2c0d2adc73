import { useEffect } from 'react'
import { AD_VISIBILITY_ALL_OFF, useAdStore } from '#/data/ads/useAdStore'

/** Applies the ad configuration; until ads are built, that is none. */
export function AdConfigLoader() {
  useEffect(() => useAdStore.getState().applyAdConfig(AD_VISIBILITY_ALL_OFF), [])
  return null
}
