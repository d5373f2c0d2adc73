import type { SessionUser } from '#/core/session/useUserStore'

/** The public record of a person; an own one also tells the coins. */
export interface UserProfile {
  /** The profile's id; `userID` is the account's. */
  id?: number | string
  userID?: number | string
  username?: string
  /** The account's handle, shown where there is no `username`. */
  identifier?: string
  nickname?: string
  avatar?: string
  profilePictureURL?: string
  bio?: string
  introduction?: string
  email?: string | null
  preferredCountry?: string
  preferredLanguage?: string
  followersCount?: number
  followingCount?: number
  postsCount?: number
  photoLikeCount?: number
  videoLikeCount?: number
  points?: number | string
  isFollowing?: boolean
}

/** The counters and the other name under which the backend may send each. */
const COUNTERS = {
  followersCount: 'followerCount',
  followingCount: 'following_count',
  postsCount: 'postCount',
  photoLikeCount: 'photo_like_count',
  videoLikeCount: 'video_like_count',
} as const

export function normalizeProfile(record: UserProfile): UserProfile {
  const given = record as Record<string, unknown>
  const counts = Object.entries(COUNTERS).map(([name, alias]) => [
    name,
    Number(given[name] ?? given[alias] ?? 0),
  ])
  return { ...record, ...(Object.fromEntries(counts) as Partial<UserProfile>) }
}

export const getProfileUsername = (profile?: UserProfile | null, fallback?: string): string =>
  profile?.username || fallback || '-'

/** The fields that a profile and the session's user have in common. */
const SHARED = [
  'bio',
  'identifier',
  'introduction',
  'nickname',
  'preferredCountry',
  'preferredLanguage',
  'username',
] as const

const pickShared = (from: UserProfile | SessionUser) =>
  Object.fromEntries(SHARED.map((name) => [name, from[name]])) as Pick<
    SessionUser,
    (typeof SHARED)[number]
  >

/** What the own page shows until the profile has arrived. */
export const mapStoreUserToProfile = (user?: SessionUser | null): UserProfile | null =>
  user
    ? { ...pickShared(user), id: user.id, avatar: user.avatar, profilePictureURL: user.avatar }
    : null

/** Only what the answer holds: a field that it lacks is no news, and `id` is not the account's. */
export function mapProfileToStoreUser(profile: UserProfile): Partial<SessionUser> {
  const { userID, avatar, profilePictureURL, email } = profile
  const fields: Partial<SessionUser> = {
    ...pickShared(profile),
    id: userID == null ? undefined : String(userID),
    avatar: avatar || (profilePictureURL ?? avatar),
    email,
  }
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined))
}

/** Whether the session's user has to learn something from the profile. */
export function hasProfileDiffWithStore(profile: UserProfile, user?: SessionUser | null): boolean {
  if (!user) return true
  const known = user as Record<string, unknown>
  return Object.entries(mapProfileToStoreUser(profile)).some(
    ([name, value]) => (value ?? '') !== (known[name] ?? ''),
  )
}
