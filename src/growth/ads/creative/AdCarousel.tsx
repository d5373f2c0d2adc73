import type { AdSlot } from '#/data/ads/adSlots'
import { useCarouselTurns } from '#/media/carousel/useCarouselTurns'
import { AdButton } from './AdButton'
import styles from './AdCarousel.module.css'

interface Props {
  slot: AdSlot
  /** See `AdButton`. */
  shape?: readonly [width: number, height: number]
  onReady?: () => void
  onFollow?: () => void
}

const TURN_MS = 2000

/** All ads of a place, one at a time. */
export function AdCarousel({ slot, ...props }: Props) {
  const { ads } = slot
  const turns = useCarouselTurns({ count: ads.length, intervalMs: TURN_MS, canSwipe: true })
  const place = Math.min(turns.place, ads.length - 1)
  return (
    <div
      className={styles.frame}
      onClickCapture={(event) => {
        if (turns.takeSwipe()) event.stopPropagation()
      }}
      {...turns.keyboard}
      {...turns.swipe}
    >
      <div
        className={styles.track}
        style={{
          transform: `translateX(calc(${-100 * place}% + ${turns.dragBy ?? 0}px))`,
          transition: turns.dragBy === null ? undefined : 'none',
        }}
      >
        {ads.map((ad, index) => (
          <AdButton
            key={`${ad.adId}-${index}`}
            slot={slot}
            ad={ad}
            isShown={index === place}
            className={styles.slide}
            {...props}
          />
        ))}
      </div>
    </div>
  )
}
