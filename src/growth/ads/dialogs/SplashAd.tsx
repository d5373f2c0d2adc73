import { useEffect, useLayoutEffect, useState } from 'react'
import { createPortal } from 'react-dom'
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
const LEAVES_MS = 600

/** The ads over everything, once after each start of the product. */
export function SplashAd() {
  const placement = AdLocationCode.LOADING_PAGE
  const slot = useAdSlotContent(placement)
  useLayoutEffect(() => useAdStore.setState({ hasSplashCode: true }), [])

  const [isLeaving, setLeaving] = useState(false)
  useEffect(() => {
    if (!isLeaving) return
    const timer = setTimeout(() => setLeaving(false), LEAVES_MS)
    return () => clearTimeout(timer)
  }, [isLeaving])
  const close = () => {
    useAdStore.getState().closeSlot(placement)
    setLeaving(true)
  }
  if (slot) return <Splash slot={slot} onClose={close} />
  // The taps of people who could not wait go on for a moment: they must not press what lies below.
  return isLeaving && createPortal(<div className={styles.shield} />, document.body)
}

function Splash({ slot, onClose }: { slot: AdSlot; onClose: () => void }) {
  const { isReady, onReady, left } = useAdTime(SECONDS)
  useAdViewList(slot.ads, isReady)
  return (
    <KvModal
      visible
      fullscreen
      closesOnEscape
      isOverAll="always"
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
