// @vitest-environment node
import { expect, it } from 'vitest'
import { WebSocket } from 'ws'
import { testBackend } from '../testBackend'

const backend = await testBackend()

const join = (token: string) =>
  new WebSocket(`${backend.url.replace('http', 'ws')}/api/chat-groups/ws?token=${token}`)

it('lets in who is signed in, and nobody else', async () => {
  const stranger = join('made-up')
  expect(await new Promise((done) => stranger.on('close', done))).toBe(1008)

  const member = join((await backend.signIn()).accessToken)
  await new Promise((done) => member.on('open', done))
  await new Promise((done) => member.on('pong', done) && member.ping())
  expect(member.readyState).toBe(WebSocket.OPEN)
  member.terminate()
})
