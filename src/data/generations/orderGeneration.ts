import type { ApiResponse } from '#/core/http/apiResponse'
import { isRecord } from '#/core/isRecord'
import { canBeId } from '#/core/normalizeIdText'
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
 * The task lists have shown all jobs made until then, by the backend's clock. The same order after that
 * is a new one.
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

/**
 * The backend may keep files at other addresses than those that were sent. Chinese and Japanese words
 * have no spaces either: with a slash between them they are still words.
 */
const MAY_BE_ADDRESS = /^((\w+:\/)?\/\S*|[!-~]*\/[!-~]*)$/

/** Whether a text of an order has come back as another one. What does not come back says nothing. */
function hasOtherWords(ordered: unknown, made: unknown): boolean {
  if (isRecord(ordered) && isRecord(made))
    return Object.entries(ordered).some(([key, value]) => hasOtherWords(value, made[key]))
  if (typeof ordered !== 'string' || typeof made !== 'string') return false
  const [words, others] = [ordered.trim(), made.trim()]
  return words !== '' && others !== '' && words !== others && !MAY_BE_ADDRESS.test(words)
}

/** The person's job that is what was ordered, and younger; a success without one if there is none. */
async function findJob(
  { toolID, generationParameters }: AiGenerationCreateRequest,
  canBeIt: (list: ApiResponse, job: AiGeneration) => boolean,
): Promise<ApiResponse<AiGeneration>> {
  const answers = await Promise.all(
    LISTS.map(async (list) => {
      const answer = await getAiGenerationHistory(list)
      const isOrdered = (job: AiGeneration) =>
        canBeId(job.toolID ?? job.toolId, toolID) &&
        !hasOtherWords(generationParameters, job.generationParameters) &&
        canBeIt(answer, job)
      return { ...answer, data: (answer.data ?? []).find(isOrdered) ?? null }
    }),
  )
  return answers.find(({ data }) => data) ?? answers.find(({ success }) => !success) ?? answers[0]!
}
