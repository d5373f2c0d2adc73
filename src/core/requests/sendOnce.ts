import { CANCELLED, failure, isInDoubt, type ApiResponse } from '#/core/http/apiResponse'
import { sameUser } from '#/core/session/currentUser'

/** Whether something in that answer is younger than the order; times are those of the backend. */
export type IsSince = (answer: ApiResponse, time: string | undefined) => boolean

/** Orders whose answer was lost, with the time since each was first sent: the backend may still book them. */
const doubts = new Map<string, IsSince>()

function startClock(): IsSince {
  // The clock can be put back meanwhile, and the browser's own count can rest while a phone sleeps.
  const [start, ticks] = [Date.now(), performance.now()]
  const age = () => Math.max(Date.now() - start, performance.now() - ticks)
  return ({ meta }, time) => {
    // This device's clock may be far from the backend's, whose seconds can come without their fractions.
    const sentAt = (Date.parse(meta?.timestamp) || Date.now()) - age() - 1000
    return Date.parse(time ?? '') > sentAt
  }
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
  const settled = (answer: ApiResponse<T>) => {
    doubts.delete(order)
    return answer
  }

  const doubt = doubts.get(order)
  if (doubt) {
    const found = await find(doubt)
    if (!isSameUser()) return failure(CANCELLED, 'Request cancelled')
    if (!found.success) return found
    if (found.data) return settled(found)
  }
  const isSince = doubt ?? startClock()
  const answer = await send()
  if (answer.success) return settled(answer)
  if (!isInDoubt(answer)) return answer
  doubts.set(order, isSince)
  // The records of whoever has signed in meanwhile say nothing about it.
  if (!isSameUser()) return answer
  const found = await find(isSince)
  return found.data && isSameUser() ? settled(found) : answer
}
