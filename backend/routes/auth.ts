import { Hono } from 'hono'
import { register, userByEmail, userByName } from '../accounts'
import { moveCoins } from '../coins/coins'
import type { Api } from '../context'
import { ok, Refusal } from '../envelope'
import { hashPassword, isPassword, passwordFault } from '../passwords'
import { bodyOf, requiredText, signedIn, textOf } from '../request'
import { openSession, tokenOf } from '../sessions'
import { sessionUserView } from '../views/user'
import { verificationAward } from './settings'

/** No mail leaves this machine: every code that would be sent is this one. */
const mailedCode = '123456'

export const auth = new Hono<Api>()

auth.post('/auth/login', async (c) => {
  const body = await bodyOf(c)
  const user = userByName(c.var.records, textOf(body.username).trim())
  if (!user || !isPassword(textOf(body.password), user.passwordHash)) {
    throw new Refusal(401, 'Incorrect username or password')
  }
  const session = openSession(c.var.records, user)
  return ok(c, {
    user: sessionUserView(c, user),
    accessToken: session.token,
    sessionID: session.id,
  })
})

auth.get('/auth/username-available', (c) => {
  const username = (c.req.query('username') ?? '').trim()
  const fault = usernameFault(username)
  if (fault) return ok(c, { available: false, message: fault })
  const taken = userByName(c.var.records, username)
  return ok(c, taken ? { available: false, message: 'Username is taken' } : { available: true })
})

function usernameFault(username: string) {
  if (username.length < 3) return 'Username must be at least 3 characters'
  if (username.length > 30) return 'Username must be at most 30 characters'
  return null
}

auth.post('/auth/register', async (c) => {
  const body = await bodyOf(c)
  const username = textOf(body.username).trim()
  const password = textOf(body.password)
  const fault = usernameFault(username) ?? passwordFault(password)
  if (fault) throw new Refusal(400, fault)
  if (userByName(c.var.records, username)) throw new Refusal(409, 'Username already exists')
  register(c.var.records, {
    username,
    password,
    language: textOf(body.preferredLanguage) || 'en',
    inviteCode: textOf(body.inviteCode).trim().toUpperCase(),
  })
  return ok(c, {})
})

auth.post('/auth/logout', async (c) => {
  signedIn(c)
  const body = await bodyOf(c)
  const asked = c.req.query('session_id') ?? (textOf(body.sessionID) || textOf(body.session_id))
  const session = c.var.records.sessions.get(tokenOf(c))
  if (!session || session.id !== asked) throw new Refusal(400, 'This session is not yours to end')
  c.var.records.sessions.delete(session.token)
  return ok(c)
})

auth.post('/auth/password-reset/request', async (c) => {
  const email = emailOf((await bodyOf(c)).email)
  // The answer is the same for an unknown address: it must not tell who has an account.
  if (userByEmail(c.var.records, email)) c.var.records.emailCodes.add(email)
  return ok(c)
})

auth.post('/auth/password-reset/verify', async (c) => {
  const body = await bodyOf(c)
  return ok(c, {
    valid: c.var.records.emailCodes.has(emailOf(body.email)) && textOf(body.token) === mailedCode,
  })
})

auth.post('/auth/password-reset/confirm', async (c) => {
  const body = await bodyOf(c)
  const email = emailOf(body.email)
  const user = userByEmail(c.var.records, email)
  if (!user || !c.var.records.emailCodes.has(email) || textOf(body.token) !== mailedCode) {
    throw new Refusal(400, 'The code is wrong or has expired')
  }
  const fault = passwordFault(textOf(body.newPassword))
  if (fault) throw new Refusal(400, fault)
  user.passwordHash = hashPassword(textOf(body.newPassword))
  c.var.records.emailCodes.delete(email)
  return ok(c)
})

auth.post('/auth/bind-email', async (c) => {
  const me = signedIn(c)
  const email = emailOf((await bodyOf(c)).email)
  const owner = userByEmail(c.var.records, email)
  if (owner && owner !== me)
    throw new Refusal(409, 'This e-mail address belongs to another account')
  if (owner && me.emailVerifiedAt !== null)
    throw new Refusal(409, 'This e-mail address is already verified')
  me.email = email
  me.emailVerifiedAt = null
  return ok(c, { message: 'Verification code sent' })
})

auth.post('/auth/verify-email', async (c) => {
  const me = signedIn(c)
  if (!me.email || textOf((await bodyOf(c)).token) !== mailedCode)
    throw new Refusal(400, 'Invalid or expired code')
  if (me.emailVerifiedAt === null) {
    me.emailVerifiedAt = c.var.records.clock.now()
    const rewarded = c.var.records.transactions.some(
      (row) => row.userId === me.id && row.referenceId === 'verify-email',
    )
    if (!rewarded)
      moveCoins(c.var.records, me, 'REWARD', verificationAward, 'E-mail verified', 'verify-email')
  }
  return ok(c, { email: me.email, verified: true })
})

function emailOf(value: unknown) {
  const email = requiredText(value, 'Please enter your e-mail address', 254).toLowerCase()
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email))
    throw new Refusal(400, 'This is not an e-mail address')
  return email
}
