import { useEffect } from 'react'
import { useNavigate } from 'react-router'
import { CANCELLED } from '#/core/http/apiResponse'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { signInWithToken } from '#/data/auth/signInWithToken'
import { toast } from '#/ui/feedback'
import { AuthLoadingScreen } from './screen/AuthLoadingScreen'
import { askForAccount } from './oauth/askForAccount'
import { readOAuthCallback } from './oauth/readOAuthCallback'
import { consumeOAuthNextPath, consumeOAuthStart } from './oauth/startOAuthLogin'
import { takeCallback, takeCallbackScript } from './oauth/takeCallback'

/** Where the provider leads the whole tab back to: makes the token in the address a session. */
export default function OAuthCallbackPage() {
  const locale = useLocale()
  const navigate = useNavigate()
  const t = useTexts('components.common')

  useEffect(() => {
    const left = new AbortController()
    // Every way on replaces this address, which holds the token, in the history.
    const goTo = (path: string) => void navigate(path, { replace: true })
    const fail = (text: string) => {
      toast.error(text)
      goTo(localePath(locale, '/community'))
      useUIStore.getState().showLoginModal()
    }

    async function signIn() {
      const { search, hash } = takeCallback()
      const { ok, token } = readOAuthCallback(search, hash)
      const next = consumeOAuthNextPath(localePath(locale, '/personal'))
      // Somebody else's link can lead here as well, and would sign the user in to the sender's account.
      const agree = consumeOAuthStart() ? undefined : askForAccount(locale)
      if (!ok) return fail(t('loginFailed'))
      const answer = await signInWithToken(token, { signal: left.signal, agree })
      if (left.signal.aborted) return
      if (answer.error?.code === CANCELLED) return goTo(next)
      if (!answer.success) return fail(answer.error?.message || t('loginFailed'))
      toast.success(t('loginSuccess'))
      goTo(next)
    }

    signIn().catch(() => {
      if (!left.signal.aborted) fail(t('operationFailed'))
    })
    return () => left.abort()
  }, [locale, navigate, t])

  return (
    <>
      <script dangerouslySetInnerHTML={{ __html: takeCallbackScript }} suppressHydrationWarning />
      <AuthLoadingScreen />
    </>
  )
}
