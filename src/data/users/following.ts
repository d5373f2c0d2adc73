import { normalizeIdText, type RecordId } from '#/core/normalizeIdText'
import { recordReader } from '#/core/readRecord'

interface Person {
  id?: RecordId
  userID?: RecordId
  userId?: RecordId
  nickname?: string
  username?: string
  identifier?: string
  avatar?: string
  profilePictureURL?: string
  avatarUrl?: string
}

/** Some backends wrap the person in a record of when the following began. */
export interface FollowingRow extends Person {
  following?: Person | null
  followingId?: RecordId
}

const fields = {
  texts: ['nickname', 'username', 'identifier'],
  addresses: ['avatar', 'profilePictureURL', 'avatarUrl'],
} as const

export const readFollowing = recordReader<FollowingRow>({
  ...fields,
  others: { following: recordReader<Person>(fields) },
})

/** Whom a row is about: an `id` may be that of the following itself. Without any nobody's page opens. */
export function followedPerson(row: FollowingRow) {
  const { userID, userId, id } = row.following ?? row
  const person = { ...row, ...row.following }
  return {
    id: normalizeIdText(
      userID ??
        userId ??
        (row.following ? id : undefined) ??
        row.followingId ??
        row.userID ??
        row.id,
    ),
    name: person.nickname || person.username || person.identifier || '-',
    username: person.username,
    avatar: person.avatar || person.profilePictureURL || person.avatarUrl || '',
  }
}

export type FollowedPerson = ReturnType<typeof followedPerson>
