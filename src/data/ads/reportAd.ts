import { generateNonce } from '#/core/generateNonce'
import { post } from '#/core/http/http'

/** Nobody waits for a report, and one that fails is lost. Examples are not counted. */
function reportAdEvent(adId: string, event: 'view' | 'click') {
  if (!adId || adId.startsWith('placeholder_')) return
  void post('/advertise/report', { adId, event, nonce: generateNonce() }, { keepalive: true })
}

export const reportAdView = (adId: string) => reportAdEvent(adId, 'view')
export const reportAdClick = (adId: string) => reportAdEvent(adId, 'click')
