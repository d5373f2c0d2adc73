/*
 * Checks when a visit is reported to the click service and what is remembered of it. The replaced
 * backend hands each report's body to `reported`, and openPage loads the module afresh while the
 * browser's storage stays, which acts as a reload. Within a test the order of visits matters,
 * since each builds on what the earlier ones left.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { answer, json, refusal } from '#/test/answer'
import { fakeShell } from '#/test/fakeShell'

const MARK = 'MIVO AI_hasInboundClick'
const reported = vi.fn<(body: Record<string, string>) => unknown>()
const stored = () => JSON.parse(localStorage.getItem('mivoai_utm_attribution') ?? 'null')

beforeEach(() => {
  reported.mockReset().mockReturnValue(null)
  answer({ 'POST /stats/click/report': ({ body }: { body: never }) => reported(body) })
})

/** A new page of the same tab; `visit` waits until all reports are done. */
async function openPage() {
  // Makes the next import run the module again, so whatever it held in memory is gone.
  vi.resetModules()
  // Idle time comes with the next timer here, well within the 100 ms that a visit waits.
  vi.stubGlobal('requestIdleCallback', (run: () => void) => setTimeout(run))
  const { reportInboundClickFromUrl } = await import('./inboundClick')
  return async (...queries: string[]) => {
    for (const query of queries) reportInboundClickFromUrl(`https://a.test/en${query}`)
    await new Promise((done) => setTimeout(done, 100))
    // Emptying the list of calls makes each visit return its own reports only.
    return reported.mock.calls.splice(0).map(([{ utm_source }]) => utm_source)
  }
}

test('a campaign is reported once in a tab, and every other one anew', async () => {
  const visit = await openPage()
  expect(await visit('', '?x=1')).toEqual([''])
  expect(await visit('?utm_source=a', '?utm_source=a', '?x=2')).toEqual(['a'])
  // A channel code alone brings no report, and campaign a counts again once b has come between.
  expect(await visit('?channelCode=c', '?utm_source=b', '?utm_source=a')).toEqual(['b', 'a'])
  expect(stored()).not.toHaveProperty('channel_code')

  const visitAfterReload = await openPage()
  expect(await visitAfterReload('?utm_source=a')).toEqual([])
  // A mark of "true" names no campaign: the visit without one stays unreported, but a is reported
  // once more.
  sessionStorage.setItem(MARK, 'true')
  const visitAfterUpdate = await openPage()
  expect(await visitAfterUpdate('', '?utm_source=a')).toEqual(['a'])
})

test('a report tells the device and the address, but no sign-in', async () => {
  const visit = await openPage()
  reported.mockImplementation((body) => {
    expect(body).toMatchObject({ device: 'web', utm_medium: '', timezone: expect.any(String) })
    // The address keeps its encoded space and its hash but loses the token, while utm_source
    // itself is sent trimmed.
    expect(body.access_url).toBe('https://a.test/en?utm_source=%20a#part')
  })
  expect(await visit('?utm_source=%20a&token=SECRET#part')).toEqual(['a'])
})

test('only what the service has taken is remembered', async () => {
  const visit = await openPage()
  // The service refuses once. Neither the attribution nor the mark may be written then, so the
  // same visit is reported again.
  reported.mockReturnValueOnce(json(refusal(503, 'Down'), 503))
  expect(await visit('?utm_source=a&channelCode=c')).toEqual(['a'])
  expect([stored(), sessionStorage.getItem(MARK)]).toEqual([null, null])
  expect(await visit('?utm_source=a&channelCode=c')).toEqual(['a'])
  expect(stored()).toMatchObject({ utm_source: 'a', channel_code: 'c' })
  // A campaign name without a source is added to what is stored, and the source a remains.
  await visit('?utm_campaign=spring')
  expect(stored()).toMatchObject({ utm_source: 'a', utm_campaign: 'spring' })
})

test('who is led to the app at once is reported before the page comes to rest', async () => {
  const visit = await openPage()
  // Idle time never comes here, so only the report that does not wait for it gets through: a with
  // auto_download=1, but not b.
  vi.stubGlobal('requestIdleCallback', () => {})
  expect(await visit('?auto_download=1&utm_source=a', '?utm_source=b')).toEqual(['a'])
})

test('a visit that is counted elsewhere is remembered without a report', async () => {
  const visit = await openPage()
  const query = '?utm_source=a&skip_inbound_click='
  // The skipped visit also settles campaign a for this tab, so the plain address after it is not
  // reported either.
  expect(await visit(`${query}1`, '?utm_source=a')).toEqual([])
  expect(stored()).toMatchObject({ utm_source: 'a' })
  // Only "1" skips the report; with "true" campaign b is reported as usual.
  expect(await visit(`${query.replace('=a', '=b')}true`)).toEqual(['b'])
})

test('the phone shell keeps an invitation and reports no visit', async () => {
  fakeShell()
  const visit = await openPage()
  expect(await visit('?utm_source=a&inviteCode=FRIEND7')).toEqual([])
  expect([stored(), localStorage.getItem('mivoai_invite_code')]).toEqual([null, 'FRIEND7'])
})
