import { newUser, userByName } from '../accounts'
import type { Records } from '../records'
import { demo } from './people'

/** Half of the people came by the demo account; some have made something since, one has left again. */
export function seedInvitations(records: Records) {
  const me = userByName(records, demo.username)
  if (!me) return
  const others = [...records.users.values()].filter((user) => user !== me)
  others.forEach((user, place) => {
    if (place % 5 > 2) return
    user.invitedBy = me.id
    user.inviterRewarded = place % 5 === 0
  })
  newUser(records, {
    username: 'deleted',
    closed: true,
    invitedBy: me.id,
    createdAt: records.clock.start - 12 * 86_400_000,
  })
  for (const guest of ['a phone', 'a laptop']) records.invitedGuests.set(guest, me.inviteCode)
}
