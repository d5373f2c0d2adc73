import { api } from '#/core/addresses/apiPath'
import { getAs, postAs } from '#/core/http/getAs'
import { del, post, put } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import { listReader, readAddress, readLocaleMap, recordReader } from '#/core/readRecord'
import type {
  AiGeneration,
  AiGenerationCreateRequest,
  AiGenerationStatus,
  GenerationResultFile,
} from './generationTypes'

interface GenerationHistoryQuery {
  /** One status, or several separated by commas. */
  status: string
  page: number
  size: number
}

const readGeneration = recordReader<AiGeneration>({
  texts: ['createdAt', 'errorMessage', 'contentType', 'mimeType'],
  addresses: ['cover'],
  counts: ['costInPoints'],
  others: {
    aiTool: recordReader<NonNullable<AiGeneration['aiTool']>>({
      texts: ['name', 'toolType', 'outputMimeType'],
      others: { displayName: readLocaleMap },
      addresses: ['cover'],
    }),
    resultUrls: listReader(readAddress),
    resultFiles: listReader(
      recordReader<GenerationResultFile>({ texts: ['mimeType', 'mime'], addresses: ['url'] }),
    ),
  },
})

/** Starts a job, which costs coins: through `orderGeneration`, which knows lost answers. */
export const createAiGeneration = (request: AiGenerationCreateRequest) =>
  postAs(readGeneration, '/ai-generations', request, { timeout: 120_000 })

export const getAiGenerationById = (id: RecordId) =>
  getAs(readGeneration, api`/ai-generations/${id}`)

export const getAiGenerationHistory = ({ status, page, size }: GenerationHistoryQuery) =>
  getAs(listReader(readGeneration), '/ai-generations/history', { status, page, size })

/** Deletes a finished job and cancels an unfinished one. */
export const deleteAiGeneration = (id: RecordId) => del(api`/ai-generations/${id}`)

/** Runs a job again, which costs coins as well. */
export const retryAiGeneration = (id: RecordId) =>
  post<{ status?: AiGenerationStatus }>(api`/ai-generations/${id}/retry`)

/** Shows a result on the works wall or takes it down. */
export const updateAiGenerationGallery = (id: RecordId, publishToGallery: boolean) =>
  put(api`/ai-generations/${id}/gallery`, { publishToGallery })
