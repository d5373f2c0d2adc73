import { useEffect } from 'react'
import type { AdSlot } from '#/data/ads/adSlots'
import { AdLocationCode, useAdSlotContent } from '#/data/ads/useAdSlotContent'
import { useAdStore } from '#/data/ads/useAdStore'
import { KvModal } from '#/ui/layers/KvModal'
import { KvSpin } from '#/ui/states/KvSpin'
import { AdCarousel } from '../creative/AdCarousel'
import { useAdTime } from '../creative/useAdTime'
import { useAdViewList } from '../creative/useAdViews'
import styles from './SplashAd.module.css'

const SECONDS = 5

const setClosed = (isSplashClosed: boolean) => useAdStore.setState({ isSplashClosed })

/** The ads over everything when the product starts. */
export function SplashAd() {
  const slot = useAdSlotContent(AdLocationCode.LOADING_PAGE)
  const isClosed = useAdStore((ads) => ads.isSplashClosed)
  // The next frame has one of its own.
  useEffect(() => () => setClosed(false), [])
  return slot && !isClosed && <Splash slot={slot} onClose={() => setClosed(true)} />
}

function Splash({ slot, onClose }: { slot: AdSlot; onClose: () => void }) {
  const { isReady, onReady, left } = useAdTime(SECONDS)
  useAdViewList(slot.ads, isReady)
  return (
    <KvModal
      visible
      fullscreen
      closesOnEscape
      isOverAll
      onClose={left ? undefined : onClose}
      style={{ zIndex: 'var(--layer-splash-ad)', background: '#000' }}
    >
      <div role="dialog" aria-modal aria-label="广告" className={styles.splash}>
        <AdCarousel slot={slot} onReady={onReady} onFollow={onClose} />
        {isReady ? (
          <button
            type="button"
            disabled={left > 0}
            aria-label={left ? '广告展示中' : '跳过广告'}
            className={styles.skip}
            onClick={onClose}
          >
            {left ? `${left}s` : '跳过'}
          </button>
        ) : (
          <KvSpin size={40} className={styles.spin} />
        )}
      </div>
    </KvModal>
  )
}
