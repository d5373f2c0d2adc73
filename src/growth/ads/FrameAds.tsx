import { BottomAdCarousel, SuspendAdCarousel } from './banners/FloatingAds'
import { SplashAd } from './dialogs/SplashAd'

/** The ads of the frame: over everything when the product starts, then above the tab bar. */
export default function FrameAds() {
  return (
    <>
      <SuspendAdCarousel />
      <BottomAdCarousel />
      <SplashAd />
    </>
  )
}
