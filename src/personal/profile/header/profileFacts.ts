import { normalizeIdText } from '#/core/normalizeIdText'
import type { SessionUser } from '#/core/session/useUserStore'
import { getProfileUsername, type UserProfile } from '#/data/users/userProfile'

/** What a header shows of a person; the session knows more of the own one than a profile may. */
export function profileFacts(profile: UserProfile | null, user?: SessionUser | null) {
  const { userID, id, photoLikeCount = 0, videoLikeCount = 0, ...known } = profile ?? {}
  return {
    /** The account's id, "" where nothing tells it. */
    id: normalizeIdText(userID ?? id ?? user?.id),
    nickname: (known.nickname || user?.nickname || '').trim(),
    username: getProfileUsername(
      profile,
      user?.username || known.identifier || user?.identifier || '',
    ),
    bio: (known.bio || known.introduction || '').trim(),
    avatar: known.avatar || known.profilePictureURL || user?.avatar,
    following: known.followingCount ?? 0,
    followers: known.followersCount ?? 0,
    likes: photoLikeCount + videoLikeCount,
  }
}
