import type { ApiResponse } from '#/core/http/apiResponse'
import { idOf, normalizeIdText } from '#/core/normalizeIdText'
import { sendOnce, type IsSince } from '#/core/requests/sendOnce'
import { shareWhileRunning } from '#/core/requests/shareWhileRunning'
import { safeSession } from '#/core/safeStorage'
import { ownKey } from '#/core/session/ownStorage'
import { createAiGeneration, getAiGenerationHistory } from './aiGenerationApi'
import type { AiGeneration, AiGenerationCreateRequest } from './generationTypes'

/** Where a new job can be by now, as the task lists ask for it. */
const LISTS = [
  { status: 'pending,processing,failed', page: 1, size: 999 },
  { status: 'completed', page: 1, size: 20 },
]

/** The jobs that other orders have led to. */
const taken = new Set<string>()

const seenKey = () => ownKey('mivo:seen-jobs')
const seenUntil = () => Number(safeSession.getJson(seenKey()))

/**
 * The task lists have shown all jobs made until then, by the backend's clock: whoever orders the same
 * again after that wants another one.
 */
export function noteSeenJobs(until: number) {
  if (until > seenUntil()) safeSession.setJson(seenKey(), until)
}

const placeOrder = shareWhileRunning(async (order: string) => {
  const request = JSON.parse(order) as AiGenerationCreateRequest
  const seen = seenUntil()
  const answer = await sendOnce(
    order,
    () => createAiGeneration(request),
    (isSince) =>
      findJob(request, (list, time) => isSince(list, time) && Date.parse(time ?? '') > seen),
  )
  if (answer.data) taken.add(idOf(answer.data))
  return answer
})

/**
 * Orders a generation, which costs coins. An order whose answer is lost is looked for among the
 * person's jobs; it is not sent again while it is under way.
 */
export const orderGeneration = (request: AiGenerationCreateRequest) =>
  placeOrder(JSON.stringify(request))

/** The person's job with this tool that is younger than the order; a success without one if there is none. */
async function findJob(
  { toolID }: AiGenerationCreateRequest,
  isSince: IsSince,
): Promise<ApiResponse<AiGeneration>> {
  const answers = await Promise.all(
    LISTS.map(async (list) => {
      const answer = await getAiGenerationHistory(list)
      const isOrdered = (job: AiGeneration) =>
        normalizeIdText(job.toolID ?? job.toolId) === normalizeIdText(toolID) &&
        isSince(answer, job.createdAt) &&
        !taken.has(idOf(job))
      return { ...answer, data: (answer.data ?? []).find(isOrdered) ?? null }
    }),
  )
  return answers.find(({ data }) => data) ?? answers.find(({ success }) => !success) ?? answers[0]!
}
