/*
 * Checks which verdict an audit answer leads to, and what `auditText` sends and how long it waits.
 * The verdict tests hand a record straight to `resolveTextAuditResult`; the last one goes through
 * a stubbed `fetch`.
 */
import { expect, test, vi } from 'vitest'
import { failure } from '#/core/http/apiResponse'
import { envelope } from '#/test/answer'
import { auditText, resolveTextAuditResult } from './textAudit'

// A refusal in either field outweighs an approval in the other, and "manual_review" outweighs
// both. Matching is exact: "Rejected" and the text "false" decide nothing.
test.each([
  [{ status: 'approved' }, 'passed'],
  [{ approved: true }, 'passed'],
  [{ status: 'rejected', approved: true }, 'rejected'],
  [{ status: 'approved', approved: false }, 'rejected'],
  [{ status: 'manual_review', approved: false }, 'unaudited'],
  [{ status: 'Rejected', approved: 'false' }, 'unaudited'],
  ['fine', 'unaudited'],
])('the verdict %j counts as %s', (record, auditStatus) => {
  expect(resolveTextAuditResult(envelope(record) as never)).toEqual({
    allowPublish: auditStatus !== 'rejected',
    auditStatus,
    auditMessage: '',
  })
})

test('the reason and the record come along, but not from an answer that failed', () => {
  const record = { id: 12, status: 'rejected', message: ' Banned ' }
  expect(resolveTextAuditResult(envelope(record) as never)).toMatchObject({
    auditMessage: 'Banned',
    auditRecordId: 12,
  })
  const open = { allowPublish: true, auditStatus: 'unaudited', auditMessage: '' }
  // The third answer carries a rejected record on a failure, which must not count.
  for (const none of [null, failure(408, ''), { ...failure(500, ''), data: record }]) {
    expect(resolveTextAuditResult(none as never)).toEqual(open)
  }
})

test('a text is sent as it stands, and given more time than other calls', async () => {
  vi.useFakeTimers()
  // Settles only on abort, so nothing but the timeout can end the call.
  const silent = vi.fn(
    (_url: string, { signal }: RequestInit) =>
      new Promise((_answer, fail) => signal!.addEventListener('abort', fail)),
  )
  vi.stubGlobal('fetch', silent)
  let ended: unknown
  void auditText({ text: ' hi ', source: '' }).then((result) => (ended = result))
  await vi.advanceTimersByTimeAsync(39_000)
  expect(ended).toBeUndefined()
  await vi.advanceTimersByTimeAsync(1_000)
  expect(ended).toMatchObject({ success: false, error: { code: 408 } })
  expect(silent.mock.calls[0]![1].body).toBe('{"text":" hi "}')
})
