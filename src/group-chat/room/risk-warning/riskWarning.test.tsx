/*
 * Checks the choice of the warning's text as a plain function first, then the banner together with
 * the record it shares and a faked server. The clock stands still at one moment, so a record is
 * exactly as old as the minutes given to `fetchedBefore`, and the half hour can be tested to its
 * edge.
 */
import { render, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { answer, json, refusal } from '#/test/answer'
import { GroupChatRiskWarningBanner } from './GroupChatRiskWarningBanner'
import { useRiskWarningRecord } from './riskWarningCache'
import { riskWarningText } from './riskWarningText'

const both = { en: 'Take care', 'zh-hans': '小心' }

// Columns are the name, the value, the extra part, the locale and the expected text. In "two texts
// for one language" the value's own text is spread over the extra one, so "Careful" wins. In
// "nothing", `{}` holds no texts and `speed` is no locale key, so the value itself comes back as
// plain text.
test.each<[string, string, unknown, string, string]>([
  ['a plain text', ' Take\\n  care ', undefined, 'jp', 'Take care'],
  ['a text for the language', JSON.stringify(both), undefined, 'zh-hans', '小心'],
  ['English where the language has none', JSON.stringify(both), undefined, 'hi', 'Take care'],
  ['escaped line breaks in a text', '{"en":"Take\\\\ncare"}', undefined, 'en', 'Take care'],
  ['escaped line breaks around texts', '{\\n"en":"Take care"\\n}', undefined, 'en', 'Take care'],
  ['a list', '["Take",  "care"]', undefined, 'en', '["Take", "care"]'],
  ['texts beside a plain one', 'Careful', { i18n: both }, 'en', 'Take care'],
  ['two texts for one language', '{"en":"Careful"}', { texts: both }, 'en', 'Careful'],
  ['languages of another spelling', '', { zh_hans: '小心', speed: 'fast' }, 'en', '小心'],
  ['nothing', '{}', { speed: 'fast' }, 'en', '{}'],
])('%s', (_, value, extra, locale, expected) => {
  expect(riskWarningText(value, extra, locale)).toBe(expected)
})

const now = Date.parse('2026-01-01T12:00:00Z')
/**
 * Writes into the store directly, because the storage is read only once, when the cache module
 * loads.
 */
const fetchedBefore = (minutes: number) =>
  useRiskWarningRecord.setState({
    record: { fetchedAt: now - minutes * 60_000, value: 'As it was' },
  })
const draw = () => render([1, 2].map((key) => <GroupChatRiskWarningBanner key={key} locale="en" />))
const shown = () => screen.getAllByRole('status').map((banner) => banner.getAttribute('aria-label'))

// Without fake timers this replaces only the date, so `waitFor` can still poll.
beforeEach(() => void vi.setSystemTime(now))
afterEach(() => void vi.useRealTimers())

// An age of 29 minutes is below the limit and asks nothing; 30 minutes equals it, and the
// comparison is `>=`. The first pair is unmounted so that it isn't counted among the banners of
// the second.
test('asks again after half an hour, once for all banners, and keeps the answer', async () => {
  const backend = answer({ 'GET /settings/public/group_chat_risk_warning': { value: 'New' } })
  fetchedBefore(29)
  draw().unmount()
  expect(backend).not.toHaveBeenCalled()
  fetchedBefore(30)
  draw()
  expect(shown()).toEqual(['As it was', 'As it was'])
  await waitFor(() => expect(shown()).toEqual(['New', 'New']))
  expect(backend).toHaveBeenCalledOnce()
  expect(localStorage.getItem('mivoai_group_chat_risk_warning')).toContain('New')
})

// Switching off stores an empty value, which makes the banner fall back to its label, while a
// failed request leaves the old record standing.
test.each([
  ['switched off', { value: 'New', enabled: false }, /^\[Safety Notice\]/],
  ['out of reach', () => json(refusal(500, 'No'), 500), /^As it was/],
])('a setting that is %s', async (_, setting, expected) => {
  const backend = answer({ 'GET /settings/public/group_chat_risk_warning': setting })
  fetchedBefore(31)
  draw()
  // "As it was" is on screen before the request too, so the text alone would prove nothing.
  await waitFor(() => expect(backend).toHaveBeenCalled())
  await waitFor(() => expect(shown()[0]).toMatch(expected))
})
