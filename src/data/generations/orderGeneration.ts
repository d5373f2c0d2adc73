import type { ApiResponse } from '#/core/http/apiResponse'
import { normalizeIdText } from '#/core/normalizeIdText'
import { sendOnce, type CanBeIt } from '#/core/requests/sendOnce'
import { createAiGeneration, getAiGenerationHistory } from './aiGenerationApi'
import type { AiGeneration, AiGenerationCreateRequest } from './generationTypes'

/** Where a new job can be by now, as the task lists ask for it. */
const LISTS = [
  { status: 'pending,processing,failed', page: 1, size: 999 },
  { status: 'completed', page: 1, size: 20 },
]

/**
 * Orders a generation, which costs coins. An order whose answer is lost is looked for among the
 * person's jobs; it is not sent again while it is under way.
 */
export const orderGeneration = (request: AiGenerationCreateRequest) =>
  sendOnce({
    name: JSON.stringify(request),
    send: () => createAiGeneration(request),
    find: findJob,
    content: normalizeIdText(request.toolID),
  })

/** The person's job with this tool that is younger than the order; a success without one if there is none. */
async function findJob(canBeIt: CanBeIt, toolId: string): Promise<ApiResponse<AiGeneration>> {
  const answers = await Promise.all(
    LISTS.map(async (list) => {
      const answer = await getAiGenerationHistory(list)
      const isOrdered = (job: AiGeneration) =>
        normalizeIdText(job.toolID ?? job.toolId) === toolId && canBeIt(answer, job, job.createdAt)
      return { ...answer, data: (answer.data ?? []).find(isOrdered) ?? null }
    }),
  )
  return answers.find(({ data }) => data) ?? answers.find(({ success }) => !success) ?? answers[0]!
}
