import { CANCELLED, failure, isInDoubt, type ApiResponse } from '#/core/http/apiResponse'
import { idOf, normalizeIdText } from '#/core/normalizeIdText'
import { shareWhileRunning } from '#/core/requests/shareWhileRunning'
import { sameUser } from '#/core/session/currentUser'
import { createAiGeneration, getAiGenerationHistory } from './aiGenerationApi'
import type { AiGeneration, AiGenerationCreateRequest } from './generationTypes'
import { ownOrders, stopwatch, storeOwnOrders } from './ownOrders'

/** Where a new job can be by now, as the task lists ask for it. */
const LISTS = [
  { status: 'pending,processing,failed', page: 1, size: 999 },
  { status: 'completed', page: 1, size: 20 },
]

const placeOrder = shareWhileRunning(async (order: string): Promise<ApiResponse<AiGeneration>> => {
  const request = JSON.parse(order) as AiGenerationCreateRequest
  const isSameUser = sameUser()
  const { doubts, taken, seenUntil: seen } = ownOrders()
  const settled = (answer: ApiResponse<AiGeneration>) => {
    doubts.delete(order)
    if (answer.data) taken.add(idOf(answer.data))
    storeOwnOrders()
    return answer
  }

  const doubt = doubts.get(order)
  if (doubt) {
    const found = await findJob(request, doubt, seen)
    if (!isSameUser()) return failure(CANCELLED, 'Request cancelled')
    if (!found.success) return found
    if (found.data) return settled(found)
  }
  const age = doubt ?? stopwatch()
  doubts.set(order, age)
  storeOwnOrders()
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
 * The person's job with this tool that is younger than the order and than those made until `after`;
 * a success without one if there is none.
 */
async function findJob(
  { toolID }: AiGenerationCreateRequest,
  age: () => number,
  after: number,
): Promise<ApiResponse<AiGeneration>> {
  const { taken } = ownOrders()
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
      return { ...answer, data: (answer.data ?? []).find(isOrdered) ?? null }
    }),
  )
  return answers.find(({ data }) => data) ?? answers.find(({ success }) => !success) ?? answers[0]!
}
