/*
 * Joins a slide caption and a QR code; the title and the encoded address both follow the locale
 * that is passed in, so a change of language renews both.
 */
import { useTexts } from '#/core/language/texts'
import { useDownloadPageQrUrl } from '#/growth/download/useDownloadPageQrUrl'
import { QrCodeImage } from '#/ui/QrCodeImage'
import { SlideCaption } from '#/media/carousel/BannerCarousel'
import styles from './DownloadSlideOverlay.module.css'

/** On a desktop the phone takes the app from here. */
export function DownloadSlideOverlay({ locale }: { locale: string }) {
  const t = useTexts('components.downloadBanner', locale)
  const address = useDownloadPageQrUrl(locale)
  return (
    <>
      <SlideCaption title={t('title')} />
      <QrCodeImage
        value={address}
        resolution={360}
        margin={2}
        alt="扫码进入 App 下载页"
        className={styles.code}
      />
    </>
  )
}
