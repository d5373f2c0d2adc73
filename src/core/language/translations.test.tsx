import { render } from '@testing-library/react'
import { expect, test } from 'vitest'
import en from '#/catalogs/en.json'
import { locales } from './locale'
import { createTexts } from './texts'
import { getOrvaneTranslations, getTranslations, mainSection } from './translations'

test('an unpacked catalog equals its file, in any language', () => {
  expect(getTranslations('en')).toEqual(en)
  for (const unknown of ['fr', 'ZH-HANS', '', null, undefined, '__proto__']) {
    expect(getTranslations(unknown)).toBe(getTranslations('en'))
  }
})

test('every language leaves the same gaps for values as English', () => {
  const gapsOf = (group: object, path = ''): [string, string][] =>
    Object.entries(group).flatMap(([key, entry]: [string, unknown]) =>
      typeof entry === 'string'
        ? [[path + key, (entry.match(/[{<]\w+[}>]/g) ?? []).sort().join()]]
        : gapsOf(entry as object, `${path}${key}.`),
    )
  const english = new Map(gapsOf(en))
  const differing = locales.flatMap((locale) =>
    gapsOf(getTranslations(locale)).filter(([path, gaps]) => (english.get(path) ?? '') !== gaps),
  )
  expect(differing).toEqual([])
})

test.each([
  [
    'a blank beside full-width punctuation',
    ['zh-hans', 'zh-hant', 'jp'],
    /[：，。！？；、（）「」] | [：，。！？；、]/,
  ],
  [
    'a blank between characters',
    ['zh-hans', 'zh-hant', 'jp'],
    /[぀-ヿ一-鿿](<\/?\w+>)* (<\/?\w+>)*[぀-ヿ一-鿿]/,
  ],
  ['another name for users', ['zh-hant'], /用戶|記錄/],
  ['another spelling of anime', ['hi'], /एनि?मे/],
] as const)('no text has %s', (_, languages, fault) => {
  const textsOf = (entry: unknown): string[] =>
    typeof entry === 'string' ? [entry] : Object.values(entry as object).flatMap(textsOf)
  const faulty = languages.flatMap((locale) =>
    textsOf(getTranslations(locale)).filter((text) => fault.test(text)),
  )
  expect(faulty).toEqual([])
})

test('a group of the locale replaces the English one whole', () => {
  const texts = getOrvaneTranslations('pt-br')
  expect(texts.rechargePage.retention).toBeUndefined()
  expect(Object.keys(texts.rechargePage)).toHaveLength(63)
  expect(texts.publish).toHaveProperty('topicTags')
  expect(texts.publish).not.toHaveProperty('saveButton')
  expect(getOrvaneTranslations('zh-hans').creation.oneStopTools.styleList).toBeUndefined()
  expect(getOrvaneTranslations('en').creation.oneStopTools.styleList).toHaveLength(10)
})

test('the second spelling of the main section gives way to the first', () => {
  const section = mainSection({ orVane: { menu: 1, login: 2 }, orvane: { menu: 3 } })
  expect(section).toEqual({ menu: 3, login: 2 })
})

test('placeholders are filled and a missing entry is left to the caller', () => {
  const t = createTexts('en', 'components.fileUpload')
  expect(t('fileTooLarge', { size: 10, file: 'a.png' })).toBe('File must be <= 10MB: a.png')
  expect(createTexts('jp', 'rechargePage')('retention.leave')).toBeUndefined()
})

test('a marked part of a text gets the element of its mark, and values stay text', () => {
  const t = createTexts('en', 'dailyCheckin.modal')
  const { container } = render(t.rich('streak', { days: '<i>3</i>' }, { highlight: <b /> }))
  expect(container.querySelector('b')?.textContent).toBe('<i>3</i>')
  expect(container.textContent).toBe('Signed in <i>3</i> days in a row')
})
