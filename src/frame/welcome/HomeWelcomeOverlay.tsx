import { useEffect, useRef } from 'react'
import { useLocation } from 'react-router'
import { AdSlotEnum } from '#/data/ads/adSlotEnum'
import { useAdStore } from '#/data/ads/useAdStore'
import { useAdVisible } from '#/data/ads/useAdVisible'
import { runWelcome } from './runWelcome'

/**
 * Takes the launch clip of a first visit away once the page is ready. The overlay itself is part
 * of the static page, so that it stands before any script runs.
 */
export function HomeWelcomeOverlay() {
  const { pathname } = useLocation()
  const adsLoaded = useAdStore((ads) => ads.loaded)
  const splashAd = useAdVisible(AdSlotEnum.SPLASH)
  const done = useRef(false)

  useEffect(() => {
    if (done.current) return
    const onDone = () => {
      done.current = true
    }
    return runWelcome({ pathname, adsLoaded, splashAd, onDone })
  }, [pathname, adsLoaded, splashAd])
  return null
}
