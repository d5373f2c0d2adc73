import { CANCELLED, failure, isInDoubt, type ApiResponse } from '#/core/http/apiResponse'
import { idOf, normalizeIdText } from '#/core/normalizeIdText'
import { recordsIn } from '#/core/recordsIn'
import { shareWhileRunning } from '#/core/requests/shareWhileRunning'
import { safeSession } from '#/core/safeStorage'
import { sameUser } from '#/core/session/currentUser'
import { createAiGeneration, getAiGenerationHistory } from './aiGenerationApi'
import type { AiGeneration, AiGenerationCreateRequest } from './generationTypes'

/** Where a new job can be by now, as the task lists ask for it. */
const LISTS = [
  { status: 'pending,processing,failed', page: 1, size: 999 },
  { status: 'completed', page: 1, size: 20 },
]

const STORAGE_KEY = 'mivo:orders'
/** Whoever writes the same much later, on a page that has been loaded anew, wants another one. */
const KEPT_MS = 10 * 60_000

interface Stored {
  /** With the time when each was first sent. */
  orders: [string, number][]
  taken: string[]
  seenUntil: number
}

// People reload a page that waits for long, and phones drop pages that nobody looks at.
const stored = safeSession.getJson(STORAGE_KEY) as Stored | null

/** Orders without an answer, with the time since each was first sent: the backend may still book them. */
const doubts = new Map(
  stored?.orders
    .filter(([, sentAt]) => Date.now() - sentAt < KEPT_MS)
    .map(([order, sentAt]) => [order, stopwatch(sentAt)]),
)
/** The jobs that other orders have led to. */
const taken = new Set(stored?.taken)
/** When the newest job that the person has seen was made. */
let seenUntil = stored?.seenUntil ?? 0

const store = () =>
  safeSession.setJson(STORAGE_KEY, {
    orders: [...doubts].map(([order, age]) => [order, Date.now() - age()]),
    taken: [...taken],
    seenUntil,
  } satisfies Stored)

/** The clock can be put back meanwhile, and the browser's own count can rest while a phone sleeps. */
function stopwatch(time = Date.now()) {
  const ticks = performance.now()
  return () => Math.max(Date.now() - time, performance.now() - ticks)
}

const placeOrder = shareWhileRunning(async (order: string): Promise<ApiResponse<AiGeneration>> => {
  const request = JSON.parse(order) as AiGenerationCreateRequest
  const isSameUser = sameUser()
  const settled = (answer: ApiResponse<AiGeneration>) => {
    doubts.delete(order)
    if (answer.data) taken.add(idOf(answer.data))
    store()
    return answer
  }

  // What was in view before the press is no answer to it.
  const seen = seenUntil
  const doubt = doubts.get(order)
  if (doubt) {
    const found = await findJob(request, doubt, seen)
    if (!isSameUser()) return failure(CANCELLED, 'Request cancelled')
    if (!found.success) return found
    if (found.data) return settled(found)
  }
  const age = doubt ?? stopwatch()
  doubts.set(order, age)
  store()
  const answer = await createAiGeneration(request)
  // A refusal says nothing about an order of before: that one may have taken the coins.
  if (!isInDoubt(answer)) return answer.success || !doubt ? settled(answer) : answer
  // The jobs of whoever has signed in meanwhile say nothing about it.
  if (!isSameUser()) return answer
  const found = await findJob(request, age, seen)
  return found.data && isSameUser() ? settled(found) : answer
})

/**
 * Orders a generation, which costs coins. An order whose answer is lost is looked for among the
 * person's jobs; it is not sent again as long as nobody can say whether it has arrived, nor while it
 * is under way.
 */
export const orderGeneration = (request: AiGenerationCreateRequest) =>
  placeOrder(JSON.stringify(request))

/**
 * The task lists have shown all jobs made until then, by the backend's clock: whoever orders the same
 * again after that wants another one.
 */
export function noteSeenJobs(until: number) {
  if (until <= seenUntil) return
  seenUntil = until
  store()
}

/**
 * The person's job with this tool that is younger than the order and than those made until `after`;
 * a success without one if there is none.
 */
async function findJob(
  { toolID }: AiGenerationCreateRequest,
  age: () => number,
  after: number,
): Promise<ApiResponse<AiGeneration>> {
  const answers = await Promise.all(
    LISTS.map(async (list) => {
      const answer = await getAiGenerationHistory(list)
      // Jobs carry the backend's time, which this device's clock may be far from. Its seconds can
      // come without their fractions.
      const sentAt = (Date.parse(answer.meta?.timestamp) || Date.now()) - age() - 1000
      const isOrdered = (job: AiGeneration) =>
        normalizeIdText(job.toolID ?? job.toolId) === normalizeIdText(toolID) &&
        Date.parse(job.createdAt ?? '') > Math.max(sentAt, after) &&
        !taken.has(idOf(job))
      return { ...answer, data: recordsIn(answer.data).find(isOrdered) ?? null }
    }),
  )
  return answers.find(({ data }) => data) ?? answers.find(({ success }) => !success) ?? answers[0]!
}
