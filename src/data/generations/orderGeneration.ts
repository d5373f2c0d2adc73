import type { ApiResponse } from '#/core/http/apiResponse'
import { normalizeIdText } from '#/core/normalizeIdText'
import { sendOnce } from '#/core/requests/sendOnce'
import { safeSession } from '#/core/safeStorage'
import { ownKey } from '#/core/session/ownStorage'
import { createAiGeneration, getAiGenerationHistory } from './aiGenerationApi'
import type { AiGeneration, AiGenerationCreateRequest } from './generationTypes'

/** Where a new job can be by now, as the task lists ask for it. */
const LISTS = [
  { status: 'pending,processing,failed', page: 1, size: 999 },
  { status: 'completed', page: 1, size: 20 },
]

const seenKey = () => ownKey('mivo:seen-jobs')
const seenUntil = () => Number(safeSession.getJson(seenKey()))

/**
 * The task lists have shown all jobs made until then, by the backend's clock: whoever orders the same
 * again after that wants another one.
 */
export function noteSeenJobs(until: number) {
  if (until > seenUntil()) safeSession.setJson(seenKey(), until)
}

/**
 * Orders a generation, which costs coins. An order whose answer is lost is looked for among the
 * person's jobs; it is not sent again while it is under way.
 */
export function orderGeneration(request: AiGenerationCreateRequest) {
  const seen = seenUntil()
  return sendOnce({
    name: JSON.stringify(request),
    send: () => createAiGeneration(request),
    find: (canBeIt) =>
      findJob(
        request,
        (list, job) => canBeIt(list, job, job.createdAt) && Date.parse(job.createdAt ?? '') > seen,
      ),
  })
}

/** The person's job with this tool that is younger than the order; a success without one if there is none. */
async function findJob(
  { toolID }: AiGenerationCreateRequest,
  canBeIt: (list: ApiResponse, job: AiGeneration) => boolean,
): Promise<ApiResponse<AiGeneration>> {
  const answers = await Promise.all(
    LISTS.map(async (list) => {
      const answer = await getAiGenerationHistory(list)
      const isOrdered = (job: AiGeneration) =>
        normalizeIdText(job.toolID ?? job.toolId) === normalizeIdText(toolID) &&
        canBeIt(answer, job)
      return { ...answer, data: (answer.data ?? []).find(isOrdered) ?? null }
    }),
  )
  return answers.find(({ data }) => data) ?? answers.find(({ success }) => !success) ?? answers[0]!
}
