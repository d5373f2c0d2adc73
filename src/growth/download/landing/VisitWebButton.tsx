/*
 * Links to the creation page in the visitor's language and reports the click. It is a link rather
 * than a button with a handler, so it has a real address to open.
 */
import { Globe } from 'lucide-react'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { trackLandingPageClick } from '#/data/tracking/landingEvents'
import { LandingLinkButton } from './kit/LandingLinkButton'
import { hasImageButtons, LANDING_PAGE_ID, landingPicture } from './landingPage'

/** For who would rather look around first. */
export function VisitWebButton({ className }: { className?: string }) {
  const locale = useLocale()
  const t = useTexts('components.downloadLanding')
  // The picture comes from the phone's set in both designs, since the button isn't told which one
  // it stands in.
  return (
    <LandingLinkButton
      href={localePath(locale, '/creation')}
      label={t('visitWeb')}
      variant="action"
      useImage={hasImageButtons(locale)}
      imageSrc={landingPicture('mobile', 'btn-visit-web')}
      icon={Globe}
      className={className}
      onClick={(event) =>
        trackLandingPageClick(undefined, {
          landing_page_id: LANDING_PAGE_ID,
          tab_key: 'visit_web',
          tab_name: t('visitWeb'),
          event,
        })
      }
    />
  )
}
