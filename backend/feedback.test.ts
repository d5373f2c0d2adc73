// @vitest-environment node
import { beforeEach, expect, it } from 'vitest'
import { testBackend } from './testBackend'
import { type Caller, callerAs } from './testClient'

const backend = await testBackend()
let mine: Caller

beforeEach(async () => {
  mine = await callerAs(backend)
})

/**
 * Complete and valid; the refusals below each replace one field of it.
 */
const complaint = {
  feedbackType: 'complaint',
  feedbackDetail: 'The lamp is missing',
  urls: ['/media/pictures/001.webp'],
  clientInfo: { device: 'pc' },
}

it('is taken up and answered, and nobody else reads it', async () => {
  const replies = async () =>
    (await mine('GET', '/notifications?type=support_reply')).data.length as number
  // Counted beforehand, as the account may already have replies; only the difference matters.
  const earlier = await replies()
  const { id } = (await mine('POST', '/feedback', complaint)).data
  const status = async () => (await mine('GET', `/feedback/${id}`)).data.status
  // The newest entry comes first. The picture was sent as a bare path and comes back with the
  // server's address in front.
  expect((await mine('GET', '/feedback?page=1&size=50')).data[0]).toMatchObject({
    id,
    status: 'pending',
    feedbackDetail: 'The lamp is missing',
    urls: [`${backend.url}/media/pictures/001.webp`],
  })
  // The two steps meet the timers of takeUp exactly: 1 hour brings "processing", and 1 + 23 = 24
  // hours bring "resolved" together with the reply.
  backend.advance(3_600_000)
  expect(await status()).toBe('processing')
  backend.advance(23 * 3_600_000)
  expect(await status()).toBe('resolved')
  expect(await replies()).toBe(earlier + 1)
  const other = await callerAs(backend, 'yuki_t')
  // For anybody else the entry is simply not found, unlike a foreign file, which answers 403.
  expect((await other('GET', `/feedback/${id}`)).status).toBe(404)
})

// Each row breaks one rule: an unknown type, a text of spaces only, four pictures where three are
// allowed, an address that is no picture's, and a device left out, where "undefined" overrides the
// valid value in the spread.
it.each([
  [{ feedbackType: 'praise' }, 'Is this a suggestion or a complaint?'],
  [{ feedbackDetail: '  ' }, 'Please say what it is about'],
  [{ urls: Array(4).fill('/media/a.webp') }, 'Please add at most 3 pictures'],
  [{ urls: ['javascript:alert(1)'] }, 'One of the pictures cannot be used'],
  [{ clientInfo: undefined }, 'The description of the device is missing'],
])('refuses %o', async (fault, message) => {
  expect(await mine('POST', '/feedback', { ...complaint, ...fault })).toMatchObject({
    status: 400,
    message,
  })
})
