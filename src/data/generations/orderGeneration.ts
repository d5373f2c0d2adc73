import { isInDoubt, type ApiResponse } from '#/core/http/apiResponse'
import { normalizeIdText } from '#/core/normalizeIdText'
import { recordsIn } from '#/core/recordsIn'
import { createAiGeneration, getAiGenerationHistory } from './aiGenerationApi'
import type { AiGeneration, AiGenerationCreateRequest } from './generationTypes'

/** Where a new job can be by now, as the task lists ask for it. */
const LISTS = [
  { status: 'pending,processing,failed', page: 1, size: 999 },
  { status: 'completed', page: 1, size: 20 },
]

/** The last order whose answer was lost, and when it was first sent. The backend may still book it. */
let doubt: { order: string; sentAt: number } | null = null

/**
 * Orders a generation, which costs coins. An order whose answer is lost is looked for among the
 * person's jobs; it is not sent again as long as nobody can say whether it has arrived.
 */
export async function orderGeneration(
  request: AiGenerationCreateRequest,
): Promise<ApiResponse<AiGeneration>> {
  const order = JSON.stringify(request)
  const sentAt = doubt?.order === order ? doubt.sentAt : Date.now()
  if (doubt?.order === order) {
    const found = await findJob(request, sentAt)
    if (!found.success) return found
    if (found.data) return settled(found)
  }
  const answer = await createAiGeneration(request)
  if (answer.success) return settled(answer)
  if (!isInDoubt(answer)) return answer
  doubt = { order, sentAt }
  const found = await findJob(request, sentAt)
  return found.success && found.data ? settled(found) : answer
}

function settled(answer: ApiResponse<AiGeneration>) {
  doubt = null
  return answer
}

/** The person's job with this tool that is younger than the order; a success without one if there is none. */
async function findJob(
  { toolID }: AiGenerationCreateRequest,
  sentAt: number,
): Promise<ApiResponse<AiGeneration>> {
  const answers = await Promise.all(
    LISTS.map(async (list) => {
      const answer = await getAiGenerationHistory(list)
      // Jobs carry the backend's time, which this device's clock may be far from. Its seconds can
      // come without their fractions.
      const ahead = (Date.parse(answer.meta?.timestamp) || Date.now()) - Date.now()
      const isOrdered = ({ toolId, toolID: id = toolId, createdAt }: AiGeneration) =>
        normalizeIdText(id) === normalizeIdText(toolID) &&
        Date.parse(createdAt ?? '') > sentAt + ahead - 1000
      return { ...answer, data: recordsIn(answer.data).find(isOrdered) ?? null }
    }),
  )
  return answers.find(({ data }) => data) ?? answers.find(({ success }) => !success) ?? answers[0]!
}
