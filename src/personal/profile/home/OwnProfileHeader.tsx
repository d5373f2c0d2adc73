import { useEffect } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { formatStatValue } from '#/core/format/formatStatValue'
import { localePath, useLocale } from '#/core/language/locale'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { afterChanges } from '#/core/requests/optimistic'
import { useAnswer } from '#/core/requests/useAnswer'
import { useAskedAgain } from '#/core/requests/useAskedAgain'
import { useOnceQuiet } from '#/core/requests/useOnceQuiet'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { useFollowChanges } from '#/data/users/followMarks'
import { syncOwnProfile } from '#/data/users/syncOwnProfile'
import { mapStoreUserToProfile } from '#/data/users/userProfile'
import { homePath } from '#/navigation/paths/appPaths'
import {
  buildPublicUserPath,
  PROFILE_ENTRY_QUERY_KEY,
  PROFILE_ENTRY_QUERY_VALUE,
} from '#/navigation/paths/profilePaths'
import { useStepBack } from '#/navigation/history/useStepBack'
import { profileFacts } from '../header/profileFacts'
import { ProfileHeader } from '../header/ProfileHeader'
import { ProfilePicture } from '../header/ProfilePicture'
import styles from './OwnProfileHeader.module.css'

/** The signed-in person: what the session knows at once, then what the backend says. */
export function OwnProfileHeader() {
  const locale = useLocale()
  const t = useTexts('personal')
  const navigate = useNavigate()
  const [query] = useSearchParams()
  const stepBack = useStepBack(homePath(locale))
  const wasOpened = query.get(PROFILE_ENTRY_QUERY_KEY) === PROFILE_ENTRY_QUERY_VALUE

  const user = useUserStore((session) => session.user)
  const userId = useCurrentUserId()
  const creditsBalance = useUserStore((session) => session.creditsBalance)
  const { data, reload } = useAskedAgain(
    useAnswer(() => afterChanges(syncOwnProfile), userId || null),
  )
  useFollowChanges(useOnceQuiet(reload))
  const profile = data ?? mapStoreUserToProfile(user)
  const facts = profileFacts(profile, user)

  useEffect(() => {
    if (userId) void refreshCreditsBalanceFromApi()
  }, [userId])

  const go = (path: string) => () => void navigate(path)
  const following = buildPublicUserPath(locale, facts.id, { subPath: '/following' })
  const coins = creditsBalance ?? user?.points ?? user?.score ?? user?.credits ?? profile?.points
  return (
    <ProfileHeader
      picture={<ProfilePicture {...facts} />}
      nickname={facts.nickname || t('home.userUnnamed')}
      displayIdText={`ID: ${facts.username}`}
      bio={facts.bio}
      bioFallback={t('home.userLazyBio')}
      stats={[
        {
          label: t('following'),
          value: formatStatValue(facts.following),
          onClick: facts.id ? go(following) : undefined,
        },
        { label: t('followers'), value: formatStatValue(facts.followers) },
        { label: t('likes'), value: formatStatValue(facts.likes) },
        {
          label: t('points'),
          value: formatStatValue(coins),
          onClick: go(localePath(locale, '/credits/history')),
        },
      ]}
      actionSlot={
        <button
          type="button"
          className={styles.edit}
          onClick={go(localePath(locale, '/personal/profile'))}
        >
          {t('editProfile')}
        </button>
      }
      onBack={wasOpened ? stepBack : undefined}
      backAriaLabel={t('home.backAria')}
    />
  )
}
