const TOKEN_NAMES = ['token', 'accessToken', 'access_token', 'code']

function withoutTokens(pairs: string): string {
  const kept = pairs.split('&').filter((pair) => {
    const name = pair.split('=')[0]!
    let decoded = name
    try {
      decoded = decodeURIComponent(name)
    } catch {
      // An unreadable name is compared as written.
    }
    return !TOKEN_NAMES.includes(decoded)
  })
  return kept.join('&')
}

/**
 * Drops sign-in tokens from the query and fragment of an address that is stored or reported. An
 * address without them stays letter for letter as it was.
 */
export function stripTokens(address: string): string {
  const [, path = '', query, fragment] = /^([^?#]*)(\?[^#]*)?(#.*)?$/s.exec(address) ?? []
  const clean = (part: string | undefined) => {
    if (!part) return ''
    const rest = withoutTokens(part.slice(1))
    return rest === part.slice(1) ? part : rest && part[0] + rest
  }
  return path + clean(query) + clean(fragment)
}

/** A path, query and fragment on this origin, or null for anything that leads elsewhere. */
export function inAppPath(value: string | null | undefined): string | null {
  if (!value || typeof window === 'undefined') return null
  // The URL parser itself drops tabs and turns "\" into "/": what it makes of the text decides.
  try {
    const url = new URL(value, window.location.origin)
    if (url.origin !== window.location.origin) return null
    const path = url.pathname + url.search + url.hash
    // "//host" names a host again; a blob's path begins with its scheme.
    return /^\/(?!\/)/.test(path) ? path : null
  } catch {
    return null
  }
}

/** Mail, phone, chat and the app stores. */
const APP_SCHEMES = ['mailto:', 'tel:', 'tg:', 'market:', 'itms-apps:', 'itms-services:']

/** An address from outside in full, or null for schemes that would run something. */
export function outsideAddress(value: string): string | null {
  if (!value) return null
  try {
    const url = new URL(value, window.location.href)
    return ['http:', 'https:', ...APP_SCHEMES].includes(url.protocol) ? url.href : null
  } catch {
    return null
  }
}

/** Opens an address from outside in a new window; false where `outsideAddress` refuses it. */
export function openOutside(value: string): boolean {
  const address = outsideAddress(value)
  if (address) window.open(address, '_blank', 'noopener,noreferrer')
  return address !== null
}
