interface OAuthCallback {
  ok: boolean
  token: string
  /** "" when the address names no reason. */
  errorMessage: string
}

/**
 * The one way to read what a provider's pages bring back, from an address's query and fragment. It
 * is also written into a static page as text, so it stands on its own: no imports, no helpers.
 */
export function readOAuthCallback(query: string, fragment: string): OAuthCallback {
  const values = new URLSearchParams(query)
  new URLSearchParams(fragment.replace(/^#/, '')).forEach((value, name) => values.set(name, value))
  const first = (...names: string[]) => names.map((name) => values.get(name)).find(Boolean) || ''
  const status = values.get('status') || values.get('code')
  const token = first('token', 'accessToken', 'access_token')
  const accepted = status === null || ['0', 'success', 'Success'].includes(status)
  return {
    ok: accepted && token !== '',
    token,
    errorMessage: first('errorMessage', 'error_description', 'error'),
  }
}
