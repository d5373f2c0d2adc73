import { expect, test } from 'vitest'
import { resolveToolText } from './toolText'

const text = { en: 'Brush', 'zh-hans': '画笔', zh_hant: '畫筆', 'pt-br': 'Pincel', hi: '', jp: 7 }

test.each([
  ['pt-br', 'Pincel'],
  ['zh-hant', '畫筆'],
  ['en', 'Brush'],
  ['hi', '画笔'],
  ['jp', '画笔'],
  [undefined, '画笔'],
])('a page in %s reads %s', (locale, read) =>
  expect(resolveToolText(text as never, locale)).toBe(read),
)

test('an empty text gives way to the fallback', () =>
  expect([null, '', {}].map((empty) => resolveToolText(empty, 'en', 'seed'))).toEqual(
    Array(3).fill('seed'),
  ))
