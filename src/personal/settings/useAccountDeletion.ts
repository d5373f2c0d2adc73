import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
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
      const { accessToken } = useUserStore.getState()
      const answer = await userApi.deleteMe({ password })
      if (!answer.success) return showFailure(answer, t('failed'))
      onDeleted()
      toast.success(t('success'))
      // Somebody else may have signed in while the answer was on its way.
      const now = useUserStore.getState().accessToken
      if (now && now !== accessToken) return
      useUserStore.getState().clearAuth()
      if (isHere()) void navigate(localePath(locale, '/personal'), { replace: true })
    })

  return [isDeleting, deleteAccount] as const
}
