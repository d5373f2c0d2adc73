import { clientMeta, type ApiResponse } from '#/core/http/apiResponse'
import { get } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'

export interface InvitationLink {
  inviteCode: string
  link: string
}

export interface InvitationStats {
  totalInvited: number
  totalAwarded: number
  /** Friends who have opened the link and not signed up yet. */
  pending: number
}

export interface InvitationRecord {
  id: RecordId
  inviteeID?: RecordId
  /** Absent for accounts that are gone. */
  invitee?: { nickname?: string; username?: string } | null
  inviterAwarded?: boolean
  /** The backend's own words. */
  status?: string
  createdAt?: string
}

/** Some backends answer these calls with the bare record. */
function asEnvelope<T extends object>(answer: ApiResponse<T>): ApiResponse<T> {
  if ('success' in answer && 'data' in answer) return answer
  return { success: true, data: answer as unknown as T, meta: clientMeta() }
}

export const getMyInvitationLink = () =>
  get<InvitationLink>('/invitations/me/link').then(asEnvelope)

export const getMyInvitationStats = () =>
  get<InvitationStats>('/invitations/me/stats').then(asEnvelope)

export const getMyInvitationList = (page = 1, size = 20) =>
  get<InvitationRecord[]>('/invitations/me/list', { page, size }).then(asEnvelope)
