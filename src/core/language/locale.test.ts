import { expect, test, vi } from 'vitest'
import {
  LOCALE_STORAGE_KEY,
  mapBrowserLanguageToLocale,
  resolveLocaleForFirstVisit,
} from './locale'

test.each([
  ['zh-hans', ['zh-CN', 'zh', 'zh-SG', 'zh_Hans', 'zh-Hans-HK']],
  ['zh-hant', ['zh-TW', 'zh-HK', 'zh-MO', 'zh_tw', 'zh-Hant', 'zh-Hant-CN']],
  ['jp', ['ja', ' ja-JP ']],
  ['hi', ['hi', 'hi-IN']],
  ['pt-br', ['pt-BR', 'pt_br']],
  ['pt-pt', ['pt', 'pt-PT', 'pt-AO']],
  ['en', ['en', 'en-US', 'EN-gb']],
  [undefined, ['fr-FR', 'de', 'ko', 'jp', '', null, undefined]],
])('%s is for browsers in %j', (locale, tags) => {
  for (const tag of tags) expect(mapBrowserLanguageToLocale(tag)).toBe(locale)
})

test.each([
  [null, ['fr-FR', 'pt-BR', 'en'], 'fr-FR', 'pt-br'],
  [null, [], 'hi-IN', 'hi'],
  [null, ['de', 'fr'], 'de', 'zh-hans'],
  ['jp', ['en-US'], 'en-US', 'jp'],
  ['ja', ['en-US'], 'en-US', 'en'],
])('stored %s and the languages %j, %s lead to %s', (stored, languages, language, expected) => {
  vi.stubGlobal('navigator', { languages, language })
  if (stored) localStorage.setItem(LOCALE_STORAGE_KEY, stored)
  expect(resolveLocaleForFirstVisit()).toBe(expected)
  expect(localStorage.getItem(LOCALE_STORAGE_KEY)).toBe(expected)
})

test('a browser that refuses storage still gets its language', () => {
  const refuse = () => {
    throw new DOMException('Denied', 'SecurityError')
  }
  vi.stubGlobal('localStorage', { getItem: refuse, setItem: refuse, clear: () => {} })
  vi.stubGlobal('navigator', { language: 'ja' })
  expect(resolveLocaleForFirstVisit()).toBe('jp')
})
