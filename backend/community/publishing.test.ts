// @vitest-environment node
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { beforeEach, expect, it } from 'vitest'
import { manifest, mediaDir } from '../media'
import { testBackend } from '../testBackend'
import { type Caller, callerAs } from '../testClient'

/**
 * Started once, at module level, so the tests of this file talk to one server; only the signed-in
 * caller is made anew before each of them.
 */
const backend = await testBackend()
let mine: Caller

beforeEach(async () => {
  mine = await callerAs(backend)
})

const picture = { fileURL: '/media/pictures/001.webp', fileName: 'a.webp', mimeType: 'image/webp' }
const clip = { fileURL: '/media/clips/01.webm', fileName: 'a.webm', mimeType: 'video/webm' }
/**
 * Valid as it stands. Each test spreads it and changes what it is about, so a refusal can only
 * come from that change.
 */
const draft = {
  contentType: 'image',
  content: 'A lamp',
  mediaMetadata: [picture],
  tagIDs: [],
  visibility: 'public',
  publishToGallery: false,
}

// Each fault meets a different check in readPost: the text goes through auditOf, where "forbidden"
// anywhere is enough; a clip and a picture make two files where a video allows one; an empty list
// fails before files are counted against a limit.
it.each([
  ['a refused text', { content: 'forbidden lamps' }, 'Contains banned words'],
  [
    'a video beside a picture',
    { mediaMetadata: [picture, clip] },
    'A post has room for one video or for 20 pictures',
  ],
  ['nothing to look at', { mediaMetadata: [] }, 'Please add a picture or a video'],
])('refuses %s', async (_, fault, message) => {
  expect(await mine('POST', '/posts', { ...draft, ...fault })).toMatchObject({
    status: 400,
    message,
  })
})

it('refuses a picture that moderation has refused', async () => {
  const form = new FormData()
  // The bytes are a real picture, because an upload is judged by its content. The name is what
  // brings about the rejection.
  const bytes = readFileSync(join(mediaDir, manifest.pictures[0]?.file ?? ''))
  form.set('file', new File([bytes], 'reject-me.webp'))
  const { fileURL, fileName, mimeType } = (await mine('POST', '/files/upload', form)).data
  // The verdict comes later on the backend's clock. Until then the file is pending, and readPost
  // turns away only rejected files, so without this step the post would go through.
  backend.advance(5000)
  const post = { ...draft, mediaMetadata: [{ fileURL, fileName, mimeType }] }
  expect(await mine('POST', '/posts', post)).toMatchObject({
    status: 400,
    message: 'This picture shows something we do not allow',
  })
})

it('keeps what an edit does not change', async () => {
  const tag = (await mine('POST', '/tags', { name: 'lampposts' })).data
  const before = (await mine('POST', '/posts', { ...draft, tagIDs: [tag.id] })).data
  // Given before the edit, to show that the tallies of the old post outlive it.
  await mine('POST', `/posts/${before.id}/like`)
  // The media go back as the server described them; readPost matches them by address and keeps its
  // stored entries.
  await mine('PUT', `/posts/${before.id}`, {
    ...draft,
    content: 'Two lamps',
    tagIDs: [tag.id],
    mediaMetadata: before.mediaFiles,
  })
  const after = (await mine('GET', `/posts/${before.id}`)).data
  // Compares the whole post, so a field that an edit drops or resets is noticed. Only the new text
  // and the traces of the like may differ.
  expect(after).toEqual({
    ...before,
    caption: 'Two lamps',
    content: 'Two lamps',
    likesCount: 1,
    hotScore: 2,
    isLiked: true,
  })
  expect(after.tags[0].createdBy).toBe(after.author.id)
})

it('lets an edit take a work off the works wall, never hang it there', async () => {
  const { data: works } = await mine('GET', '/ai-generations/history?status=completed&size=1')
  const generationID = works[0].id
  const onWall = async () => (await mine('GET', `/ai-generations/${generationID}`)).data
  const post = { ...draft, generationID, publishToGallery: true }
  const { id } = (await mine('POST', '/posts', post)).data
  expect((await onWall()).publishToGallery).toBe(true)
  // This body names no generation, so readPost falls back on the one the old post holds; the
  // draft's "publishToGallery: false" then takes the work down.
  await mine('PUT', `/posts/${id}`, { ...draft, visibility: 'private' })
  expect((await onWall()).publishToGallery).toBe(false)
  // The same request with "true" changes nothing, since only a new post can put a work on the
  // wall.
  await mine('PUT', `/posts/${id}`, { ...draft, publishToGallery: true })
  expect((await onWall()).publishToGallery).toBe(false)
})

it('tells each person what stands in the way', async () => {
  const permission = async (call: Caller) => (await call('GET', '/posts/permission')).data
  expect(await permission(mine)).toMatchObject({ canPost: true, reason: '' })

  // A pause is the last reason permissionOf looks at, so reading about it proves that this account
  // passes all the others.
  const paused = await callerAs(backend, 'vhale')
  expect(await permission(paused)).toMatchObject({ canPost: false, agreementAccepted: true })
  expect((await paused('POST', '/posts', draft)).message).toMatch(/^Posting is paused/)

  await mine('POST', '/auth/register', { username: 'newbie', password: 'letters1' })
  const newbie = await callerAs(backend, 'newbie')
  expect(await permission(newbie)).toMatchObject({ agreementAccepted: false, emailBound: false })
  // The steps clear the reasons in the order in which permissionOf names them: guidelines, e-mail,
  // then the age of the account, which only the clock can mend.
  await newbie('POST', '/posts/agreement')
  await newbie('POST', '/auth/bind-email', { email: 'newbie@example.com' })
  await newbie('POST', '/auth/verify-email', { token: '123456' })
  expect((await permission(newbie)).reason).toBe('New accounts can post after 24 hours')
  // Exactly one day is enough: the account stays locked only while its unlock time is later than
  // now.
  backend.advance(86_400_000)
  expect((await newbie('POST', '/posts', draft)).status).toBe(200)
  expect((await permission(newbie)).dailyPostCount).toBe(1)
})
