import { SIGN_IN_LEFTOVERS } from '#/core/session/useUserStore'
import { readOAuthCallback } from './readOAuthCallback'
import { takeCallback, takeCallbackScript } from './takeCallback'

export const OAUTH_POPUP_NAME = 'mivoai_oauth_popup'
export const OAUTH_POPUP_MESSAGE_TYPE = 'mivoai:oauth-popup-result'
export const OAUTH_POPUP_BROADCAST_CHANNEL = 'mivoai-oauth-popup-result'
export const OAUTH_POPUP_RESULT_STORAGE_KEY = SIGN_IN_LEFTOVERS.popupResult

/**
 * Where the tab that opens the popup puts a mark of its own: the popup starts with a copy and gives it
 * back, a window that a foreign page has opened has none.
 */
export const OAUTH_POPUP_MARK_KEY = 'mivoai:oauth-popup-mark'

/** What the popup tells the page that waits for it. */
export interface OAuthPopupMessage {
  type: typeof OAUTH_POPUP_MESSAGE_TYPE
  ok: boolean
  token?: string
  errorMessage?: string
  mark?: string
}

const names = {
  popup: OAUTH_POPUP_NAME,
  type: OAUTH_POPUP_MESSAGE_TYPE,
  channel: OAUTH_POPUP_BROADCAST_CHANNEL,
  storageKey: OAUTH_POPUP_RESULT_STORAGE_KEY,
  markKey: OAUTH_POPUP_MARK_KEY,
} as const

/** Written into the static page as text like the reader it is given: it stands on its own, too. */
function handOver(
  { search, hash }: ReturnType<typeof takeCallback>,
  read: typeof readOAuthCallback,
  to: typeof names,
) {
  const attempt = (run: () => void) => {
    try {
      run()
    } catch {
      // The other way may still work.
    }
  }
  attempt(() => {
    if (window.name !== to.popup) return
    const { ok, token, errorMessage } = read(search, hash)
    const message: OAuthPopupMessage = ok
      ? { type: to.type, ok, token }
      : { type: to.type, ok, ...(errorMessage && { errorMessage }) }
    attempt(() => {
      const mark = sessionStorage.getItem(to.markKey)
      if (mark) message.mark = mark
    })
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
export const handOverOAuthResult = () => handOver(takeCallback(), readOAuthCallback, names)

/** The same for the static page, which does it before any of the app has loaded. */
export const handOverScript = `(${handOver})(${takeCallbackScript},${readOAuthCallback},${JSON.stringify(names)})`
