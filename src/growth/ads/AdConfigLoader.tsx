import { useEffect } from 'react'
import { adsAreOn } from '#/data/ads/adsAreOn'
import { getAdvertiseList } from '#/data/ads/adSlots'
import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import { AD_VISIBILITY_ALL_OFF, useAdStore } from '#/data/ads/useAdStore'

/** As long as the welcome overlay waits for the ads. */
const SPLASH_WAIT_MS = 3350

/** Fills the ad store, which the welcome overlay waits for, with what there is to show. */
export function AdConfigLoader() {
  useEffect(() => {
    const { setAdSlots, applyAdConfig, closeSlot } = useAdStore.getState()
    const isOn = adsAreOn()
    useAdStore.setState({ isOn })
    if (!isOn) {
      // It belongs to the start: a tablet that is turned later must not meet it after signing out.
      closeSlot(AdLocationCode.LOADING_PAGE)
      setAdSlots([])
      applyAdConfig(AD_VISIBILITY_ALL_OFF)
      return
    }
    const timer = setTimeout(() => useAdStore.setState({ awaitsSplash: false }), SPLASH_WAIT_MS)
    let gone = false
    void getAdvertiseList().then((slots) => {
      if (gone) return
      const has = (code: string) =>
        slots.some(({ locationCode, ads }) => locationCode === code && ads.length > 0)
      setAdSlots(slots)
      applyAdConfig({
        splash: has(AdLocationCode.LOADING_PAGE),
        adPage: has(AdLocationCode.APPICON_9) || has(AdLocationCode.APP_RECOMMEND),
      })
    })
    return () => {
      gone = true
      clearTimeout(timer)
    }
  }, [])
  return null
}
