import { settings } from '#/core/settings'

const COMPLETE = /^(https?:\/\/|data:|blob:)/

/**
 * Every media address that is shown passes through here: paths resolve against the product's main
 * origin, or against the page's own when `absolute` is false. Applying it twice changes nothing.
 */
export function formatUrl(value: string | null | undefined, absolute = true): string {
  // Addresses come from the backend as they are: a number there is none.
  if (!value || typeof value !== 'string') return ''
  if (COMPLETE.test(value)) return value
  const path = value.startsWith('/') ? value : `/${value}`
  // A static page is drawn without an origin; the path leads to the same file.
  if (typeof window === 'undefined') return path
  try {
    return new URL(path, (absolute && settings.mainOrigin) || window.location.origin).href
  } catch (error) {
    console.error(`[tools] formatUrl failed: ${value}`, error)
    return path
  }
}
