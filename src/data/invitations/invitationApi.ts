/*
 * Asks for the user's own invitations: the link to share, the totals and the list of invited
 * people. The three calls share one helper, which builds the path, evens out the form of the
 * answer and hands it to the reader for that kind of data.
 */
import { readAnswer } from '#/core/http/getAs'
import { clientMeta, type ApiResponse } from '#/core/http/apiResponse'
import { get, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import { listReader, recordReader, type Reader } from '#/core/readRecord'
import { readPerson } from '#/data/posts/postReaders'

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
const asEnvelope = (answer: ApiResponse): ApiResponse =>
  'success' in answer ? answer : { success: true, data: answer, meta: clientMeta() }

/**
 * The envelope has to be in place before readAnswer runs. An answer with a `success` field passes
 * unchanged, even when it is false; a bare { inviteCode, link } becomes the data of a successful
 * one. `what` is the end of the path, as in /invitations/me/stats.
 */
const getMine = async <T>(read: Reader<T>, what: string, query?: Query) =>
  readAnswer(asEnvelope(await get(`/invitations/me/${what}`, query)), read)

const readLink = recordReader<InvitationLink>({ texts: ['inviteCode'], addresses: ['link'] })
const readStats = recordReader<InvitationStats>({
  counts: ['totalInvited', 'totalAwarded', 'pending'],
})
const readRecords = listReader(
  recordReader<InvitationRecord>({
    texts: ['inviteeID', 'status', 'createdAt'],
    others: { invitee: readPerson },
  }),
)

export const getMyInvitationLink = () => getMine(readLink, 'link')
export const getMyInvitationStats = () => getMine(readStats, 'stats')
export const getMyInvitationList = (page = 1, size = 20) =>
  getMine(readRecords, 'list', { page, size })
