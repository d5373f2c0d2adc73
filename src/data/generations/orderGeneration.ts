import type { ApiResponse } from '#/core/http/apiResponse'
import { idOf, normalizeIdText } from '#/core/normalizeIdText'
import { sendOnce, type IsSince } from '#/core/requests/sendOnce'
import { createAiGeneration, getAiGenerationHistory } from './aiGenerationApi'
import type { AiGeneration, AiGenerationCreateRequest } from './generationTypes'

/** Where a new job can be by now, as the task lists ask for it. */
const LISTS = [
  { status: 'pending,processing,failed', page: 1, size: 999 },
  { status: 'completed', page: 1, size: 20 },
]

/** The jobs that other orders have led to. */
const taken = new Set<string>()

/**
 * Orders a generation, which costs coins. An order whose answer is lost is looked for among the
 * person's jobs; it is not sent again while it is under way.
 */
export async function orderGeneration(request: AiGenerationCreateRequest) {
  const answer = await sendOnce({
    name: JSON.stringify(request),
    send: () => createAiGeneration(request),
    find: findJob,
    content: normalizeIdText(request.toolID),
  })
  if (answer.data) taken.add(idOf(answer.data))
  return answer
}

/** The person's job with this tool that is younger than the order; a success without one if there is none. */
async function findJob(isSince: IsSince, toolId: string): Promise<ApiResponse<AiGeneration>> {
  const answers = await Promise.all(
    LISTS.map(async (list) => {
      const answer = await getAiGenerationHistory(list)
      const isOrdered = (job: AiGeneration) =>
        normalizeIdText(job.toolID ?? job.toolId) === toolId &&
        isSince(answer, job.createdAt) &&
        !taken.has(idOf(job))
      return { ...answer, data: (answer.data ?? []).find(isOrdered) ?? null }
    }),
  )
  return answers.find(({ data }) => data) ?? answers.find(({ success }) => !success) ?? answers[0]!
}
