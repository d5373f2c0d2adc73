import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import { BannerAds } from './BannerAds'
import styles from './PersonalBannerAds.module.css'

/** The banner ads of the personal page. */
export default function PersonalBannerAds() {
  return <BannerAds placement={AdLocationCode.PERSONAL_BANNER} className={styles.banner} />
}
