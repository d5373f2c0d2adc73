import { useCallback } from 'react'
import { useNavigate } from 'react-router'
import { localePath } from '#/core/language/locale'
import { useSignInGate } from '#/core/session/useSignInGate'

/**
 * The only way into the publish page: `const publish = usePublishEntry(locale)`, then `publish()` or
 * `publish('postId=7')`. Guests are asked to sign in instead, and it gives false.
 */
export function usePublishEntry(locale: string) {
  const navigate = useNavigate()
  const signedIn = useSignInGate()
  return useCallback(
    (query: string | URLSearchParams = '') => {
      if (!signedIn()) return false
      const text = String(query).replace(/^\?/, '')
      void navigate(localePath(locale, '/publish') + (text && `?${text}`))
      return true
    },
    [locale, navigate, signedIn],
  )
}
