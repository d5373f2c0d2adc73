import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import { BannerAds } from './BannerAds'
import styles from './ImageViewerAdBanner.module.css'

/** The ads between a picture and what people say about it. */
export default function ImageViewerAdBanner() {
  return <BannerAds placement={AdLocationCode.IMAGE_VIEWER_BANNER} className={styles.banner} />
}
