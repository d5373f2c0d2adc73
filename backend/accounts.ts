import { leaveAll } from './chat/rooms'
import { moveCoins } from './coins/coins'
import { acceptInvitation } from './coins/invitations'
import { hashPassword } from './passwords'
import type { Records, User } from './records'

export function newUser(records: Records, given: Pick<User, 'username'> & Partial<User>): User {
  const id = given.id ?? records.newId()
  const user: User = {
    id,
    profileId: `9${id}`,
    identifier: `${given.username}${id.slice(-3)}`,
    nickname: given.username,
    avatar: '',
    email: null,
    emailVerifiedAt: null,
    passwordHash: '',
    bio: '',
    preferredCountry: '',
    preferredLanguage: 'en',
    coins: 0,
    createdAt: records.clock.now(),
    inviteCode: (Number(id) * 7919).toString(36).toUpperCase().padStart(6, 'M').slice(-6),
    invitedBy: null,
    inviterRewarded: false,
    agreementAccepted: false,
    postingPaused: false,
    following: new Map(),
    otherFollowers: 0,
    closed: false,
    ...given,
  }
  records.users.set(id, user)
  return user
}

/** An account that somebody has just opened; the people of the seeds get no gift. */
export function newcomer(records: Records, given: Parameters<typeof newUser>[1]) {
  const user = newUser(records, given)
  moveCoins(records, user, 'REWARD', 60, 'Welcome gift')
  return user
}

export function register(
  records: Records,
  given: { username: string; password: string; language: string; inviteCode: string },
) {
  return newcomer(records, {
    username: given.username,
    passwordHash: hashPassword(given.password),
    preferredLanguage: given.language,
    invitedBy: acceptInvitation(records, given.inviteCode),
  })
}

export const userByName = (records: Records, username: string) =>
  [...records.users.values()].find((user) => user.username.toLowerCase() === username.toLowerCase())

export const userByEmail = (records: Records, email: string) =>
  [...records.users.values()].find(
    (user) => user.email !== null && user.email.toLowerCase() === email.toLowerCase(),
  )

export function closeAccount(records: Records, user: User) {
  leaveAll(records, user)
  Object.assign(user, {
    closed: true,
    username: `deleted-${user.id}`,
    nickname: 'Deleted user',
    avatar: '',
    bio: '',
    email: null,
    passwordHash: '',
  })
  user.following.clear()
  for (const other of records.users.values()) other.following.delete(user.id)
  for (const [token, session] of records.sessions) {
    if (session.userId === user.id) records.sessions.delete(token)
  }
  for (const post of records.posts.values()) {
    if (post.authorId === user.id) records.posts.delete(post.id)
  }
  for (const work of records.generations.values()) {
    if (work.userId === user.id) records.generations.delete(work.id)
  }
}
