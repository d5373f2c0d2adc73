import { formatUrl } from '#/core/addresses/formatUrl'
import type { AdItem } from '#/data/ads/adSlots'
import { AdLocationCode, useAdSlotContent } from '#/data/ads/useAdSlotContent'
import { useAdClick } from './creative/useAdClick'
import { useAdViewList } from './creative/useAdViews'
import styles from './AdPage.module.css'

/** Apps worth a look. */
export default function AdPage() {
  const icons = useAdSlotContent(AdLocationCode.APPICON_9)?.ads
  const apps = useAdSlotContent(AdLocationCode.APP_RECOMMEND)?.ads
  useAdViewList([...(icons ?? []), ...(apps ?? [])])
  if (!icons && !apps) return null
  return (
    <div className={`${styles.page} overflow-y-auto`}>
      {icons && (
        <ul className={styles.icons}>
          {icons.map((ad, index) => (
            <li key={`${ad.adId}-${index}`}>
              <PictureAd ad={ad}>{ad.name}</PictureAd>
            </li>
          ))}
        </ul>
      )}
      {apps && (
        <>
          <h1 className={styles.heading}>优质APP推荐</h1>
          <ul className={styles.apps}>
            {apps.map((ad, index) => (
              <li key={`${ad.adId}-${index}`}>
                <PictureAd ad={ad} className={styles.app} />
              </li>
            ))}
          </ul>
        </>
      )}
    </div>
  )
}

interface PictureAdProps {
  ad: AdItem
  className?: string
  children?: string
}

function PictureAd({ ad, className, children }: PictureAdProps) {
  const follow = useAdClick()
  return (
    <button
      type="button"
      className={className}
      aria-label={ad.name || '广告'}
      onClick={() => follow(ad)}
    >
      <img src={formatUrl(ad.imageURL) || undefined} alt={ad.name ?? ''} loading="lazy" />
      {children && <span>{children}</span>}
    </button>
  )
}
