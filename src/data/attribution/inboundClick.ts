import { stripTokens } from '#/core/addresses/safeAddresses'
import { post } from '#/core/http/http'
import { isRecord } from '#/core/isRecord'
import { isNativeShell } from '#/core/native/shell'
import { safeSession } from '#/core/safeStorage'
import { whenIdle } from '#/core/whenIdle'
import { collectDeviceInfo } from './deviceInfo'
import { persistInviteCodeFromLocationSearch } from './inviteCode'
import { persistStoredUtm } from './persistStoredUtm'
import { readUtmFromLocationSearch, UTM_NAMES, type AttributionValues } from './utmAttribution'

/** The campaign that this tab has last reported. */
const MARK_KEY = 'MIVO AI_hasInboundClick'

type UtmTriple = Record<(typeof UTM_NAMES)[number], string>

/** Where storage is refused, at least this page reports a campaign once only. */
let marked: UtmTriple | null = null
let queue: Promise<void> = Promise.resolve()

/** Until all visits so far are reported, and so remembered, or have failed. */
export const inboundClicksReported = () => queue

const tripleOf = (values: Record<string, unknown>) => {
  const text = (value: unknown) => (typeof value === 'string' ? value.trim() : '')
  return Object.fromEntries(UTM_NAMES.map((name) => [name, text(values[name])])) as UtmTriple
}

function readMark(): UtmTriple | null {
  if (marked) return marked
  const stored = safeSession.getJson(MARK_KEY)
  // Earlier releases only noted that there was a report.
  if (stored === true) return tripleOf({})
  return isRecord(stored) ? tripleOf(stored) : null
}

function setMark(triple: UtmTriple) {
  marked = triple
  safeSession.setJson(MARK_KEY, triple)
}

/** The first visit of a tab, and every campaign other than the one before. */
function isNews(triple: UtmTriple) {
  const mark = readMark()
  if (!mark) return true
  return (
    UTM_NAMES.some((name) => triple[name]) && UTM_NAMES.some((name) => triple[name] !== mark[name])
  )
}

async function report(values: AttributionValues, address: string, isLeaving: boolean) {
  const triple = tripleOf({ ...values })
  if (!isNews(triple)) return
  // Asking for the graphics processor takes a cheap phone a moment.
  if (!isLeaving) await new Promise<void>((idle) => void whenIdle(idle, 2000, 300))
  const visit = { ...(await collectDeviceInfo()), ...triple, device: 'web', access_url: address }
  const { success } = await post('/stats/click/report', visit, { keepalive: true })
  if (!success) return
  persistStoredUtm(values)
  setMark(triple)
}

/** Reports a visit once for each campaign; only what the backend has taken is remembered. */
export function reportInboundClickFromUrl(address = window.location.href): void {
  const { search, searchParams } = new URL(address)
  persistInviteCodeFromLocationSearch(search)
  if (isNativeShell()) return
  const values = readUtmFromLocationSearch(search)
  if (searchParams.get('skip_inbound_click') === '1') {
    persistStoredUtm(values)
    setMark(tripleOf({ ...values }))
    return
  }
  // Who is led to the app at once is gone before the page comes to rest.
  const isLeaving = searchParams.get('auto_download') === '1'
  queue = queue.then(() => report(values, stripTokens(address), isLeaving)).catch(() => {})
}
