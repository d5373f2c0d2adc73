/*
 * Draws the personal page for a guest, with dashes for figures and no list under the tabs. The
 * header and the tab strip open the login modal, while the quick actions go through openAction,
 * which picks between the login drawer, the login modal and navigation.
 */
import { useState } from 'react'
import { useSignInPrompt } from '#/core/session/useSignInPrompt'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { useNavigationTransition } from '#/navigation/NavigationTransition'
import type { PersonalTab } from '#/navigation/paths/profilePaths'
import { ProfileHeader } from '../header/ProfileHeader'
import { PersonalOffers } from './PersonalOffers'
import { PersonalQuickActions } from './PersonalQuickActions'
import { PersonalTabStrip } from './PersonalTabStrip'
import type { PersonalQuickAction } from './quickActions'
import styles from './PersonalViews.module.css'

/** The same page for guests: everything is in its place, and signing in fills it. */
export function PersonalLoggedOutView() {
  const t = useTexts('personal')
  const { startNav } = useNavigationTransition()
  const showLoginModal = useUIStore((ui) => ui.showLoginModal)
  const showLoginPromptDrawer = useUIStore((ui) => ui.showLoginPromptDrawer)
  const [tab, setTab] = useState<PersonalTab>('works')
  useSignInPrompt()

  const openAction = ({ key, href, requireAuth }: PersonalQuickAction) => {
    // Share has to be caught first: its requireAuth is true, so the check below would open the
    // modal and not the drawer.
    if (key === 'share') return showLoginPromptDrawer()
    // Notifications and settings have something to say to guests themselves.
    const speaksItself = key === 'notifications' || key === 'settings'
    // Of the actions that get this far, only tasks stops here. Recharge and feedback do not
    // require a user, and notifications and settings pass in spite of their requireAuth.
    if (requireAuth && !speaksItself) return showLoginModal()
    startNav(href)
  }
  const figures = ['following', 'followers', 'likes', 'points'] as const
  return (
    <div className={`${styles.view} overflow-y-auto`}>
      <ProfileHeader
        picture={<img src="/images/personal/logo-unlogin.webp" alt="logo" width={78} height={78} />}
        nickname={t('home.loggedOutTitle')}
        displayIdText={t('home.loggedOutSubtitle')}
        onPress={() => showLoginModal()}
        bioFallback={t('home.loggedOutBioHint')}
        stats={figures.map((name) => ({ label: t(name), value: '-' }))}
      />
      <PersonalQuickActions onOpen={openAction} />
      <PersonalOffers />
      <PersonalTabStrip
        active={tab}
        onChoose={(chosen) => {
          // The strip moves to the chosen tab even though no list appears for it, and the modal is
          // asked for on each choice.
          setTab(chosen)
          showLoginModal()
        }}
      />
    </div>
  )
}
