/*
 * Lays out the phone's design of the download page and owns the download itself: `useAppDownload`
 * gives the button its state, starts without a press when asked to, and says when the install tip
 * is due. Parts are placed in design pixels on a fixed canvas, and one carousel index moves both
 * sets of slides. It stays mounted in wide windows too, so the download must not depend on this
 * design being visible.
 */
import { Download } from 'lucide-react'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { getTranslations } from '#/core/language/translations'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { DownloadLandingDesignBox } from './kit/DownloadLandingDesignBox'
import { DownloadLandingDesignCanvas } from './kit/DownloadLandingDesignCanvas'
import { LandingActionButton } from './kit/LandingActionButton'
import { LandingPicture } from './kit/LandingPicture'
import { useLandingCarousel } from './kit/useLandingCarousel'
import { LandingContacts } from './LandingContacts'
import { LandingSlides } from './LandingSlides'
import {
  ACTION_ASPECT,
  DESKTOP,
  hasImageButtons,
  landingPicture,
  SLIDE_MS,
  SLIDES,
} from './landingPage'
import { useAppDownload } from './useAppDownload'
import { VisitWebButton } from './VisitWebButton'
import styles from './DownloadLanding.module.css'

/**
 * Loaded apart from the page, as many visits end without the tip.
 */
const IosInstallTip = lazyLayer(() => import('./IosInstallTip'))

/**
 * Rects below are measured against this, so a box with `w: 393` spans the full width.
 */
const canvas = { width: 393, height: 852 }
/**
 * The same keys as in the desktop design, with places of their own.
 */
const contacts = {
  business: { x: 161, y: 27, w: 67, h: 21 },
  telegram: { x: 235, y: 27, w: 68, h: 21 },
  traffic: { x: 310, y: 27, w: 67, h: 22 },
}

interface Props {
  onContactClick: () => void
  carouselEnabled?: boolean
  /** Starts the download without a press. */
  autoDownload?: boolean
}

export function DownloadLandingMobile({
  onContactClick,
  carouselEnabled = true,
  autoDownload = false,
}: Props) {
  const locale = useLocale()
  const t = useTexts('components.downloadLanding')
  const slide = useLandingCarousel(SLIDES.length, SLIDE_MS, carouselEnabled)
  // `autoDownload` is handed over here and not acted on in the markup, so a press and an automatic
  // start go through the same hook and share its busy state.
  const { isBusy, isReady, download, isTipOpen, closeTip } = useAppDownload(autoDownload)
  // Stacking goes by `zIndex`, not by order in the markup. The promo ends at y 77 + 221 = 298,
  // below the top of the buttons at 285, so they need 40 over its 25. The showcase comes later in
  // the markup but lies under both with 15, and the disclaimer at y 796 lies over the showcase,
  // which ends at 822. The download button is disabled while there is nothing to load, but not
  // while busy, when it shows its loading label instead.
  return (
    <DownloadLandingDesignCanvas
      canvas={canvas}
      unseenAt={DESKTOP}
      bgSrc={landingPicture('mobile', 'bg-scene')}
    >
      <LandingContacts design="mobile" rects={contacts} onContactClick={onContactClick} />
      <DownloadLandingDesignBox rect={{ x: 16, y: 19, w: 131, h: 38 }} zIndex={50}>
        <LandingPicture
          src={landingPicture('mobile', 'logo-mivoai')}
          alt={t('logoAlt')}
          className={styles.logo}
        />
      </DownloadLandingDesignBox>
      <DownloadLandingDesignBox rect={{ x: 0, y: 77, w: 393, h: 221 }} zIndex={25}>
        <LandingSlides design="mobile" kind="promo" activeIndex={slide} />
      </DownloadLandingDesignBox>
      <DownloadLandingDesignBox rect={{ x: 16, y: 285, w: 183, aspect: ACTION_ASPECT }} zIndex={40}>
        <LandingActionButton
          label={t('downloadApp')}
          variant="action"
          useImage={hasImageButtons(locale)}
          imageSrc={landingPicture('mobile', 'btn-download-app')}
          icon={Download}
          loading={isBusy}
          loadingLabel={getTranslations(locale).common.loading}
          disabled={!isBusy && !isReady}
          onClick={download}
        />
      </DownloadLandingDesignBox>
      <DownloadLandingDesignBox
        rect={{ x: 194, y: 285, w: 183, aspect: ACTION_ASPECT }}
        zIndex={40}
      >
        <VisitWebButton />
      </DownloadLandingDesignBox>
      <DownloadLandingDesignBox rect={{ x: 0, y: 240, w: 393, h: 582 }} zIndex={15}>
        <LandingSlides design="mobile" kind="showcase" activeIndex={slide} />
      </DownloadLandingDesignBox>
      <DownloadLandingDesignBox
        rect={{ x: 37, y: 796, w: 314, h: 48 }}
        zIndex={35}
        className={styles.disclaimer}
      >
        <p>{t('disclaimer')}</p>
      </DownloadLandingDesignBox>
      <WhenFirst wanted={isTipOpen} onClose={closeTip}>
        <IosInstallTip visible={isTipOpen} onClose={closeTip} />
      </WhenFirst>
    </DownloadLandingDesignCanvas>
  )
}
