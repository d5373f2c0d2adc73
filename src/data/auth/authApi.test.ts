import { expect, test } from 'vitest'
import { answer, json, refusal } from '#/test/answer'
import { authApi } from './authApi'

const failing = (status: number) => () => json(refusal(status, `No ${status}`), status)

test.each([
  [404, { data: { available: true } }, 2],
  [500, { error: { code: 500 } }, 1],
])('after a %i the username is asked elsewhere only when that says so', async (code, result, n) => {
  const backend = answer({
    'GET /auth/username-available': failing(code),
    'GET /auth/username_available': ({ url }: { url: URL }) => ({
      available: url.searchParams.get('username') === 'a b',
    }),
  })
  expect(await authApi.checkUsernameAvailable('a b')).toMatchObject(result)
  expect(backend).toHaveBeenCalledTimes(n)
})

test('signing out tries every form of the session id', async () => {
  const seen: unknown[] = []
  answer({
    'POST /auth/logout': ({ url, body }: { url: URL; body: unknown }) => {
      seen.push(url.search || body)
      return seen.length < 3 ? failing(400)() : null
    },
  })
  expect((await authApi.logout('S')).success).toBe(true)
  expect(seen).toEqual(['?session_id=S', { sessionID: 'S' }, { session_id: 'S' }])
})

test('a token that is none is missing', async () => {
  answer({ 'POST /auth/login': { user: { id: 7 }, accessToken: {}, sessionID: 8 } })
  const { data } = await authApi.login({ username: 'ann', password: 'letters1' })
  expect(data).toEqual({ user: { id: 7 }, sessionID: '8' })
})
