import type { Call, Sight } from '../context'
import { iso } from '../envelope'
import { absolute } from '../media'
import type { User } from '../records'

/** A person as everybody may see them, beside a post, a comment or a message. */
export const personView = (c: Sight, user: User) => ({
  id: user.id,
  username: user.username,
  identifier: user.identifier,
  nickname: user.nickname,
  avatar: absolute(c, user.avatar),
  preferredCountry: user.preferredCountry,
})

export const authorView = (c: Call, user: User) => ({
  ...personView(c, user),
  isFollowing: c.var.me?.following.has(user.id) ?? false,
})

/** The account as only its owner reads it. */
export const sessionUserView = (c: Call, user: User) => ({
  ...personView(c, user),
  email: user.email,
  emailVerified: user.emailVerifiedAt !== null,
  emailVerifiedAt: user.emailVerifiedAt === null ? null : iso(user.emailVerifiedAt),
  bio: user.bio,
  introduction: user.bio,
  preferredLanguage: user.preferredLanguage,
  points: user.coins,
  credits: user.coins,
  createdAt: iso(user.createdAt),
})
