import { localePath } from '#/core/language/locale'
import { safeLocal, safeSession } from '#/core/safeStorage'
import { askProviderPage, type OAuthFlowResult, type OAuthFlowStart } from './oauthFlow'
import {
  OAUTH_POPUP_BROADCAST_CHANNEL,
  OAUTH_POPUP_MARK_KEY,
  OAUTH_POPUP_MESSAGE_TYPE,
  OAUTH_POPUP_NAME,
  OAUTH_POPUP_RESULT_STORAGE_KEY,
  type OAuthPopupMessage,
} from './oauthPopup'

const WIDTH = 520
const HEIGHT = 640
const POLL_MS = 400
/** The popup closes itself right after it has sent its result. */
const GRACE_MS = 1000
const LIMIT_MS = 300_000

/** One for each tab: a second press of the button uses the window again, with its copy. */
function markTab() {
  if (safeSession.get(OAUTH_POPUP_MARK_KEY)) return
  safeSession.set(OAUTH_POPUP_MARK_KEY, crypto.getRandomValues(new Uint32Array(4)).join('-'))
}

function openPopup(): Window | null {
  // Somebody went on in the window of an earlier sign-in: under its name the browser would give this
  // very page back, emptied.
  if (window.name === OAUTH_POPUP_NAME) window.name = ''
  const left = window.screenX + Math.max(0, Math.floor((window.outerWidth - WIDTH) / 2))
  const top = window.screenY + Math.max(0, Math.floor((window.outerHeight - HEIGHT) / 2))
  return window.open(
    'about:blank',
    OAUTH_POPUP_NAME,
    `width=${WIDTH},height=${HEIGHT},left=${left},top=${top},resizable=yes,scrollbars=yes,status=no,menubar=no,toolbar=no,location=no`,
  )
}

function close(popup: Window) {
  try {
    popup.close()
  } catch {
    // It may belong to the provider's pages by now.
  }
}

function isClosed(popup: Window) {
  try {
    return popup.closed
  } catch {
    return false
  }
}

function openChannel() {
  try {
    return new BroadcastChannel(OAUTH_POPUP_BROADCAST_CHANNEL)
  } catch {
    return null
  }
}

const isResult = (value: unknown): value is OAuthPopupMessage =>
  (value as OAuthPopupMessage | null)?.type === OAUTH_POPUP_MESSAGE_TYPE

function resultOf(popup: Window): Promise<OAuthFlowResult> {
  return new Promise((resolve) => {
    const channel = openChannel()
    let grace: ReturnType<typeof setTimeout> | undefined

    const finish = (result: OAuthFlowResult) => {
      channel?.close()
      window.removeEventListener('storage', onStorage)
      window.removeEventListener('message', onMessage)
      clearTimeout(limit)
      clearInterval(poll)
      clearTimeout(grace)
      safeLocal.remove(OAUTH_POPUP_RESULT_STORAGE_KEY)
      resolve(result)
    }
    const cancel = () => finish({ ok: false, cancelled: true })
    const take = (value: unknown) => {
      if (!isResult(value)) return
      const { ok, token, errorMessage, mark } = value
      const isDoubtful = !mark || mark !== safeSession.get(OAUTH_POPUP_MARK_KEY)
      finish(ok && token ? { ok: true, token, isDoubtful } : { ok: false, errorMessage })
    }
    const onStorage = ({ key, newValue }: StorageEvent) => {
      if (key !== OAUTH_POPUP_RESULT_STORAGE_KEY || !newValue) return
      try {
        take(JSON.parse(newValue))
      } catch {
        // Not written by the popup.
      }
    }
    const onMessage = ({ origin, data }: MessageEvent) => {
      if (origin === window.location.origin) take(data)
    }

    if (channel) channel.onmessage = ({ data }) => take(data)
    window.addEventListener('storage', onStorage)
    window.addEventListener('message', onMessage)
    const limit = setTimeout(cancel, LIMIT_MS)
    const poll = setInterval(() => {
      if (isClosed(popup)) grace ??= setTimeout(cancel, GRACE_MS)
    }, POLL_MS)
  })
}

/**
 * Signs in with a social account in a small window beside the page. To be called right in the
 * handler of the click: later the browser would refuse the window.
 */
export async function startOAuthPopupLogin({
  provider,
  locale,
}: OAuthFlowStart): Promise<OAuthFlowResult> {
  const callback = window.location.origin + localePath(locale, '/auth/oauth-popup-callback')
  safeLocal.remove(OAUTH_POPUP_RESULT_STORAGE_KEY)
  markTab()
  const popup = openPopup()
  if (!popup) return { ok: false, errorMessage: 'Popup blocked by browser' }

  const page = await askProviderPage(provider, callback).catch((error: unknown) => {
    close(popup)
    throw error
  })
  if (!page.url) {
    close(popup)
    return { ok: false, errorMessage: page.errorMessage }
  }
  try {
    popup.location.href = page.url
  } catch {
    close(popup)
    return { ok: false, errorMessage: 'Failed to navigate OAuth popup' }
  }
  return resultOf(popup)
}
