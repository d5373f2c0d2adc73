import { recordOf, textOf } from './request'
import type { Received } from './testControls'

export interface Report {
  /** "visit", "download", "adView", "adClick", or the method of the tracking script. */
  name: string
  payload: Record<string, unknown>
  /** Whom a tracking script has named as the user; "" for guests. */
  uid?: string
}

/** What was reported in these calls and accepted: one entry per event, in the order of arrival. */
export function reportsIn(calls: Received[]): Report[] {
  const nonces = new Set<unknown>()
  return calls
    .filter(({ method, status }) => method === 'POST' && status === 200)
    .flatMap(({ path, body }): Report[] => {
      const payload = recordOf(body)
      if (path === '/stats/click/report') return [{ name: 'visit', payload }]
      if (path === '/apk/download-records') return [{ name: 'download', payload }]
      if (path === '/advertise/report' && !nonces.has(payload.nonce)) {
        nonces.add(payload.nonce)
        return [{ name: payload.event === 'view' ? 'adView' : 'adClick', payload }]
      }
      if (path === '/stats/events' && Array.isArray(payload.events)) {
        return payload.events.map(recordOf).map((event) => ({
          name: textOf(event.name),
          payload: recordOf(event.payload),
          uid: textOf(payload.uid),
        }))
      }
      return []
    })
}
