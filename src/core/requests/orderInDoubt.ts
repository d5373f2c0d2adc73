import { isRecord } from '#/core/isRecord'
import { normalizeIdText } from '#/core/normalizeIdText'
import { safeLocal } from '#/core/safeStorage'
import { ownKey } from '#/core/session/ownStorage'
import type { ApiResponse } from '#/core/http/apiResponse'

/** An order that was sent and had no answer yet, or none that can be read. */
export interface DoubtfulOrder {
  /** When it was first sent, by the device's clock and by the browser's count of time: see `ageOf`. */
  sentAt: number
  ticks: number
  /** When the order before it was answered, by the backend's clock: older records belong to others. */
  after: number
  /** See `sendOnce`. */
  figure?: number
  /** Ids of records that turned out to belong to other orders. */
  taken: string[]
  /** Since when a page waits for its answer, if one does. */
  underWaySince?: number
}

/** Who orders the same again later than this has seen meanwhile what came of it, and wants another. */
const FORGOTTEN_AFTER_MS = 60 * 60_000
/** How long the backend may still be busy with an order that nobody waits for any more. */
const UNDER_WAY_MS = 15_000

const idIn = (record: unknown) => (isRecord(record) ? normalizeIdText(record.id) : '')
// Safari before 15 knows the beginning of the page by its old name only.
const pageStart = () => performance.timeOrigin ?? performance.timing.navigationStart
const ticksNow = () => pageStart() + performance.now()

// The clock can be put back meanwhile, and the browser's own count can rest while a phone sleeps.
const ageOf = ({ sentAt, ticks }: DoubtfulOrder) =>
  Math.max(Date.now() - sentAt, ticksNow() - ticks)

/** When an order was last answered, by the backend's clock. */
let lastAnswered = 0

/** A name can hold a whole post or prompt: only this is stored, so that nobody can read it there. */
function fingerprint(name: string) {
  let [one, other] = [1, 2]
  for (let place = 0; place < name.length; place += 1) {
    one = Math.imul(one ^ name.charCodeAt(place), 2_654_435_761)
    other = Math.imul(other ^ name.charCodeAt(place), 1_597_334_677)
  }
  return [one, other, name.length].join()
}

export const startOrder = (figure?: number): DoubtfulOrder => ({
  figure,
  taken: [],
  sentAt: Date.now(),
  ticks: ticksNow(),
  after: lastAnswered,
})

/**
 * Whether a record can be what the order has made: it belongs to no other order and is young enough.
 * `answer` brought the record; it tells the backend's time, and `time` is when the record was made.
 */
export function canBeOf(
  order: DoubtfulOrder,
  { meta }: ApiResponse,
  record: unknown,
  time: string | undefined,
) {
  const id = idIn(record)
  if (id && order.taken.includes(id)) return false
  // This device's clock may be far from the backend's, whose seconds can come without their fractions.
  const sentAt = (Date.parse(meta?.timestamp) || Date.now()) - ageOf(order) - 1000
  const madeAt = Date.parse(time ?? '')
  return madeAt > sentAt && madeAt > order.after
}

export const isUnderWay = ({ underWaySince }: DoubtfulOrder) =>
  underWaySince !== undefined && Math.abs(Date.now() - underWaySince) < UNDER_WAY_MS

/** For a browser that stores nothing: known until the page is left. */
const unstored = new Map<string, Record<string, DoubtfulOrder>>()

/**
 * The note of an order that is in doubt. It lies in the browser's storage, because people on a bad
 * line reload the page or try again in another tab.
 */
export function orderInDoubt(order: string) {
  const name = fingerprint(order)
  const key = ownKey('mivoai_orders_in_doubt_v1')
  const all = () => {
    const stored = unstored.get(key) ?? safeLocal.getJson(key)
    const orders = (isRecord(stored) ? stored : {}) as Record<string, DoubtfulOrder>
    return Object.entries(orders).filter(([, order]) => ageOf(order) < FORGOTTEN_AFTER_MS)
  }
  const store = (orders: [string, DoubtfulOrder][]) => {
    const record = Object.fromEntries(orders)
    if (safeLocal.setJson(key, record)) unstored.delete(key)
    else unstored.set(key, record)
  }
  const others = () => all().filter(([other]) => other !== name)
  return {
    find: () => all().find(([other]) => other === name)?.[1],
    keep: (doubt: DoubtfulOrder) => store([...others(), [name, doubt]]),
    forget: () => store(others()),
    /** Its record is known, so the note goes, and the other orders no longer look at that record. */
    settle(answer: ApiResponse) {
      // A meta without an id is our own, and so is its clock.
      if (answer.meta?.request_id) lastAnswered = Date.parse(answer.meta.timestamp) || lastAnswered
      const id = idIn(answer.data)
      const taken = id ? [id] : []
      store(
        others().map(([other, doubt]) => [other, { ...doubt, taken: [...doubt.taken, ...taken] }]),
      )
    },
  }
}
