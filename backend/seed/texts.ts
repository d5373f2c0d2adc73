import type { LocaleTexts } from '../records'

export const locales = ['en', 'hi', 'jp', 'pt-br', 'pt-pt', 'zh-hans', 'zh-hant'] as const

/** One text in all seven languages, in the order of the locales, on one line. */
export function t(texts: string) {
  const parts = texts.split(' | ')
  if (parts.length !== locales.length) throw new Error(`Not in seven languages: ${texts}`)
  return Object.fromEntries(locales.map((locale, place) => [locale, parts[place]])) as LocaleTexts
}
