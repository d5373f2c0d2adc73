// @vitest-environment node
import { beforeEach, expect, it } from 'vitest'
import { testBackend } from '../testBackend'
import { type Caller, callerOf } from '../testClient'

/**
 * All tests here share one backend, so they compare with a balance read at their start, not with
 * fixed sums.
 */
const backend = await testBackend()
let call: Caller
let me: string

// `call` is set anew each time because the test with the poor account replaces it.
beforeEach(async () => {
  const session = await backend.signIn()
  call = callerOf(backend, session.accessToken)
  me = session.user.id
})

const balance = async () =>
  Number((await call('GET', `/users/${me}/credits/balance`)).data.availableBalance)

async function toolNamed(name: string) {
  const { data } = await call('GET', '/ai-tools?size=100')
  return data.find((tool: { name: string }) => tool.name === name)
}

/**
 * Looks the tool up by name first, because the server wants its id; an unknown name throws here,
 * before anything is posted.
 */
async function start(name: string, generationParameters: object, publishToGallery = true) {
  const { id } = await toolNamed(name)
  return call('POST', '/ai-generations', { generationParameters, publishToGallery, toolID: id })
}

it('makes a picture over time, takes its price and hangs it on the works wall', async () => {
  const before = await balance()
  const { data } = await start('text_to_image', { prompt: 'a boat at sunset', ratio: '9:16' })
  const read = async () => (await call('GET', `/ai-generations/${data.id}`)).data
  const onWall = async () =>
    (await call('GET', '/gallery?sort=latest')).data.some(
      (item: { generationID: string }) => item.generationID === data.id,
    )
  expect(await read()).toMatchObject({ status: 'pending', resultUrls: [] })
  expect(await balance()).toBe(before - data.costInPoints)
  // Processing begins at 3000 and the end comes at 8000, so 4000 lies between the two.
  backend.advance(4000)
  expect((await read()).status).toBe('processing')
  expect(await onWall()).toBe(false)
  // The clock now stands 9000 after the start, past the end of the job.
  backend.advance(5000)
  const done = await read()
  expect(done.status).toBe('completed')
  const picture = await fetch(done.resultUrls[0])
  expect(picture.headers.get('content-type')).toBe('image/webp')
  expect(await onWall()).toBe(true)
  // Must equal `showingReward` in `generating.ts`; a picture that is published earns it on
  // completion.
  const reward = 1
  expect(await balance()).toBe(before - data.costInPoints + reward)
  await call('PUT', `/ai-generations/${data.id}/gallery`, { publishToGallery: false })
  expect(await onWall()).toBe(false)
})

it('charges what the price table says, under keys with dots too', async () => {
  const source = '/media/faces/01.webp'
  // A value that the price table lacks adds nothing, and without any hit `costOf` takes the base
  // price.
  for (const [duration, cost] of [
    [5, 10],
    [10, 25],
    [7, 10],
  ]) {
    expect(
      (await start('animate_photo', { source_path: source, duration })).data.costInPoints,
    ).toBe(cost)
  }
  // The prompt lies inside `input`, so an empty object there has to be noticed as a missing field.
  const missing = await start('photo_to_video_studio', { photo: source, input: {} })
  expect(missing).toMatchObject({ status: 400, message: 'Something is missing: Prompt' })
  expect(
    (await start('photo_to_video_studio', { photo: source, input: { prompt: 'wind' } })).status,
  ).toBe(200)
})

it('gives the coins back for what fails or is cancelled, and can try again', async () => {
  const before = await balance()
  // `failme` anywhere in the prompt makes the job fail when its time is up.
  const failing = (await start('text_to_image', { prompt: 'failme' })).data
  backend.advance(9000)
  expect((await call('GET', `/ai-generations/${failing.id}`)).data).toMatchObject({
    status: 'failed',
    errorMessage: expect.stringContaining('coins'),
  })
  expect(await balance()).toBe(before)
  // Trying again costs the same price a second time, since the failure had given it back.
  expect((await call('POST', `/ai-generations/${failing.id}/retry`)).data.status).toBe('pending')
  expect(await balance()).toBe(before - failing.costInPoints)
  await call('DELETE', `/ai-generations/${failing.id}`)
  expect(await balance()).toBe(before)
  // The retry's timers still fire after the deletion. They must find the work gone, or the balance
  // would end above `before` through a second refund.
  backend.advance(9000)
  expect(await balance()).toBe(before)
})

// The new account can pay for the first video but not for the second, so the same request gives
// 200 and then 402.
it('refuses when the coins are short', async () => {
  const account = { username: 'poorsoul', password: 'letters1' }
  await call('POST', '/auth/register', account)
  const { accessToken } = (await call('POST', '/auth/login', account)).data
  call = callerOf(backend, accessToken)
  const parameters = { prompt: 'waves', duration: 10 }
  expect((await start('text_to_video', parameters)).status).toBe(200)
  expect(await start('text_to_video', parameters)).toMatchObject({
    status: 402,
    message: 'Insufficient points',
  })
})

it.each([
  ['novel', { description: 'a lost umbrella' }, 'text'],
  ['ai-audio', { text: 'slow rain' }, 'audio'],
  ['text_to_video', { prompt: 'ocean' }, 'video'],
  ['film_portrait', { source_path: '/media/faces/01.webp' }, 'image'],
])('%s ends with something to see or hear', async (name, parameters, contentType) => {
  // Each row reaches a different branch of `resultOf`; the portrait starts from a library photo
  // and is retouched.
  const { data } = await start(name, parameters)
  backend.advance(9000)
  const done = (await call('GET', `/ai-generations/${data.id}`)).data
  expect(done.contentType).toBe(contentType)
  if (contentType === 'text') expect(done.result).toContain('a lost umbrella')
  else expect((await fetch(done.resultUrls[0])).headers.get('content-type')).toMatch(contentType)
})
