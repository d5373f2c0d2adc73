// @vitest-environment node
import { expect, it, describe } from 'vitest'
import { testBackend } from './testBackend'
import { callerOf } from './testClient'

const backend = await testBackend()
const guest = callerOf(backend)

const account = { username: 'newbie', password: 'letters1' }

async function registered() {
  await guest('POST', '/auth/register', account)
  const { data } = await guest('POST', '/auth/login', account)
  return callerOf(backend, data.accessToken)
}

describe('accounts', () => {
  it('go from registration to sign-out', async () => {
    const name = '/auth/username-available?username=newbie'
    expect((await guest('GET', name)).data.available).toBe(true)
    expect((await guest('POST', '/auth/register', account)).status).toBe(200)
    expect((await guest('GET', name)).data.available).toBe(false)
    expect(await guest('POST', '/auth/register', account)).toMatchObject({
      status: 409,
      message: 'Username already exists',
    })

    const { data } = await guest('POST', '/auth/login', account)
    const call = callerOf(backend, data.accessToken)
    expect((await call('GET', '/users/me')).data).toMatchObject({ username: 'newbie', email: null })
    await call('POST', `/auth/logout?session_id=${data.sessionID}`)
    expect((await call('GET', '/users/me')).status).toBe(401)
  })

  it.each([
    ['short1', 'Password must be at least 8 characters'],
    ['onlyletters', 'Password must include both letters and numbers'],
  ])('refuse the password %s', async (password, message) => {
    expect(await guest('POST', '/auth/register', { username: 'newbie', password })).toMatchObject({
      status: 400,
      message,
    })
  })

  it('get a new password by e-mail, once per code', async () => {
    const email = 'demo@example.com'
    const change = { email, token: '123456', newPassword: 'changed99' }
    expect((await guest('POST', '/auth/password-reset/confirm', change)).status).toBe(400)
    await guest('POST', '/auth/password-reset/request', { email })
    const verify = (token: string) => guest('POST', '/auth/password-reset/verify', { email, token })
    expect((await verify('000000')).data.valid).toBe(false)
    expect((await verify('123456')).data.valid).toBe(true)
    expect((await guest('POST', '/auth/password-reset/confirm', change)).status).toBe(200)

    const signIn = (password: string) =>
      guest('POST', '/auth/login', { username: 'demo', password })
    expect((await signIn('demo1234')).status).toBe(401)
    expect((await signIn('changed99')).status).toBe(200)
    expect((await guest('POST', '/auth/password-reset/confirm', change)).status).toBe(400)
  })

  it('are rewarded for a verified address once', async () => {
    const call = await registered()
    const coins = async () => (await call('GET', '/users/me')).data.points
    const before = await coins()
    for (const email of ['one@example.com', 'two@example.com']) {
      await call('POST', '/auth/bind-email', { email })
      expect((await call('GET', '/users/me')).data).toMatchObject({ email, emailVerified: false })
      expect((await call('POST', '/auth/verify-email', { token: '654321' })).status).toBe(400)
      expect((await call('POST', '/auth/verify-email', { token: '123456' })).data.verified).toBe(
        true,
      )
    }
    expect(await coins()).toBe(before + 30)
    expect((await call('POST', '/auth/bind-email', { email: 'demo@example.com' })).status).toBe(409)
  })

  it('can be deleted with the password, and leave nothing that breaks', async () => {
    const { accessToken, user } = await backend.signIn('yuki_t')
    const call = callerOf(backend, accessToken)
    expect((await call('DELETE', '/users/me', { password: 'wrong' })).status).toBe(400)
    expect((await call('DELETE', '/users/me', { password: 'demo1234' })).status).toBe(200)
    expect((await call('GET', '/users/me')).status).toBe(401)
    expect((await guest('GET', `/user-profiles/${user.id}`)).data).toBeNull()
    expect((await guest('GET', `/posts?userID=${user.id}`)).data).toEqual([])
    expect((await guest('GET', '/posts?size=300')).status).toBe(200)
  })

  it('change only their own record', async () => {
    const call = await registered()
    const { data } = await call('GET', '/users/me')
    expect((await call('PUT', '/users/1002', { nickname: 'Me now' })).status).toBe(403)
    await call('PUT', `/users/${data.id}`, { nickname: 'Newbie the Great' })
    expect((await guest('GET', `/user-profiles/${data.id}`)).data.nickname).toBe('Newbie the Great')
    expect((await call('GET', '/users/1002/credits/balance')).status).toBe(403)
  })
})

describe('social sign-in', () => {
  const begin = (callback: string) =>
    guest('POST', '/auth/oauth/authurl', { provider: 'google', callback })

  const choose = async (callback: string, choice: string) => {
    const { url } = (await begin(callback)).data
    const body = new URLSearchParams({
      state: new URL(url).searchParams.get('state') ?? '',
      choice,
    })
    const answer = await fetch(url, { method: 'POST', body, redirect: 'manual' })
    return answer.headers.get('location') ?? ''
  }

  it('hands a working token to the callback, or the refusal', async () => {
    const callback = `${backend.url}/en/auth/oauth-popup-callback`
    const agreed = await choose(callback, 'demo')
    expect(agreed.startsWith(`${callback}#status=0&token=`)).toBe(true)
    const call = callerOf(backend, agreed.split('token=')[1])
    expect((await call('GET', '/users/me')).data.username).toBe('demo')
    expect(await choose('com.mivo.mivoai://oauth-callback', 'refuse')).toContain('?status=1&')
  })

  it('sends nobody’s token to another place', async () => {
    for (const callback of [
      'https://elsewhere.test/en/auth/oauth-callback',
      `${backend.url}/en/creation`,
    ]) {
      expect((await begin(callback)).status).toBe(400)
    }
  })
})
