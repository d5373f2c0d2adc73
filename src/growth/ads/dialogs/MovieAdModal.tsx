import { useState } from 'react'
import { AdLocationCode, useAdSlotContent } from '#/data/ads/useAdSlotContent'
import { useSplashIsOver, useSplashStands } from '#/data/ads/useSplashIsOver'
import { KvModal } from '#/ui/layers/KvModal'
import { KvSpin } from '#/ui/states/KvSpin'
import { AdCarousel } from '../creative/AdCarousel'
import { useAdTime } from '../creative/useAdTime'
import { useAdCanBeSeen, useAdViewList } from '../creative/useAdViews'
import styles from './MovieAdModal.module.css'

const SECONDS = 5
const BLURRED = { background: 'rgba(0, 0, 0, 0.6)', backdropFilter: 'blur(5px)' }

/** The ads that come once when clips are opened. */
export default function MovieAdModal() {
  // Their time would run out beneath the splash ad.
  return useSplashIsOver() && <MovieAds />
}

/** What arrives after their time stays away. */
function MovieAds() {
  const slot = useAdSlotContent(AdLocationCode.MOVIE_AD)
  const isUnderSplash = useSplashStands()
  const { isReady, onReady, left } = useAdTime(SECONDS, !isUnderSplash)
  const canBeSeen = useAdCanBeSeen()
  const [isSkipped, setSkipped] = useState(false)
  const isOpen = left > 0 && !isSkipped
  useAdViewList(slot?.ads, canBeSeen && isReady && isOpen)
  if (!slot || !isOpen) return null
  const close = () => setSkipped(true)
  return (
    <KvModal visible onClose={close} style={BLURRED}>
      <div role="dialog" aria-modal aria-label="广告" className={styles.dialog}>
        <AdCarousel slot={slot} shape={[750, 420]} onReady={onReady} />
        {!isReady && <KvSpin size={40} className={styles.spin} />}
        <button type="button" aria-label="跳过" className={styles.skip} onClick={close}>
          跳过{isReady && ` ${left}s`}
        </button>
      </div>
    </KvModal>
  )
}
