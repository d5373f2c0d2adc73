/** What went wrong when a part of the code was wanted and did not come. */
const missing = new WeakSet<object>()

export const isMissingCode = (error: unknown) => missing.has(error as object)

/** For code that nobody has asked for yet. */
export const forgiveMissingCode = (error: object) => missing.delete(error)

export function watchForMissingCode() {
  window.addEventListener('vite:preloadError', ({ payload }) => {
    missing.add(payload)
    // First whoever asked for the code hears of it, and the router moves on to the new address.
    setTimeout(() => {
      if (isMissingCode(payload)) void reloadForCode()
    }, 50)
  })
}

/** Not while the line is down: the browser's own error page has no way back into the app. */
export async function reloadPage() {
  if (await isReachable()) window.location.reload()
}

/**
 * The page that is there now knows the code of the latest release, and only a new page asks again
 * for what has failed once. Once for each address, or a broken release would reload for ever.
 */
export async function reloadForCode() {
  if ((await isReachable()) && isFirstTimeHere()) window.location.reload()
}

const isReachable = () =>
  fetch(window.location.pathname, { method: 'HEAD', cache: 'no-store' }).then(
    () => true,
    () => false,
  )

const MARK = 'mivo:reloaded-for-code'

function isFirstTimeHere(): boolean {
  try {
    if (sessionStorage.getItem(MARK) === window.location.pathname) return false
    sessionStorage.setItem(MARK, window.location.pathname)
    return true
  } catch {
    return false
  }
}
