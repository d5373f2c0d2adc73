import { useParams } from 'react-router'
import { safeLocal } from '#/core/safeStorage'

export const locales = ['en', 'hi', 'jp', 'pt-br', 'pt-pt', 'zh-hans', 'zh-hant'] as const
export type Locale = (typeof locales)[number]
export const defaultLocale: Locale = 'zh-hans'
export const LOCALE_STORAGE_KEY = 'locale'

export const isValidLocale = (value: unknown): value is Locale => locales.includes(value as Locale)

/** The locale of the route in view. */
export function useLocale(): Locale {
  const { locale } = useParams()
  return isValidLocale(locale) ? locale : 'en'
}

/** The language tag that browsers and screen readers know: Japanese is "jp" only here. */
export const languageTag = (locale: Locale) => (locale === 'jp' ? 'ja' : locale)

/** What stands between words: Chinese and Japanese set them without a blank. */
export const wordSpace = (locale: string) => (/^(zh|jp)/.test(locale) ? '' : ' ')

/** `localePath('en', '/creation/tools')` is "/en/creation/tools". */
export const localePath = (locale: string, path: string) => `/${locale}${path}`

/** The address in view, with all that it tells, in that language. */
export function addressIn(locale: Locale) {
  const { pathname, search, hash } = window.location
  return pathname.replace(/^\/[^/]*/, `/${locale}`) + search + hash
}

export function mapBrowserLanguageToLocale(tag?: string | null): Locale | undefined {
  const text = tag?.trim().toLowerCase() ?? ''
  const [language, subtag] = text.split(/[-_]/)
  switch (language) {
    case 'zh':
      return ['tw', 'hk', 'mo'].includes(subtag ?? '') || text.includes('hant')
        ? 'zh-hant'
        : 'zh-hans'
    case 'ja':
      return 'jp'
    case 'pt':
      return subtag === 'br' ? 'pt-br' : 'pt-pt'
    case 'hi':
    case 'en':
      return language
    default:
      return undefined
  }
}

export function resolveLocaleForFirstVisit(): Locale {
  const stored = safeLocal.get(LOCALE_STORAGE_KEY)
  if (isValidLocale(stored)) return stored
  const languages =
    typeof navigator === 'undefined' ? [] : [...(navigator.languages ?? []), navigator.language]
  const found = languages.map(mapBrowserLanguageToLocale).find(Boolean) ?? defaultLocale
  safeLocal.set(LOCALE_STORAGE_KEY, found)
  return found
}
