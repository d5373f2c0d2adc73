/*
 * Lays out the wide design of the download page on a fixed canvas, with each part in a box given
 * in design pixels. One carousel index feeds both the promo and the showcase slides, so they
 * change together. The phone's design is mounted beside this one, and so the carousel and the QR
 * code can each be idle while this one is out of sight.
 */
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { QrCodeImage } from '#/ui/QrCodeImage'
import { useMediaQuery } from '#/ui/useMediaQuery'
import { useDownloadPageQrUrl } from '../useDownloadPageQrUrl'
import { DownloadLandingDesignBox } from './kit/DownloadLandingDesignBox'
import { DownloadLandingDesignCanvas } from './kit/DownloadLandingDesignCanvas'
import { LandingPicture } from './kit/LandingPicture'
import { useLandingCarousel } from './kit/useLandingCarousel'
import { LandingContacts } from './LandingContacts'
import { LandingSlides } from './LandingSlides'
import {
  ACTION_ASPECT,
  BELOW_DESKTOP,
  DESKTOP,
  landingPicture,
  SLIDE_MS,
  SLIDES,
} from './landingPage'
import { VisitWebButton } from './VisitWebButton'
import styles from './DownloadLanding.module.css'

/**
 * The measure for each rect below: a box at x 1255 begins at 1255 / 1920, about 65.4% of the
 * width, whatever the window's size.
 */
const canvas = { width: 1920, height: 1080 }
/**
 * The keys are those of `LandingContacts`, which looks its rects up by them.
 */
const contacts = {
  business: { x: 1255, y: 49, w: 193, h: 62 },
  telegram: { x: 1471, y: 49, w: 193, h: 62 },
  traffic: { x: 1684, y: 49, w: 193, h: 62 },
}

interface Props {
  onContactClick: () => void
  carouselEnabled?: boolean
}

export function DownloadLandingDesktop({ onContactClick, carouselEnabled = true }: Props) {
  const t = useTexts('components.downloadLanding')
  // Both slide sets must get this same index; a second carousel could drift away from it.
  const slide = useLandingCarousel(SLIDES.length, SLIDE_MS, carouselEnabled)
  // Boxes overlap, so `zIndex` settles what is on top. The promo reaches down to y 217 + 455 = 672
  // while the web button begins at 660: 40 over 20 keeps the button whole and open to clicks.
  return (
    <DownloadLandingDesignCanvas
      canvas={canvas}
      unseenAt={BELOW_DESKTOP}
      bgSrc={landingPicture('desktop', 'bg-scene')}
    >
      <DownloadLandingDesignBox rect={{ x: 45, y: 0, w: 977, h: 1078 }} zIndex={10}>
        <LandingSlides design="desktop" kind="showcase" activeIndex={slide} />
      </DownloadLandingDesignBox>
      <LandingContacts design="desktop" rects={contacts} onContactClick={onContactClick} />
      <DownloadLandingDesignBox rect={{ x: 45, y: 32, w: 304, h: 87 }} zIndex={50}>
        <LandingPicture
          src={landingPicture('desktop', 'logo-mivoai')}
          alt={t('logoAlt')}
          className={styles.logo}
        />
      </DownloadLandingDesignBox>
      <DownloadLandingDesignBox rect={{ x: 1034, y: 217, w: 810, h: 455 }} zIndex={20}>
        <LandingSlides design="desktop" kind="promo" activeIndex={slide} />
      </DownloadLandingDesignBox>
      <DownloadLandingDesignBox
        rect={{ x: 1314, y: 660, w: 250, aspect: ACTION_ASPECT }}
        zIndex={40}
      >
        <VisitWebButton className={styles.visit} />
      </DownloadLandingDesignBox>
      <DownloadLandingDesignBox rect={{ x: 1138, y: 788, w: 711, h: 168 }} zIndex={40}>
        <QrPanel />
      </DownloadLandingDesignBox>
    </DownloadLandingDesignCanvas>
  )
}

/** Leads a phone to this page, where the download then starts by itself. */
function QrPanel() {
  const t = useTexts('components.downloadLanding')
  const address = useDownloadPageQrUrl(useLocale())
  // Phones, whose design is the other one, do without the generator.
  const isSeen = useMediaQuery(DESKTOP)
  // The picture's `alt` already says the invitation, so the visible words are hidden from screen
  // readers. An empty `value` stands for no code while the design is unseen, and the null
  // placeholder puts nothing in its place.
  return (
    <>
      <LandingPicture
        src={landingPicture('desktop', 'qr-download-panel')}
        alt={t('qrDownloadPanel')}
        className={styles.panel}
      />
      <span aria-hidden className={styles.invitation}>
        {t('qrDownloadPanel')}
      </span>
      <QrCodeImage
        value={isSeen ? address : ''}
        resolution={180}
        alt={t('downloadQrCode')}
        className={styles.code}
        placeholder={null}
      />
    </>
  )
}
