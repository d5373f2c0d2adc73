import { safeSession } from '#/core/safeStorage'
import { ownKey } from '#/core/session/ownStorage'

const STORAGE_KEY = 'mivo:orders'
/** Whoever writes the same much later, on a page that has been loaded anew, wants another one. */
const KEPT_MS = 10 * 60_000

interface Stored {
  /** With the time when each was first sent. */
  orders: [string, number][]
  taken: string[]
  seenUntil: number
}

/** The clock can be put back meanwhile, and the browser's own count can rest while a phone sleeps. */
export function stopwatch(time = Date.now()) {
  const ticks = performance.now()
  return () => Math.max(Date.now() - time, performance.now() - ticks)
}

function recall(key: string) {
  const stored = safeSession.getJson(key) as Stored | null
  const isRecent = ([, sentAt]: [string, number]) => Date.now() - sentAt < KEPT_MS
  return {
    /** Orders without an answer, with the time since each was first sent: the backend may still book them. */
    doubts: new Map(
      stored?.orders.filter(isRecent).map(([order, sentAt]) => [order, stopwatch(sentAt)]),
    ),
    /** The jobs that orders have led to. */
    taken: new Set(stored?.taken),
    /** When the newest job that the person has seen was made, by the backend's clock. */
    seenUntil: stored?.seenUntil ?? 0,
  }
}

const known = new Map<string, ReturnType<typeof recall>>()

/**
 * What is known of the orders of whoever is signed in. It outlives the page: people reload one that
 * waits for long, and phones drop those that nobody looks at.
 */
export function ownOrders() {
  const key = ownKey(STORAGE_KEY)
  const own = known.get(key) ?? recall(key)
  known.set(key, own)
  return own
}

export function storeOwnOrders() {
  const { doubts, taken, seenUntil } = ownOrders()
  const orders = [...doubts].map(([order, age]): [string, number] => [order, Date.now() - age()])
  const stored: Stored = { orders, taken: [...taken], seenUntil }
  safeSession.setJson(ownKey(STORAGE_KEY), stored)
}

/** The task lists have shown all jobs made until then: whoever orders the same again wants another one. */
export function noteSeenJobs(until: number) {
  const own = ownOrders()
  if (until <= own.seenUntil) return
  own.seenUntil = until
  storeOwnOrders()
}
