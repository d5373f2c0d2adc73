import { isRecord } from '#/core/isRecord'
import { normalizeIdText, type RecordId } from '#/core/normalizeIdText'

/** One person of a following list. */
export interface FollowingEntry {
  userID?: RecordId
  id?: RecordId
  username?: string
  identifier?: string
  nickname?: string
  avatar?: string
}

const idIn = (value: unknown) =>
  typeof value === 'number' || typeof value === 'string' ? value : undefined

/** Some backends wrap the person in a record of when the following began. */
export function readFollowingEntry(item: Record<string, unknown>): FollowingEntry {
  const source = isRecord(item.following) ? item.following : item
  const either = (name: string) => (source[name] ?? item[name] ?? undefined) as string | undefined
  return {
    ...item,
    userID:
      idIn(item.userID) ?? idIn(source.userID) ?? idIn(source.userId) ?? idIn(item.followingId),
    id: idIn(source.id) ?? idIn(item.id),
    username: either('username'),
    identifier: either('identifier'),
    nickname: either('nickname'),
    avatar: (source.avatar ??
      source.profilePictureURL ??
      source.avatarUrl ??
      item.avatar ??
      item.profilePictureURL) as string | undefined,
  }
}

/** Whose row it is. */
export const followingKey = ({ userID, id }: FollowingEntry) => normalizeIdText(userID ?? id)
