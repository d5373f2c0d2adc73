import { CANCELLED, failure, isInDoubt, type ApiResponse } from '#/core/http/apiResponse'
import { currentUserId, sameUser } from '#/core/session/currentUser'
import { wait } from '#/core/wait'
import { canBeOf, isUnderWay, orderInDoubt, startOrder, type DoubtfulOrder } from './orderInDoubt'

/** Whether a record in that answer, made at that time, can have come of the order. */
type CanBeIt = (answer: ApiResponse, record: unknown, time: string | undefined) => boolean

const running = new Map<string, Promise<ApiResponse<unknown>>>()

/** Between two looks for an order that another page has under way. */
const LOOK_AGAIN_MS = 2000
const LEAVING_MS = 100

interface Order<T> {
  /** The same for all that must not happen twice. */
  name: string
  send: () => Promise<ApiResponse<T>>
  /** Looks for what has come of it: a success without data if there is nothing. */
  find: (canBeIt: CanBeIt, figure: number | undefined) => Promise<ApiResponse<T>>
  /** Tells the order from others, as so many coins do. `find` gets that of the first try. */
  figure?: number
  /** Nobody wants a second one like it: the first is looked for even if it has had its answer. */
  isUnique?: boolean
}

/**
 * Sends what must not happen twice: a purchase, a post. When its answer is lost, `find` looks for what
 * has come of it, and the same order is not sent again as long as nobody can say whether it has arrived.
 * Whoever orders the same while it is under way gets its answer.
 */
export function sendOnce<T>(order: Order<T>): Promise<ApiResponse<T>> {
  const key = `${currentUserId()} ${order.name}`
  const answer = running.get(key) ?? sendOrFind(order).finally(() => running.delete(key))
  running.set(key, answer)
  return answer as Promise<ApiResponse<T>>
}

async function sendOrFind<T>({ name, send, find, figure, isUnique }: Order<T>) {
  const isSameUser = sameUser()
  const known = orderInDoubt(name)
  const look = (order: DoubtfulOrder) =>
    find((...record) => canBeOf(order, ...record), order.figure)
  const settled = (answer: ApiResponse<T>, order: DoubtfulOrder) => {
    known.settle(answer)
    if (isUnique) known.keep({ ...order, underWaySince: undefined })
    return answer
  }

  let doubt = known.find()
  while (doubt) {
    const found = await look(doubt)
    if (!isSameUser()) return failure(CANCELLED, 'Request cancelled')
    if (!found.success) return found
    if (found.data) return settled(found, doubt)
    // Sent by another tab, or before the page was loaded anew.
    if (!isUnderWay(doubt)) break
    await wait(LOOK_AGAIN_MS)
    // Once that tab has had its answer, a last look tells what has come of it.
    doubt = known.find() ?? { ...doubt, underWaySince: undefined }
  }

  // Refused there, it is in doubt no longer.
  doubt = known.find()
  const first = doubt ?? startOrder(figure)
  known.keep({ ...first, underWaySince: Date.now() })
  const answer = await send()
  if (answer.success) return settled(answer, first)
  if (!isInDoubt(answer) && !doubt) {
    known.forget()
    return answer
  }
  // A page that is being left loses its answers as well, and ends during this pause: the next page
  // then finds the order still under way.
  if (isInDoubt(answer)) await wait(LEAVING_MS)
  const order = { ...(known.find() ?? first), underWaySince: undefined }
  known.keep(order)
  // The records of whoever has signed in meanwhile say nothing about it.
  if (!isInDoubt(answer) || !isSameUser()) return answer
  const found = await look(order)
  return found.data && isSameUser() ? settled(found, order) : answer
}
