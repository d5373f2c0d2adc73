import { CANCELLED, failure, isInDoubt, type ApiResponse } from '#/core/http/apiResponse'
import { safeSession } from '#/core/safeStorage'
import { sameUser } from '#/core/session/currentUser'
import { ownKey } from '#/core/session/ownStorage'

/** Whether something in that answer is younger than the order; times are those of the backend. */
export type IsSince = (answer: ApiResponse, time: string | undefined) => boolean

interface Doubt {
  sentAt: number
  isSince: IsSince
}

const STORAGE_KEY = 'mivo:doubts'
/** Whoever orders the same much later, on a page that has been loaded anew, wants another one. */
const KEPT_MS = 10 * 60_000

/** By whose they are. */
const known = new Map<string, Map<string, Doubt>>()

/**
 * The orders of whoever is signed in that have no answer: the backend may still book them. They outlive
 * the page, since people reload one that waits for long, and phones drop those that nobody looks at.
 */
function ownDoubts() {
  const key = ownKey(STORAGE_KEY)
  const stored = () =>
    ((safeSession.getJson(key) ?? []) as [string, number][])
      .filter(([, sentAt]) => Date.now() - sentAt < KEPT_MS)
      .map(([order, sentAt]) => [order, doubtSince(sentAt)] as const)
  const doubts = known.get(key) ?? new Map(stored())
  known.set(key, doubts)
  const store = () =>
    safeSession.setJson(
      key,
      [...doubts].map(([order, { sentAt }]) => [order, sentAt]),
    )
  return { doubts, store }
}

function doubtSince(sentAt: number): Doubt {
  // The clock can be put back meanwhile, and the browser's own count can rest while a phone sleeps.
  const ticks = performance.now()
  const age = () => Math.max(Date.now() - sentAt, performance.now() - ticks)
  const isSince: IsSince = ({ meta }, time) => {
    // This device's clock may be far from the backend's, whose seconds can come without their fractions.
    const start = (Date.parse(meta?.timestamp) || Date.now()) - age() - 1000
    return Date.parse(time ?? '') > start
  }
  return { sentAt, isSince }
}

/**
 * Sends what must not happen twice: a purchase, a post. When its answer is lost, `find` looks for what
 * has come of it (a success without data if there is nothing), and the same order is not sent again as
 * long as nobody can say whether it has arrived.
 */
export async function sendOnce<T>(
  order: string,
  send: () => Promise<ApiResponse<T>>,
  find: (isSince: IsSince) => Promise<ApiResponse<T>>,
): Promise<ApiResponse<T>> {
  const isSameUser = sameUser()
  const { doubts, store } = ownDoubts()
  const note = (doubt: Doubt | null) => {
    if (doubt) doubts.set(order, doubt)
    else doubts.delete(order)
    // Nothing of somebody who has logged out is kept.
    if (isSameUser()) store()
  }
  const settled = (answer: ApiResponse<T>) => {
    note(null)
    return answer
  }

  const earlier = doubts.get(order)
  if (earlier) {
    const found = await find(earlier.isSince)
    if (!isSameUser()) return failure(CANCELLED, 'Request cancelled')
    if (!found.success) return found
    if (found.data) return settled(found)
  }
  const doubt = earlier ?? doubtSince(Date.now())
  note(doubt)
  const answer = await send()
  // A refusal says nothing about an earlier one, which may have taken the coins.
  if (!isInDoubt(answer)) return answer.success || !earlier ? settled(answer) : answer
  // The records of whoever has signed in meanwhile say nothing about it.
  if (!isSameUser()) return answer
  const found = await find(doubt.isSince)
  return found.data && isSameUser() ? settled(found) : answer
}
