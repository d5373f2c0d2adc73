import { expect, test } from 'vitest'
import { getGroupChatLabels } from './groupChatLabels'

test.each([
  ['jp', 'members', 'メンバー{count}人'],
  ['jp', 'bindEmailRequired', 'Please bind your email first'],
  ['jp', 'operationFailed', 'Operation failed'],
  ['zh-hans', 'operationFailed', '操作失败'],
  ['zh-hant', 'memberCountLabel', '{count}位成員'],
  ['unknown', 'confirm', 'Confirm'],
] as const)('in %s, %s reads %s', (locale, key, text) => {
  expect(getGroupChatLabels(locale)[key]).toBe(text)
})
