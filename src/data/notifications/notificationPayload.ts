import { parseJson } from '#/core/http/parseJson'
import { normalizeIdText } from '#/core/normalizeIdText'
import type { NotificationItem } from './notificationApi'

type Payload = Record<string, unknown>

const isRecord = (value: unknown): value is Payload => typeof value === 'object' && value !== null

/** What a notification carries besides its text: a record, or its JSON text; other text comes as `raw`. */
export function parseNotificationPayload(value: unknown): Payload | null {
  if (!value) return null
  if (isRecord(value)) return value
  const raw = String(value).trim()
  if (!raw) return null
  try {
    const parsed = parseJson(raw)
    return isRecord(parsed) ? parsed : null
  } catch {
    return { raw }
  }
}

/** The first of these that is an id; the backend writes 0 for none. */
export const firstId = (...values: unknown[]): string | null =>
  values.map(normalizeIdText).find((id) => id !== '' && id !== '0') ?? null

const groupKeys = ['groupId', 'groupID', 'group_id', 'chatGroupId']
const invitationKeys = ['invitationId', 'invitationID', 'invitation_id', 'inviteId', 'inviteID']

const valuesOf = (record: Payload, keys: string[]) => keys.map((key) => record[key])

/** The group that somebody wants to join. */
export function pickGroupApplicationId({ data, targetID }: NotificationItem) {
  const payload = parseNotificationPayload(data) ?? {}
  return firstId(...valuesOf(payload, [...groupKeys, 'targetID']), targetID)
}

/** Which group the person is invited to, and by which invitation. */
export function pickGroupInvitationIds({ data, targetID }: NotificationItem) {
  const payload = parseNotificationPayload(data) ?? {}
  const invitation = isRecord(payload.invitation) ? payload.invitation : {}
  const groupId = firstId(
    ...valuesOf(payload, groupKeys),
    ...valuesOf(invitation, ['groupId', 'groupID']),
    payload.targetID,
    targetID,
  )
  const ownId = firstId(payload.id)
  const invitationId = firstId(
    ...valuesOf(payload, invitationKeys),
    ...valuesOf(invitation, ['id', 'invitationId']),
    ownId !== groupId && ownId,
  )
  return groupId && invitationId ? { groupId, invitationId } : null
}
