/*
 * Shows a register button or, for someone signed in, a menu under their picture. Which one it is
 * follows from the user store, so a change of session swaps them without a reload. The menu leads
 * to the personal page or logs out, which clears the session, shows a message and goes to the home
 * page of the same language.
 */
import { LogOut, UserRound } from 'lucide-react'
import { useNavigate } from 'react-router'
import { localePath } from '#/core/language/locale'
import { getOrvaneTranslations } from '#/core/language/translations'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { useUIStore } from '#/core/useUIStore'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { homePath } from '#/navigation/paths/appPaths'
import { DropdownMenu } from '#/ui/layers/DropdownMenu'
import { toast } from '#/ui/feedback'
import { UserAvatar } from '#/ui/people/UserAvatar'
import styles from './HeaderAccountMenu.module.css'

/** The person's picture with the way to their page and out, or the way to an account. */
export function HeaderAccountMenu({ locale }: { locale: string }) {
  // Until this is true, being signed out may only mean that the session has not been restored yet.
  const restored = useAuthHydration()
  const signedIn = useUserStore(isSignedIn)
  // Read with care below: the user may be missing, and an empty nickname gives way to the
  // username.
  const user = useUserStore((session) => session.user)
  const navigate = useNavigate()
  const texts = getOrvaneTranslations(locale)

  // All hooks stand above this return, as React needs the same ones in the same order on every
  // render.
  if (!signedIn) {
    return (
      <button
        type="button"
        // Until it is known who is there, it only keeps the place.
        className={`${styles.register} ${restored ? '' : styles.unknown}`}
        onClick={() => useUIStore.getState().showLoginModal({ mode: 'register' })}
      >
        {texts.login.registerNow}
      </button>
    )
  }

  // The store is read at the time of the click, which needs no subscription.
  const logOut = () => {
    useUserStore.getState().clearAuth()
    toast.success(texts.components.common.logoutSuccess)
    void navigate(homePath(locale))
  }
  // The parameter has a capital letter because JSX takes lower-case names for HTML elements.
  const entry = (Icon: typeof LogOut, text: string) => (
    <>
      <Icon size={18} aria-hidden />
      {text}
    </>
  )
  return (
    <DropdownMenu
      label={texts.profile}
      className={styles.account}
      entries={[
        {
          key: 'profile',
          label: entry(UserRound, texts.profile),
          onSelect: () => void navigate(localePath(locale, '/personal')),
        },
        { key: 'logout', label: entry(LogOut, texts.logout), danger: true, onSelect: logOut },
      ]}
    >
      <UserAvatar
        src={user?.avatar}
        name={user?.nickname || user?.username}
        width={32}
        height={32}
      />
    </DropdownMenu>
  )
}
