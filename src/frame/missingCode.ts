const MARK = 'mivo:reloaded-for-code'

/** What went wrong when a part of the code was wanted and did not come. */
const missing = new WeakSet<object>()

export const isMissingCode = (error: unknown) => missing.has(error as object)

/** For code that nobody has asked for yet. */
export const forgiveMissingCode = (error: object) => missing.delete(error)

/**
 * The page that is there now knows the code of the latest release, and only a new page asks again
 * for what has failed once. Once for each address, or a broken release would reload for ever.
 */
export function reloadForCode() {
  if (!navigator.onLine) return
  try {
    if (sessionStorage.getItem(MARK) === location.pathname) return
    sessionStorage.setItem(MARK, location.pathname)
  } catch {
    return
  }
  location.reload()
}

export function watchForMissingCode() {
  window.addEventListener('vite:preloadError', ({ payload }) => {
    missing.add(payload)
    // First whoever asked for the code hears of it, and the router moves on to the new address.
    setTimeout(() => {
      if (isMissingCode(payload)) reloadForCode()
    }, 50)
  })
}
