import { useSearchParams } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { homePath } from '#/navigation/paths/appPaths'
import { PROFILE_TARGET_QUERY_KEY, resolvePublicUserId } from '#/navigation/paths/profilePaths'
import { useStepBack } from '#/navigation/history/useStepBack'
import { useInBrowser } from '#/ui/BrowserOnly'
import { ProfileLoading } from './header/ProfileLoading'
import { ProfileUnavailable } from './public/ProfileUnavailable'
import { PublicProfile } from './public/PublicProfile'
import { usePublicUser } from './public/usePublicUser'

/** Anybody's page, for everybody. */
export default function PublicUserPage() {
  const [query] = useSearchParams()
  if (!useInBrowser()) return <ProfileLoading />
  const userId = resolvePublicUserId(query.get(PROFILE_TARGET_QUERY_KEY))
  // From one to the next: each is a page of its own, to come back to.
  return <User key={userId} userId={userId} />
}

function User({ userId }: { userId: string }) {
  const locale = useLocale()
  const t = useTexts('personal.home')
  const stepBack = useStepBack(homePath(locale))
  const { profile, posts, isLoading, error, reload } = usePublicUser(userId)

  if (!userId) return <ProfileUnavailable text={t('followingInvalidUser')} onBack={stepBack} />
  if (isLoading) return <ProfileLoading />
  if (profile) {
    return <PublicProfile {...{ userId, profile, posts }} onBack={stepBack} />
  }
  return (
    <ProfileUnavailable
      text={error ? error.message || t('publicProfileLoadFailed') : t('publicProfileNotFound')}
      onBack={stepBack}
      onRetry={reload}
    />
  )
}
