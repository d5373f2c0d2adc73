import { idOf } from '#/core/normalizeIdText'
import { currentUserId, sameUser } from '#/core/session/currentUser'
import { useUserStore, type SessionUser } from '#/core/session/useUserStore'
import { createTexts } from '#/core/language/texts'
import { userApi } from '#/data/users/userApi'
import { toast } from '#/ui/feedback'

type Preference = Pick<SessionUser, 'preferredLanguage' | 'preferredCountry'>

/** Writes a preference to the account; false, with a word on it, when that has failed. */
export async function savePreference(preference: Preference, locale: string): Promise<boolean> {
  const t = createTexts(locale, 'components.common')
  const isSameUser = sameUser()
  const id = currentUserId() || idOf((await userApi.me()).data)
  const answer = id ? await userApi.update(id, preference) : null
  // What comes back after somebody else has signed in is not theirs.
  if (!isSameUser() && currentUserId() !== id) return false
  if (!answer?.success) {
    toast.error(answer?.error?.message || t('operationFailed'))
    return false
  }
  useUserStore.getState().updateUser({ id, ...preference })
  return true
}
