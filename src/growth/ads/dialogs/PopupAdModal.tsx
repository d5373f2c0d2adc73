import { X } from 'lucide-react'
import { useEffect, useEffectEvent, useState } from 'react'
import { useAdSlotContent, type AdPlacement } from '#/data/ads/useAdSlotContent'
import { KvModal } from '#/ui/layers/KvModal'
import { AdButton } from '../creative/AdButton'
import { useAdViewList } from '../creative/useAdViews'
import { useCountdown } from '#/core/useCountdown'
import styles from './PopupAdModal.module.css'

interface Props {
  placement: AdPlacement
  /** After this many seconds it closes by itself, even if there was nothing to show. */
  seconds?: number
  onClose: () => void
}

/** One ad of a place over the page, another one each time. */
export function PopupAdModal({ placement, seconds = 0, onClose }: Props) {
  const slot = useAdSlotContent(placement)
  const [chance] = useState(Math.random)
  const ad = slot?.ads[Math.floor(chance * slot.ads.length)]
  useAdViewList(ad && [ad])

  const [left] = useCountdown(seconds)
  const isOver = seconds > 0 && left === 0
  const close = useEffectEvent(onClose)
  useEffect(() => {
    if (isOver) close()
  }, [isOver])

  if (!slot || !ad) return null
  return (
    <KvModal visible closesOnEscape onClose={onClose}>
      <div role="dialog" aria-modal aria-label="广告" className={styles.dialog}>
        <AdButton slot={slot} ad={ad} shape={[600, 800]} className={styles.ad} />
        {left > 0 ? (
          <button type="button" aria-label="跳过" className={styles.skip} onClick={onClose}>
            跳过 {left}s
          </button>
        ) : (
          <button type="button" aria-label="关闭" className={styles.close} onClick={onClose}>
            <X size={18} aria-hidden />
          </button>
        )}
      </div>
    </KvModal>
  )
}
