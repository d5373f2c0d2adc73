// @vitest-environment node
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { beforeEach, expect, it } from 'vitest'
import { manifest, mediaDir } from '../media'
import { testBackend } from '../testBackend'
import { type Caller, callerAs, callerOf } from '../testClient'

const backend = await testBackend()
let call: Caller

beforeEach(async () => {
  call = await callerAs(backend)
})

const picture = readFileSync(join(mediaDir, manifest.pictures[0]?.file ?? ''))

/**
 * Sends the same picture under any name unless other content is given, so a test can vary name and
 * bytes separately.
 */
function upload(name: string, content: BlobPart = picture) {
  const form = new FormData()
  form.set('file', new File([content], name))
  form.set('category', 'image')
  return call('POST', '/files/upload', form)
}

// The file name picks the verdict. "stuck.webp" is still pending after the five seconds that
// settle the other two.
it.each([
  ['sea.webp', 'approved'],
  ['reject-me.webp', 'rejected'],
  ['stuck.webp', 'pending'],
])('%s is %s after a while', async (name, verdict) => {
  const { data } = await upload(name)
  expect(data.moderationStatus).toBe('pending')
  backend.advance(5000)
  expect((await call('GET', `/files/${data.id}`)).data.moderationStatus).toBe(verdict)
  // The list begins with the newest file, so this upload has to be in front of those of earlier
  // tests.
  expect((await call('GET', '/files/me?category=image')).data[0].id).toBe(data.id)
})

// The name says HTML but the bytes are WebP, and the answer has to follow the bytes; "nosniff"
// keeps a browser from deciding otherwise.
it('serves an upload as what it is, in parts too', async () => {
  const { fileURL } = (await upload('page.html')).data
  const part = await fetch(fileURL, { headers: { range: 'bytes=2-5' } })
  expect(part.status).toBe(206)
  expect(part.headers.get('content-type')).toBe('image/webp')
  expect(part.headers.get('x-content-type-options')).toBe('nosniff')
  // Both ends of a range count, so 2-5 is four bytes, while the end of subarray is left out: hence
  // 6.
  expect(Buffer.from(await part.arrayBuffer())).toEqual(picture.subarray(2, 6))
})

it('refuses what is no picture, video or sound', async () => {
  // The reverse case: a picture's name on a piece of text.
  expect((await upload('photo.png', '<script>alert(1)</script>')).status).toBe(415)
  // Here the bytes are the valid picture, so the name alone brings about this answer.
  expect((await upload('4451.png')).message).toContain('4451')
})

it('keeps people’s files to themselves', async () => {
  const { id } = (await upload('mine.webp')).data
  const other = await callerAs(backend, 'yuki_t')
  // A signed-in stranger gets 403 for reading and for deleting; a guest gets 401.
  expect((await other('GET', `/files/${id}`)).status).toBe(403)
  expect((await other('DELETE', `/files/${id}`)).status).toBe(403)
  expect((await callerOf(backend)('GET', '/files/me')).status).toBe(401)
})
