import { moveCoins } from './coins'
import { notify } from '../notify'
import type { Records, User } from '../records'

export const inviteReward = 38

export const inviteesOf = (records: Records, user: User) =>
  [...records.users.values()].filter((other) => other.invitedBy === user.id)

/** Who invited with this code; whoever signs up with it is no longer expected. */
export function acceptInvitation(records: Records, code: string) {
  const inviter = [...records.users.values()].find(
    (user) => code !== '' && user.inviteCode === code && !user.closed,
  )
  if (!inviter) return null
  const expected = [...records.invitedGuests].find(([, invitedWith]) => invitedWith === code)
  if (expected) records.invitedGuests.delete(expected[0])
  return inviter.id
}

/** The first creation of somebody who was invited is worth coins to who invited them. */
export function rewardInviter(records: Records, user: User) {
  const inviter = user.invitedBy === null ? undefined : records.users.get(user.invitedBy)
  if (!inviter || inviter.closed || user.inviterRewarded) return
  user.inviterRewarded = true
  moveCoins(records, inviter, 'REWARD', inviteReward, 'Invitation reward')
  notify(records, inviter.id, {
    type: 'system',
    title: `${inviteReward} coins for your invitation`,
    message: `${user.nickname} has made a first creation.`,
  })
}
