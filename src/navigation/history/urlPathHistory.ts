import { stripTokens } from '#/core/addresses/safeAddresses'
import { isValidLocale } from '#/core/language/locale'
import { safeLocal } from '#/core/safeStorage'
import { ownKey, readOwn } from '#/core/session/ownStorage'

/** A visited path below the locale with its query; people send the list along with feedback. */
export interface UrlPathHistoryEntry {
  path: string
  at: string
}

const STORAGE_KEY = 'feedback-url-path-history'
const KEPT = 50

const isEntry = (value: unknown): value is UrlPathHistoryEntry => {
  const entry = value as Partial<UrlPathHistoryEntry> | null
  return typeof entry?.path === 'string' && typeof entry.at === 'string'
}

function read(): UrlPathHistoryEntry[] {
  const stored = readOwn(STORAGE_KEY)
  return Array.isArray(stored) ? stored.filter(isEntry).slice(-KEPT) : []
}

function pathBelowLocale(pathname: string): string {
  const [first, ...rest] = pathname.split('/').filter(Boolean)
  if (first === undefined || isValidLocale(first)) return `/${rest.join('/')}`
  return pathname.startsWith('/') ? pathname : `/${pathname}`
}

export function pushUrlPathHistory(pathname: string, query = ''): void {
  const path = stripTokens(pathBelowLocale(pathname) + (query === '?' ? '' : query))
  const visits = read()
  if (visits[visits.length - 1]?.path === path) return
  const visit = { path, at: new Date().toISOString() }
  safeLocal.setJson(ownKey(STORAGE_KEY), [...visits, visit].slice(-KEPT))
}

/** The latest visits, newest first; all of them for a limit that is no number above 0. */
export function getUrlPathHistory(limit = KEPT): UrlPathHistoryEntry[] {
  const count = limit > 0 ? Math.floor(limit) : 0
  return read().slice(-count).reverse()
}
