// @vitest-environment node
import { expect, it } from 'vitest'
import { startBackend } from './server'
import { testBackend } from './testBackend'
import { callerOf } from './testClient'

/**
 * One server for the tests below; testBackend resets it before each, which clears orders and log.
 */
const backend = await testBackend({ testControls: true })

it('lets the next answers of one route fail', async () => {
  const call = callerOf(backend)
  // The list route has one segment fewer, so calling it does not use up the single failure.
  backend.fail('GET /posts/:id', 409, 'Not today', { times: 1 })
  expect((await call('GET', '/posts')).status).toBe(200)
  expect(await call('GET', '/posts/10001')).toMatchObject({ status: 409, message: 'Not today' })
  expect((await call('GET', '/posts/10001')).status).toBe(200)
})

it('holds answers back until the reset', async () => {
  backend.delay('GET /posts', 60_000)
  let answered = false
  const answer = callerOf(backend)('GET', '/posts').then(() => (answered = true))
  // A full round trip elsewhere gives the delayed answer time to arrive if it were not held.
  await callerOf(backend)('GET', '/tags')
  expect(answered).toBe(false)
  // The reset ends the pause early, so the test does not wait a minute.
  backend.reset()
  expect(await answer).toBe(true)
})

it('tells what arrived, without the secrets', async () => {
  const { accessToken } = await backend.signIn()
  await callerOf(backend, accessToken)('POST', '/posts/10001/like?from=card', { a: 1 })
  const [call] = backend.received('POST /posts/*/like')
  expect(call).toMatchObject({ path: '/posts/10001/like', query: { from: 'card' }, body: { a: 1 } })
  expect(JSON.stringify(backend.received())).not.toContain(accessToken)
})

it('writes down nothing that people do', async () => {
  // Without testControls the watching middleware is not installed, so the log stays empty.
  const open = await startBackend()
  await callerOf(open)('GET', '/tags')
  expect(open.received()).toEqual([])
  await open.close()
})
