/*
 * Draws the contact buttons of either design from one table, with the places handed in by the
 * design. A press is reported first and then passed to `onContactClick`, which isn't told which
 * button it was; the report alone carries that.
 */
import { Handshake, Send, TrendingUp } from 'lucide-react'
import type { MouseEvent } from 'react'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { trackLandingPageClick } from '#/data/tracking/landingEvents'
import { DownloadLandingDesignBox, type DesignRect } from './kit/DownloadLandingDesignBox'
import { LandingActionButton } from './kit/LandingActionButton'
import { hasImageButtons, LANDING_PAGE_ID, landingPicture } from './landingPage'

/**
 * `as const` keeps the keys literal, so `rects` must have a place for each one: a new entry here
 * fails to compile until both designs give it a rect.
 */
const contacts = [
  {
    key: 'business',
    text: 'businessCooperation',
    picture: 'btn-business-cooperation',
    icon: Handshake,
  },
  { key: 'telegram', text: 'officialTelegram', picture: 'btn-official-telegram', icon: Send },
  {
    key: 'traffic',
    text: 'trafficPartnership',
    picture: 'btn-traffic-partnership',
    icon: TrendingUp,
  },
] as const

interface Props {
  design: 'mobile' | 'desktop'
  rects: Record<(typeof contacts)[number]['key'], DesignRect>
  onContactClick: () => void
}

/** Three doors to the same people; the reports tell which one was taken. */
export function LandingContacts({ design, rects, onContactClick }: Props) {
  const t = useTexts('components.downloadLanding')
  const useImage = hasImageButtons(useLocale())
  const open = (key: string, label: string, event: MouseEvent) => {
    // `tab_key` stays the same in every language, such as `contact_telegram`, while `tab_name` is
    // the label as the visitor saw it.
    trackLandingPageClick(undefined, {
      landing_page_id: LANDING_PAGE_ID,
      tab_key: `contact_${key}`,
      tab_name: label,
      event,
    })
    onContactClick()
  }
  return contacts.map(({ key, text, picture, icon }) => (
    <DownloadLandingDesignBox key={key} rect={rects[key]} zIndex={50}>
      <LandingActionButton
        label={t(text)}
        variant="contact"
        useImage={useImage}
        imageSrc={landingPicture(design, picture)}
        icon={icon}
        hoverScale={design === 'desktop'}
        onClick={(event) => open(key, t(text), event)}
      />
    </DownloadLandingDesignBox>
  ))
}
