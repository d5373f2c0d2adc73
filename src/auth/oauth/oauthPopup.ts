import { SIGN_IN_LEFTOVERS } from '#/core/session/useUserStore'
import { readOAuthCallback } from './readOAuthCallback'

export const OAUTH_POPUP_NAME = 'mivoai_oauth_popup'
export const OAUTH_POPUP_MESSAGE_TYPE = 'mivoai:oauth-popup-result'
export const OAUTH_POPUP_BROADCAST_CHANNEL = 'mivoai-oauth-popup-result'
export const OAUTH_POPUP_RESULT_STORAGE_KEY = SIGN_IN_LEFTOVERS.popupResult

/** What the popup tells the page that waits for it. */
export interface OAuthPopupMessage {
  type: typeof OAUTH_POPUP_MESSAGE_TYPE
  ok: boolean
  token?: string
  errorMessage?: string
}

const names = {
  popup: OAUTH_POPUP_NAME,
  type: OAUTH_POPUP_MESSAGE_TYPE,
  channel: OAUTH_POPUP_BROADCAST_CHANNEL,
  storageKey: OAUTH_POPUP_RESULT_STORAGE_KEY,
}

/** Written into the static page as text like the reader it is given: it stands on its own, too. */
function handOver(read: typeof readOAuthCallback, to: typeof names) {
  const attempt = (run: () => void) => {
    try {
      run()
    } catch {
      // The other way may still work.
    }
  }
  attempt(() => {
    if (window.name !== to.popup) return
    const { ok, token, errorMessage } = read(location.search, location.hash)
    const message = ok
      ? { type: to.type, ok, token }
      : { type: to.type, ok, ...(errorMessage && { errorMessage }) }
    attempt(() => {
      const channel = new BroadcastChannel(to.channel)
      channel.postMessage(message)
      channel.close()
    })
    attempt(() => localStorage.setItem(to.storageKey, JSON.stringify(message)))
    attempt(() => window.close())
  })
}

/** On the page that the provider leads back to: hands the result to the waiting page and closes. */
export const handOverOAuthResult = () => handOver(readOAuthCallback, names)

/** The same for the static page, which does it before any of the app has loaded. */
export const handOverScript = `(${handOver})(${readOAuthCallback},${JSON.stringify(names)})`
