import { useCurrentUserId } from '#/core/session/currentUser'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { useAnswer } from '#/core/requests/useAnswer'
import { useAskedAgain } from '#/core/requests/useAskedAgain'
import {
  getMyInvitationLink,
  getMyInvitationList,
  getMyInvitationStats,
  type InvitationLink,
  type InvitationRecord,
  type InvitationStats,
} from '#/data/invitations/invitationApi'

interface Invitations {
  link: InvitationLink
  stats: InvitationStats
  records: InvitationRecord[]
}

const none: Invitations = {
  link: { inviteCode: '', link: '' },
  stats: { totalInvited: 0, totalAwarded: 0, pending: 0 },
  records: [],
}

/** Read anew when another user signs in while the page is open. */
export function useInvitations() {
  const restored = useAuthHydration()
  const userId = useCurrentUserId()
  const key = restored ? userId : null
  const link = useAskedAgain(useAnswer(getMyInvitationLink, key))
  const stats = useAskedAgain(useAnswer(getMyInvitationStats, key))
  const list = useAskedAgain(useAnswer(() => getMyInvitationList(), key))
  // Whatever fails stays empty by itself; the rest is shown.
  return {
    link: link.data ?? none.link,
    stats: stats.data ?? none.stats,
    records: list.data ?? none.records,
    loading: list.loading,
  }
}
