import { api } from '#/core/addresses/apiPath'
import { del, get, post, put } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import type { AiGeneration, AiGenerationCreateRequest, AiGenerationStatus } from './generationTypes'

interface GenerationHistoryQuery {
  /** One status, or several separated by commas. */
  status: string
  page: number
  size: number
}

/** Starts a job, which costs coins: through `orderGeneration`, which knows lost answers. */
export const createAiGeneration = (request: AiGenerationCreateRequest) =>
  post<AiGeneration>('/ai-generations', request, { timeout: 120_000 })

export const getAiGenerationById = (id: RecordId) => get<AiGeneration>(api`/ai-generations/${id}`)

export const getAiGenerationHistory = ({ status, page, size }: GenerationHistoryQuery) =>
  get<AiGeneration[]>('/ai-generations/history', { status, page, size })

/** Deletes a finished job and cancels an unfinished one. */
export const deleteAiGeneration = (id: RecordId) => del(api`/ai-generations/${id}`)

/** Runs a job again, which costs coins as well. */
export const retryAiGeneration = (id: RecordId) =>
  post<{ status?: AiGenerationStatus }>(api`/ai-generations/${id}/retry`)

/** Shows a result on the works wall or takes it down. */
export const updateAiGenerationGallery = (id: RecordId, publishToGallery: boolean) =>
  put(api`/ai-generations/${id}/gallery`, { publishToGallery })
