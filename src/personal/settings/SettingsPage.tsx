/*
 * Draws the settings as one card of rows, with the logout button and two dialogs beside it. What a
 * row does depends on two things read from hooks: whether somebody is signed in and whether their
 * email is verified. Actions for members pass through `gated`, which asks guests to sign in, while
 * language, region, legal texts and feedback are open to everybody. Most rows navigate with a
 * transition; verifying an email and deleting the account open a dialog through the `open` state
 * instead.
 */
import {
  CircleUserRound,
  FileText,
  Globe,
  Languages,
  LockKeyhole,
  LogOut,
  Mail,
  MessageSquareText,
  ShieldCheck,
  Smartphone,
  Trash2,
} from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { openOutside } from '#/core/addresses/safeAddresses'
import { localePath, useLocale } from '#/core/language/locale'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { useSignInGate } from '#/core/session/useSignInGate'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { useEmailVerificationProfile } from '#/data/auth/useEmailVerificationProfile'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { buildFeedbackPagePath } from '#/navigation/paths/feedbackPath'
import { useNavigationTransition } from '#/navigation/NavigationTransition'
import { DomainRoutingDebugOverlay } from '#/personal/routingDebug/DomainRoutingDebugOverlay'
import { KvButton } from '#/ui/controls/KvButton'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { SettingsRow } from './SettingsRow'
import { useLogout } from './useLogout'
import { useNativeAppVersionInfo } from './useNativeAppVersionInfo'
import { RowCard } from '#/personal/RowCard'
import styles from './SettingsPage.module.css'

/**
 * Both dialogs are split off by dynamic imports, so their code is not part of the page's own
 * bundle.
 */
const EmailVerificationModal = lazyLayer(
  () => import('#/auth/email-verification/EmailVerificationModal'),
)
const AccountDeletionDialog = lazyLayer(() => import('./AccountDeletionDialog'))

/** The account's and the app's settings, and the way out. */
export default function SettingsPage() {
  const locale = useLocale()
  const t = useTexts('personal')
  const navigate = useNavigate()
  const { startNav } = useNavigationTransition()
  const restored = useAuthHydration()
  // A session counts once it has been restored from storage. Until then the page looks as it does
  // to a guest, without the rows for deletion and logout, so they do not appear and vanish again.
  const signedIn = useUserStore(isSignedIn) && restored
  const passGate = useSignInGate()
  const { verifiedEmail, isEmailVerified } = useEmailVerificationProfile()
  const app = useNativeAppVersionInfo()
  const [isLoggingOut, logOut] = useLogout()
  // One value for both dialogs, so they can never be open together.
  const [open, setOpen] = useState<'email' | 'deletion' | null>(null)

  const close = () => setOpen(null)
  // Takes a path without a language and adds it: `/personal/profile` becomes
  // `/en/personal/profile` in English.
  const go = (path: string) => startNav(localePath(locale, path))
  /** For what guests are asked to sign in for. */
  const gated = (action: () => void) => () => {
    // The gate is asked at the press and not while rendering, so the row stays visible to guests,
    // and the sign-in prompt comes when they use it.
    if (passGate()) action()
  }
  // Shared by the email row and, as long as no address is verified, by the password row, because
  // changing a password needs a verified email.
  const verifyEmail = gated(() => setOpen('email'))

  // A row given no `onPress` is plain text: the email once verified, and the version when there is
  // no update. The version row exists in the native app alone, and shows `v1.0.5` for version
  // 1.0.5. The two dialogs are mounted differently. The email modal is told through `open` whether
  // to show, whereas the deletion dialog is taken out of the tree as soon as it closes or the
  // session ends, which also discards the password typed into it.
  return (
    <div className={styles.page}>
      <DomainRoutingDebugOverlay />
      <MobilePageHeader
        title={t('settings')}
        onBack={() => void navigate(localePath(locale, '/personal'))}
      />
      <div className={`${styles.scroller} overflow-y-auto`}>
        <RowCard>
          <SettingsRow
            icon={CircleUserRound}
            label={t('settingsItems.profile')}
            onPress={gated(() => go('/personal/profile'))}
          />
          <SettingsRow
            icon={Mail}
            label={t('settingsItems.email')}
            value={verifiedEmail}
            pill={verifiedEmail ? '' : t('settingsItems.emailTag')}
            onPress={isEmailVerified ? undefined : verifyEmail}
          />
          <SettingsRow
            icon={LockKeyhole}
            label={t('settingsItems.changePassword')}
            value={isEmailVerified ? '' : t('settingsItems.changePasswordEmailHint')}
            onPress={isEmailVerified ? () => go('/auth/forgot-password?mode=change') : verifyEmail}
          />
          <SettingsRow
            icon={Languages}
            label={t('settingsItems.language')}
            onPress={() => go('/personal/settings/language')}
          />
          <SettingsRow
            icon={Globe}
            label={t('settingsItems.region')}
            onPress={() => go('/personal/settings/region')}
          />
          <SettingsRow
            icon={ShieldCheck}
            label={t('settingsItems.privacy')}
            onPress={() => go('/personal/settings/privacy')}
          />
          <SettingsRow
            icon={FileText}
            label={t('settingsItems.terms')}
            onPress={() => go('/personal/settings/terms')}
          />
          <SettingsRow
            icon={MessageSquareText}
            label={t('settingsItems.feedback')}
            onPress={() => startNav(buildFeedbackPagePath(locale, 'settings'))}
          />
          {signedIn && (
            <SettingsRow
              icon={Trash2}
              label={t('accountDeletion.entry')}
              onPress={() => setOpen('deletion')}
            />
          )}
          {app.isNativeApp && (
            <SettingsRow
              icon={Smartphone}
              label={t('settingsItems.version') ?? 'Version'}
              value={app.currentVersion && `v${app.currentVersion}`}
              pill={app.hasUpdate ? (t('settingsItems.versionNewTag') ?? 'New version') : ''}
              onPress={app.hasUpdate ? () => openOutside(app.updateUrl) : undefined}
            />
          )}
        </RowCard>
        {signedIn && (
          <KvButton className={styles.logout} disabled={isLoggingOut} onClick={logOut}>
            <LogOut size={18} aria-hidden />
            {t('settingsItems.logout')}
          </KvButton>
        )}
      </div>
      <WhenFirst wanted={open === 'email'} onClose={close}>
        <EmailVerificationModal open={open === 'email'} onClose={close} />
      </WhenFirst>
      <WhenFirst wanted={open === 'deletion'} onClose={close}>
        {signedIn && open === 'deletion' && <AccountDeletionDialog onClose={close} />}
      </WhenFirst>
    </div>
  )
}
