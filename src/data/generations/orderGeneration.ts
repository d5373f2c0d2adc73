import { CANCELLED, failure, isInDoubt, type ApiResponse } from '#/core/http/apiResponse'
import { idOf, normalizeIdText } from '#/core/normalizeIdText'
import { shareWhileRunning } from '#/core/requests/shareWhileRunning'
import { sameUser } from '#/core/session/currentUser'
import { createAiGeneration, getAiGenerationHistory } from './aiGenerationApi'
import type { AiGeneration, AiGenerationCreateRequest } from './generationTypes'

/** Where a new job can be by now, as the task lists ask for it. */
const LISTS = [
  { status: 'pending,processing,failed', page: 1, size: 999 },
  { status: 'completed', page: 1, size: 20 },
]

/** Orders whose answer was lost, with the time since each was first sent: the backend may still book them. */
const doubts = new Map<string, () => number>()
/** The jobs that other orders have led to. */
const taken = new Set<string>()

/** The clock can be put back meanwhile, and the browser's own count can rest while a phone sleeps. */
function stopwatch() {
  const [time, ticks] = [Date.now(), performance.now()]
  return () => Math.max(Date.now() - time, performance.now() - ticks)
}

const placeOrder = shareWhileRunning(async (order: string): Promise<ApiResponse<AiGeneration>> => {
  const request = JSON.parse(order) as AiGenerationCreateRequest
  const isSameUser = sameUser()
  const settled = (answer: ApiResponse<AiGeneration>) => {
    doubts.delete(order)
    if (answer.data) taken.add(idOf(answer.data))
    return answer
  }

  const doubt = doubts.get(order)
  if (doubt) {
    const found = await findJob(request, doubt)
    if (!isSameUser()) return failure(CANCELLED, 'Request cancelled')
    if (!found.success) return found
    if (found.data) return settled(found)
  }
  const age = doubt ?? stopwatch()
  const answer = await createAiGeneration(request)
  if (answer.success) return settled(answer)
  if (!isInDoubt(answer)) return answer
  doubts.set(order, age)
  // The jobs of whoever has signed in meanwhile say nothing about it.
  if (!isSameUser()) return answer
  const found = await findJob(request, age)
  return found.data && isSameUser() ? settled(found) : answer
})

/**
 * Orders a generation, which costs coins. An order whose answer is lost is looked for among the
 * person's jobs; it is not sent again as long as nobody can say whether it has arrived, nor while it
 * is under way.
 */
export const orderGeneration = (request: AiGenerationCreateRequest) =>
  placeOrder(JSON.stringify(request))

/** The person's job with this tool that is younger than the order; a success without one if there is none. */
async function findJob(
  { toolID }: AiGenerationCreateRequest,
  age: () => number,
): Promise<ApiResponse<AiGeneration>> {
  const answers = await Promise.all(
    LISTS.map(async (list) => {
      const answer = await getAiGenerationHistory(list)
      // Jobs carry the backend's time, which this device's clock may be far from. Its seconds can
      // come without their fractions.
      const sentAt = (Date.parse(answer.meta?.timestamp) || Date.now()) - age() - 1000
      const isOrdered = (job: AiGeneration) =>
        normalizeIdText(job.toolID ?? job.toolId) === normalizeIdText(toolID) &&
        Date.parse(job.createdAt ?? '') > sentAt &&
        !taken.has(idOf(job))
      return { ...answer, data: (answer.data ?? []).find(isOrdered) ?? null }
    }),
  )
  return answers.find(({ data }) => data) ?? answers.find(({ success }) => !success) ?? answers[0]!
}
