import { clientMeta } from '#/core/http/apiResponse'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { useAnswer } from '#/core/requests/useAnswer'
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

/** Whatever fails stays empty by itself; the rest is shown. */
async function loadInvitations() {
  const [link, stats, list] = await Promise.all([
    getMyInvitationLink(),
    getMyInvitationStats(),
    getMyInvitationList(),
  ])
  const data: Invitations = {
    link: link.data ?? none.link,
    stats: stats.data ?? none.stats,
    records: list.data ?? none.records,
  }
  return { success: true, data, meta: clientMeta() }
}

/** Read anew when another user signs in while the page is open. */
export function useInvitations() {
  const restored = useAuthHydration()
  const userId = useCurrentUserId()
  const { data, loading } = useAnswer(loadInvitations, restored ? userId : null)
  return { ...(data ?? none), loading }
}
