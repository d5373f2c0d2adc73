import { localePath } from '#/core/language/locale'
import { safeSession } from '#/core/safeStorage'
import { SIGN_IN_LEFTOVERS } from '#/core/session/useUserStore'
import { nextPath } from '#/data/auth/nextPath'
import { askProviderPage, type OAuthFlowResult, type OAuthFlowStart } from './oauthFlow'

/** Signs in with a social account in this tab, which leaves for the provider and comes back. */
export async function startOAuthLogin(start: OAuthFlowStart): Promise<OAuthFlowResult> {
  const callback = window.location.origin + localePath(start.locale, '/auth/oauth-callback')
  const wanted = nextPath(start.nextPath, '')
  if (wanted) safeSession.set(SIGN_IN_LEFTOVERS.nextPath, wanted)
  else safeSession.remove(SIGN_IN_LEFTOVERS.nextPath)
  safeSession.set(SIGN_IN_LEFTOVERS.started, '1')

  const { url, errorMessage } = await askProviderPage(start.provider, callback)
  if (!url) return { ok: false, errorMessage }
  window.location.href = url
  return { ok: true }
}

/** Whether this tab left to sign in, once: a link can lead to the callback as well. */
export function consumeOAuthStart(): boolean {
  const started = safeSession.get(SIGN_IN_LEFTOVERS.started) !== null
  safeSession.remove(SIGN_IN_LEFTOVERS.started)
  return started
}

/** The page that was wanted before the tab left, once. */
export function consumeOAuthNextPath(fallback: string): string {
  const stored = safeSession.get(SIGN_IN_LEFTOVERS.nextPath)
  safeSession.remove(SIGN_IN_LEFTOVERS.nextPath)
  return nextPath(stored, fallback)
}
