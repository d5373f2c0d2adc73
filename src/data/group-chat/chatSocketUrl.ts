import { getRuntimeApiBaseUrl } from '#/core/domainRouting/domainRouting'
import { settings } from '#/core/settings'

const isAddress = (text: string) => /^https?:\/\//i.test(text)

/** Where the chat line of this token is; null without one. */
export function chatSocketUrl(token: string): string | null {
  if (!token) return null
  const url = new URL('chat-groups/ws', `${absoluteBase()}/`)
  url.protocol = url.protocol === 'https:' ? 'wss:' : 'ws:'
  url.searchParams.set('token', token)
  return url.href
}

function absoluteBase() {
  const base = getRuntimeApiBaseUrl().replace(/\/$/, '')
  if (isAddress(base)) return base
  const path = base.startsWith('/') ? base : `/${base}`
  const mainOrigin = settings.mainOrigin.trim().replace(/\/$/, '')
  if (!isAddress(mainOrigin)) return window.location.origin + path.replace(/\/$/, '')
  return mainOrigin + (/^\/api(\/|$)/.test(path) ? path : '/api')
}
