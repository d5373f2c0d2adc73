import { stripTokens } from '#/core/addresses/safeAddresses'

/** Only a web page takes money; any other address could run something in this one. */
export function isPayUrl(url: string | null | undefined): url is string {
  try {
    return ['http:', 'https:'].includes(new URL(url ?? '').protocol)
  } catch {
    return false
  }
}

/** Leaves for the payment page, in this tab, which it leads back to; false if there is none. */
export function redirectToPayUrl(url: string | null | undefined): boolean {
  if (!isPayUrl(url)) return false
  window.location.assign(url)
  return true
}

/** The page in view, as the payment page's way back. */
export function buildSuccessUrl(): string {
  const url = new URL(stripTokens(window.location.href))
  url.searchParams.set('success', 'true')
  return url.href
}
