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

/**
 * For code that may have failed before, so many times. Some browsers remember that a file did not come
 * and never ask for it again, but for a new address.
 */
export async function importAnew<Code extends { default: unknown }>(
  load: () => Promise<Code>,
  failures: number,
): Promise<Code> {
  try {
    return await load()
  } catch (error) {
    const [address] = /https?:\/\/[^\s?]+\.js/.exec(String(error)) ?? []
    if (!failures || !address) throw error
    const code = (await import(/* @vite-ignore */ `${address}?again=${failures}`)) as Code
    // A file of several pieces does not say which of them is wanted.
    if (!code.default) throw error
    return code
  }
}
