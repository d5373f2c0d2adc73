import { askProviderPage, type OAuthFlowResult, type OAuthFlowStart } from './oauthFlow'
import { readOAuthCallback } from './readOAuthCallback'

/** The phone's system routes this address back to the app. */
export const NATIVE_OAUTH_CALLBACK_URL = 'com.mivo.mivoai://oauth-callback'

const LIMIT_MS = 300_000
/** Back in the app without a callback link by then: the person has given up. */
const RESUME_GRACE_MS = 1500

const isCallback = (url: string) =>
  url.startsWith(NATIVE_OAUTH_CALLBACK_URL) || url.includes('://oauth-callback')

function readDeepLink(url: string): OAuthFlowResult {
  const [, query = '', fragment = ''] = /^[^?#]*(\?[^#]*)?(?:#(.*))?$/s.exec(url) ?? []
  const { ok, token, errorMessage } = readOAuthCallback(query, fragment)
  return ok ? { ok, token } : { ok, errorMessage }
}

async function resultOf(providerPage: string): Promise<OAuthFlowResult> {
  const { App } = await import('@capacitor/app')
  return new Promise((resolve) => {
    let settled = false
    let resumed: ReturnType<typeof setTimeout> | undefined
    const settle = (result: OAuthFlowResult) => {
      settled = true
      clearTimeout(resumed)
      clearTimeout(limit)
      for (const listener of listeners) listener.then((handle) => handle.remove()).catch(() => {})
      resolve(result)
    }
    const cancel = () => settle({ ok: false, cancelled: true })
    const limit = setTimeout(cancel, LIMIT_MS)
    const listeners = [
      App.addListener('appUrlOpen', ({ url }) => {
        if (!settled && isCallback(url)) settle(readDeepLink(url))
      }),
      App.addListener('resume', () => {
        if (!settled) resumed ??= setTimeout(cancel, RESUME_GRACE_MS)
      }),
    ]
    window.location.href = providerPage
  })
}

/** Signs in with a social account from the phone app: out to the system's browser and back by link. */
export async function startNativeOAuthLogin({
  provider,
}: OAuthFlowStart): Promise<OAuthFlowResult> {
  const { url, errorMessage } = await askProviderPage(provider, NATIVE_OAUTH_CALLBACK_URL)
  return url ? resultOf(url) : { ok: false, errorMessage }
}
