/*
 * Deletes the signed-in account after its password has been given. An empty password or a refused
 * request ends with a message and leaves the session alone. After a success the caller is told
 * first, then the session is cleared and the personal page replaces this one, unless another user
 * has signed in meanwhile.
 */
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { safeLocal } from '#/core/safeStorage'
import { currentUserId } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { useIsHere } from '#/core/useIsHere'
import { userApi } from '#/data/users/userApi'
import { showFailure, toast } from '#/ui/feedback'

export function useAccountDeletion(onDeleted: () => void) {
  const locale = useLocale()
  const t = useTexts('personal.accountDeletion')
  const navigate = useNavigate()
  const isHere = useIsHere()
  const [isDeleting, run] = useBusy()

  /** Takes the password as typed: blanks may belong to it. */
  const deleteAccount = (password: string) =>
    void run(async () => {
      if (!password) return toast.warning(t('passwordRequired'))
      // Noted before the request, since the store may hold another user once the answer is there.
      const userId = currentUserId()
      const answer = await userApi.deleteMe({ password })
      if (!answer.success) return showFailure(answer, t('failed'))
      onDeleted()
      // Somebody else may have signed in while the answer was on its way.
      const isSomebodyElse = currentUserId() !== '' && currentUserId() !== userId
      // Asked before the session is cleared, so that whatever clearing does to the screen cannot
      // change the answer.
      const isInView = isHere()
      // An empty current id does not count as somebody else: a session that ended meanwhile is
      // cleared all the same.
      if (!isSomebodyElse) useUserStore.getState().clearAuth()
      safeLocal.removeOf(userId)
      toast.success(t('success'))
      if (isInView && !isSomebodyElse)
        void navigate(localePath(locale, '/personal'), { replace: true })
    })

  return [isDeleting, deleteAccount] as const
}
