/*
 * Keeps one answer of the server in a store for all banners and a copy of it in local storage for
 * the next page load. The store starts from that copy; a successful fetch replaces both, and
 * whoever calls decides by `fetchedAt` whether a fetch is due.
 */
import { create } from 'zustand'
import { isRecord } from '#/core/isRecord'
import { safeLocal } from '#/core/safeStorage'
import { getGroupChatRiskWarning } from '#/data/settings/publicSettings'

export interface GroupChatRiskWarningRecord {
  fetchedAt: number
  value: string
  extra?: Record<string, unknown>
}

const STORAGE_KEY = 'mivoai_group_chat_risk_warning'

function readStored(): GroupChatRiskWarningRecord | null {
  const stored = safeLocal.getJson(STORAGE_KEY)
  // A `fetchedAt` that is no number would make the age NaN, which is never `>=` the limit, so the
  // record would never be renewed.
  if (!isRecord(stored) || !Number.isFinite(stored.fetchedAt)) return null
  return {
    fetchedAt: Number(stored.fetchedAt),
    value: typeof stored.value === 'string' ? stored.value : '',
    ...(isRecord(stored.extra) && { extra: stored.extra }),
  }
}

/** The last answer of the server; all banners of the page share it. */
export const useRiskWarningRecord = create<{ record: GroupChatRiskWarningRecord | null }>()(() => ({
  record: readStored(),
}))

export const readGroupChatRiskWarningCache = () => useRiskWarningRecord.getState().record

let isFetching = false

/** Asks the server, unless somebody is asking; a failure leaves everything as it is. */
export async function fetchGroupChatRiskWarning() {
  if (isFetching) return
  // Set before the first `await`, so a second banner mounting in the same moment already finds it
  // true.
  isFetching = true
  const { success, data } = await getGroupChatRiskWarning({ priority: 'low' })
  isFetching = false
  if (!success) return
  // A warning that is off or deleted still gives a record, with an empty value and a fresh time,
  // so it isn't asked for again at once.
  const isOn = data?.enabled !== false && data?.deleted !== true
  const { value, extra } = (isOn && data) || {}
  const record: GroupChatRiskWarningRecord = {
    fetchedAt: Date.now(),
    value: typeof value === 'string' ? value : '',
    ...(isRecord(extra) && { extra }),
  }
  useRiskWarningRecord.setState({ record })
  safeLocal.setJson(STORAGE_KEY, record)
}
