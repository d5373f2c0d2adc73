/** What went wrong when the code of a screen was wanted and did not come. */
const missing = new WeakSet<object>()

export const isMissingCode = (error: unknown) => missing.has(error as object)

/** Marks the failure of a screen's own code, and passes it on. */
export function noteMissingCode(error: object): never {
  missing.add(error)
  throw error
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
