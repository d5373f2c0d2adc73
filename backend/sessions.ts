/*
 * Opens sessions under a random bearer token and leads a token from the request header back to its
 * user.
 */
import { randomBytes } from 'node:crypto'
import type { Call } from './context'
import type { Records, User } from './records'

export function openSession(records: Records, user: User) {
  const session = {
    id: records.newId(),
    token: randomBytes(24).toString('base64url'),
    userId: user.id,
  }
  records.sessions.set(session.token, session)
  return session
}

export const tokenOf = (c: Call) =>
  /^Bearer (.+)$/i.exec(c.req.header('authorization') ?? '')?.[1] ?? ''

/**
 * An unknown token, or a session whose user is gone, gives null.
 */
export function userOfToken(records: Records, token: string): User | null {
  const session = records.sessions.get(token)
  return (session && records.users.get(session.userId)) ?? null
}
