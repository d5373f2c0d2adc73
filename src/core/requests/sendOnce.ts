import { CANCELLED, failure, isInDoubt, type ApiResponse } from '#/core/http/apiResponse'
import { currentUserId, sameUser } from '#/core/session/currentUser'
import { wait } from '#/core/wait'
import { canBeOf, isUnderWay, orderInDoubt, startOrder, type DoubtfulOrder } from './orderInDoubt'

/** Whether the order can have made this record, which that answer brought; `time` is when it was made. */
type CanBeIt = (answer: ApiResponse, record: unknown, time: string | undefined) => boolean

const running = new Map<string, Promise<ApiResponse<unknown>>>()

/** Between two looks for an order that another page has under way, and between its signs of life. */
const LOOK_AGAIN_MS = 2000
/** A page that is being left ends within this time. */
const LEAVING_MS = 100

interface Order<T> {
  /** The same for all that must not happen twice. */
  name: string
  send: () => Promise<ApiResponse<T>>
  /** Looks among the person's records for what the order has made; a success without data: nothing. */
  find: (canBeIt: CanBeIt, figure: number | undefined) => Promise<ApiResponse<T>>
  /** Helps `find` to know the record, such as the number of coins. It always gets that of the first try. */
  figure?: number
  /** Never wanted a second time, even after an answer: it is looked for before it is sent. */
  isUnique?: boolean
}

/**
 * Sends what must not happen twice: a purchase, a post. When its answer is lost, `find` looks for what
 * it has made, and the same order is not sent again as long as nobody can say whether it has arrived.
 * The same order, placed again while it is under way, gets its answer.
 */
export function sendOnce<T>(order: Order<T>): Promise<ApiResponse<T>> {
  const key = `${currentUserId()} ${order.name}`
  const answer = running.get(key) ?? sendOrFind(order).finally(() => running.delete(key))
  running.set(key, answer)
  return answer as Promise<ApiResponse<T>>
}

async function sendOrFind<T>({ name, send, find, figure, isUnique }: Order<T>) {
  const isSameUser = sameUser()
  const note = orderInDoubt(name)
  const look = (order: DoubtfulOrder) =>
    find((...record) => canBeOf(order, ...record), order.figure)
  const settle = (answer: ApiResponse<T>, order: DoubtfulOrder) => {
    note.settle(answer)
    if (isUnique) note.keep({ ...order, underWaySince: undefined })
    return answer
  }

  // First look for an earlier try: from this page, another tab, or before a reload.
  let earlier = note.find()
  while (earlier) {
    const found = await look(earlier)
    if (!isSameUser()) return failure(CANCELLED, 'Request cancelled')
    if (!found.success) return found
    if (found.data) return settle(found, earlier)
    // Another tab may have begun to send it again during the look.
    if (!isUnderWay(earlier) && !isUnderWay(note.find() ?? earlier)) break
    await wait(LOOK_AGAIN_MS)
    // Once another tab has had its answer, a last look tells what has come of it.
    earlier = note.find() ?? { ...earlier, underWaySince: undefined }
  }

  // It has not arrived, so it is sent (again). What another tab was refused is in doubt no longer.
  earlier = note.find()
  const order = earlier ?? startOrder(figure)
  note.keep({ ...order, underWaySince: Date.now() })
  // Kept fresh while this page waits: another tab would else take the order for lost and send it again.
  const waiting = setInterval(() => {
    const known = note.find()
    if (known) note.keep({ ...known, underWaySince: Date.now() })
  }, LOOK_AGAIN_MS)
  const answer = await send().finally(() => clearInterval(waiting))
  if (answer.success) return settle(answer, order)
  const isLost = isInDoubt(answer)
  if (!isLost && !earlier) {
    note.forget()
    return answer
  }

  // A page that is being left loses its answers as well, and ends during this pause: the next page
  // then finds the order still under way.
  if (isLost) await wait(LEAVING_MS)
  // This answer is lost, or this try was refused while the earlier one may still arrive.
  const inDoubt = { ...(note.find() ?? order), underWaySince: undefined }
  note.keep(inDoubt)
  // Another user's records say nothing about it.
  if (!isLost || !isSameUser()) return answer
  const found = await look(inDoubt)
  return found.data && isSameUser() ? settle(found, inDoubt) : answer
}
