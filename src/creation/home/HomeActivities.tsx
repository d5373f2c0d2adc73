/*
 * Draws two activity banners, one for inviting friends and one for the daily check-in. Both take
 * the same path: the activity flags decide whether the banner is drawn, a placeholder may stand in
 * for it meanwhile, and a click has to pass the sign-in gate before it navigates or opens the
 * check-in modal.
 */
import { localePath, type Locale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { useActivityFlags } from '#/data/activities/activityFlags'
import { useSignInGate } from '#/core/session/useSignInGate'
import { useNavigationTransition } from '#/navigation/NavigationTransition'
import { ActivityBanner, ActivityBannerPlace } from './ActivityBanner'

interface Props {
  locale: Locale
  /** Nothing is drawn below it yet. */
  isFirstLoad: boolean
}

/**
 * Typed by Locale, so a locale added to that type fails to compile until it has its texts here.
 */
const inviteTexts: Record<Locale, { title: string; text: string }> = {
  en: { title: 'Invite friends', text: 'Earn coins for everyone who joins' },
  hi: { title: 'दोस्तों को बुलाएं', text: 'जुड़ने वाले हर दोस्त पर कॉइन पाएं' },
  jp: { title: '友だちを招待', text: '友だちの参加でコイン獲得' },
  'pt-br': { title: 'Convide amigos', text: 'Ganhe moedas a cada amigo que entrar' },
  'pt-pt': { title: 'Convide amigos', text: 'Ganhe moedas por cada amigo que aderir' },
  'zh-hans': { title: '邀请好友', text: '每位好友加入，都有金币奖励' },
  'zh-hant': { title: '邀請好友', text: '每位好友加入，都有金幣獎勵' },
}

export function InvitationBanner({ locale, isFirstLoad }: Props) {
  const { invitationEnabled, isKnown } = useActivityFlags()
  const signedIn = useSignInGate()
  const { startNav } = useNavigationTransition()
  // While the page loads first or the flags are not known, the place is held. After that the
  // expression is false, which React draws as nothing.
  if (!invitationEnabled) return (isFirstLoad || !isKnown) && <ActivityBannerPlace />
  return (
    <ActivityBanner
      pictures={['/images/c2c-banner-pc.webp', '/images/c2c-banner-mb.webp']}
      alt="邀请好友"
      {...inviteTexts[locale]}
      onClick={() => {
        // The gate is called at the click, not while drawing, and the navigation starts only if it
        // lets the user through.
        if (signedIn()) startNav(localePath(locale, '/personal/share'))
      }}
    />
  )
}

export function CheckinBanner({ locale, isFirstLoad }: Props) {
  const t = useTexts('dailyCheckin', locale)
  const { signInEnabled, isKnown } = useActivityFlags()
  const signedIn = useSignInGate()
  // Picks the one function out of the store, so that other changes there do not redraw the banner.
  const showCheckin = useUIStore((ui) => ui.showDailyCheckinModal)
  if (!signInEnabled) return (isFirstLoad || !isKnown) && <ActivityBannerPlace />
  return (
    <ActivityBanner
      pictures={[
        '/images/daily-checkin/check-in-banner-pc.webp',
        '/images/daily-checkin/check-in-banner.webp',
      ]}
      alt="签到有礼"
      title={t('title')}
      text={t('modal.weeklyHint')}
      onClick={() => {
        if (signedIn()) showCheckin()
      }}
    />
  )
}
