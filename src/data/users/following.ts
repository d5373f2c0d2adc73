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

const idIn = (person?: Person | null) => person?.userID ?? person?.userId ?? person?.id

/** Whom a row is about. Its own ids can be those of the following, and of who follows. */
export function followedPerson(row: FollowingRow) {
  const person = { ...row, ...row.following }
  return {
    id: normalizeIdText(idIn(row.following) ?? row.followingId ?? idIn(row)),
    name: person.nickname || person.username || person.identifier || '-',
    username: person.username,
    avatar: person.avatar || person.profilePictureURL || person.avatarUrl || '',
  }
}

export type FollowedPerson = ReturnType<typeof followedPerson>
