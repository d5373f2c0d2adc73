export interface TrackingSdk {
  track?: Record<string, ((payload: Record<string, unknown>) => void) | undefined>
}

declare global {
  interface Window {
    /** The tracking SDK, there once its script has run. Without it events are dropped. */
    WebSDK?: TrackingSdk & { setUid?: (uid: string) => void }
  }
}

const RETRY_MS = 50
const GIVE_UP_MS = 10_000

function handOver(uid: string): boolean {
  if (typeof window.WebSDK?.setUid !== 'function') return false
  try {
    window.WebSDK.setUid(uid)
  } catch {
    // Tracking never gets in anybody's way.
  }
  return true
}

/** Tells the SDK who is signed in ("" for nobody), as soon as it is there. Gives the way to call it off. */
export function setWebSdkUid(uid: string): () => void {
  if (handOver(uid)) return () => {}
  let waited = 0
  const timer = setInterval(() => {
    waited += RETRY_MS
    if (handOver(uid) || waited >= GIVE_UP_MS) clearInterval(timer)
  }, RETRY_MS)
  return () => clearInterval(timer)
}

/** Hands an event over; false when the SDK, or the method for such events, is not there. */
export function sendSdkEvent(sdk: TrackingSdk | undefined, method: string, payload: object) {
  const track = sdk?.track
  if (typeof track?.[method] !== 'function') return false
  try {
    track[method]({ ...payload })
    return true
  } catch {
    return false
  }
}

export const sendWebSdkEvent = (method: string, payload: object) =>
  sendSdkEvent(window.WebSDK, method, payload)

/** Tracking takes whole numbers from 0 up; what is no number counts as 0. */
export const wholeCount = (value?: number) =>
  value && Number.isFinite(value) && value > 0 ? Math.round(value) : 0

export const percentage = (value?: number) => Math.min(wholeCount(value), 100)

interface NavigationEvent {
  navigation_key: string
  navigation_name: string
}

export function trackNavigation(event: NavigationEvent): void {
  if (event.navigation_key && event.navigation_name) sendWebSdkEvent('navigation', event)
}

/** The trace that the download page left for the installed app; the flag says that one was found. */
export const trackAppInstall = ({ traceId = '', attributionFlag = 0 } = {}): boolean =>
  sendWebSdkEvent('appInstall', {
    trace_id: traceId,
    attribution_flag: attributionFlag === 1 ? 1 : 0,
  })
