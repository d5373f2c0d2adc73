import { useSearchParams } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { homePath } from '#/navigation/paths/appPaths'
import { PROFILE_TARGET_QUERY_KEY, resolvePublicUserId } from '#/navigation/paths/profilePaths'
import { useStepBack } from '#/navigation/history/useStepBack'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { ProfileLoading } from './header/ProfileLoading'
import { ProfileUnavailable } from './public/ProfileUnavailable'
import { PublicProfile } from './public/PublicProfile'
import { usePublicUser } from './public/usePublicUser'

/** Anybody's page, for everybody. */
export default function PublicUserPage() {
  return (
    <BrowserOnly fallback={<ProfileLoading />}>
      <User />
    </BrowserOnly>
  )
}

function User() {
  const locale = useLocale()
  const t = useTexts('personal.home')
  const [query] = useSearchParams()
  const userId = resolvePublicUserId(query.get(PROFILE_TARGET_QUERY_KEY))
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
