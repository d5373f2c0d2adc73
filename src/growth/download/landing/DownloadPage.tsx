import { useEffect, useState } from 'react'
import { useSearchParams } from 'react-router'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { trackLandingPageView } from '#/data/tracking/landingEvents'
import { useMediaQuery } from '#/ui/useMediaQuery'
import { DownloadLandingDesktop } from './DownloadLandingDesktop'
import { DownloadLandingMobile } from './DownloadLandingMobile'
import { DESKTOP, LANDING_PAGE_ID } from './landingPage'
import { reportOnceTaken } from './reportOnceTaken'
import styles from './DownloadPage.module.css'

/**
 * Where campaigns, codes and prompts lead people who want the app. Both designs are always there and
 * the window's width says which one is seen; the phone's also starts the downloads of wide windows.
 */
export default function DownloadPage() {
  const t = useTexts('components.downloadLanding')
  const isDesktop = useMediaQuery(DESKTOP)
  const [query] = useSearchParams()
  const [autoDownload] = useState(query.get('auto_download') === '1')
  const setContactOpen = useUIStore((ui) => ui.setContactOfficialOpen)
  const openContact = () => setContactOpen(true)

  useEffect(() => {
    reportOnceTaken(() => trackLandingPageView({ landing_page_id: LANDING_PAGE_ID }))
    return () => setContactOpen(false)
  }, [setContactOpen])

  return (
    <>
      <h1 className="visually-hidden">{t('pageTitle')}</h1>
      <div className={styles.phone}>
        <DownloadLandingMobile
          onContactClick={openContact}
          carouselEnabled={!isDesktop}
          autoDownload={autoDownload}
        />
      </div>
      <div className={styles.desktop}>
        <DownloadLandingDesktop onContactClick={openContact} carouselEnabled={isDesktop} />
      </div>
    </>
  )
}
