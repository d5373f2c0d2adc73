import { X } from 'lucide-react'
import { useLocation } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { AdLocationCode, useAdSlotContent, type AdPlacement } from '#/data/ads/useAdSlotContent'
import { useAdStore } from '#/data/ads/useAdStore'
import { withoutLocale } from '#/navigation/paths/appPaths'
import { AdCarousel } from '../creative/AdCarousel'
import { useAdViewList } from '../creative/useAdViews'
import styles from './FloatingAds.module.css'

const PAGES = ['/creation', '/community', '/ad-page', '/personal']

/** Small square ads in the corner of the main pages. */
export const SuspendAdCarousel = () => (
  <FloatingAd placement={AdLocationCode.HOME1_SUSPEND_AD} className={styles.square} />
)

/** Banner ads at the bottom of the main pages. */
export const BottomAdCarousel = () => (
  <FloatingAd
    placement={AdLocationCode.HOME1_SUSPEND_BOTTOM}
    shape={[686, 120]}
    className={styles.banner}
  />
)

interface Props {
  placement: AdPlacement
  /** Without it the ads fill their box, whatever their own shape. */
  shape?: readonly [width: number, height: number]
  className?: string
}

function FloatingAd({ placement, shape, className }: Props) {
  const path = withoutLocale(useLocation().pathname, useLocale())
  const slot = useAdSlotContent(PAGES.includes(path) ? placement : null)
  const closeSlot = useAdStore((ads) => ads.closeSlot)
  useAdViewList(slot?.ads)
  if (!slot) return null
  return (
    <div className={styles.row}>
      <div className={className}>
        <AdCarousel slot={slot} shape={shape} />
        <button
          type="button"
          aria-label="关闭"
          className={styles.close}
          onClick={() => closeSlot(placement)}
        >
          <X size={12} aria-hidden />
        </button>
      </div>
    </div>
  )
}
