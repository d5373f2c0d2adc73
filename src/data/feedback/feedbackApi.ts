import { api } from '#/core/addresses/apiPath'
import type { ApiResponse } from '#/core/http/apiResponse'
import { get, post, type CallOptions } from '#/core/http/http'
import { isRecord } from '#/core/isRecord'

export type FeedbackType = 'suggestion' | 'complaint'

export interface FeedbackRecord {
  id: string
  /** "suggestion", "complaint" or whatever else the backend knows. */
  type: string
  status: string
  content: string
  images: string[]
  createdAt: string
}

interface FeedbackRequest {
  feedbackType: FeedbackType
  feedbackDetail: string
  urls: string[]
  /** Where and with what it was written, so that nobody has to ask. */
  clientInfo: object
}

const asText = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''

export function normalizeFeedbackRecord(value: unknown): FeedbackRecord {
  const wire = isRecord(value) ? value : {}
  const images = [wire.urls, wire.images, wire.attachments].find(Array.isArray) ?? []
  return {
    id: asText(wire.id ?? wire._id),
    type: asText(wire.feedbackType ?? wire.type ?? 'suggestion'),
    status: asText(wire.status ?? 'pending'),
    content: asText(wire.feedbackDetail ?? wire.content ?? wire.description),
    images: images.filter((url) => typeof url === 'string'),
    createdAt: asText(wire.createdAt ?? wire.created_at),
  }
}

function listIn(data: unknown): unknown[] {
  if (Array.isArray(data)) return data
  const { items, list } = isRecord(data) ? data : {}
  return [items, list].find(Array.isArray) ?? []
}

const readAs = <T>(answer: ApiResponse, read: (data: unknown) => T): ApiResponse<T> => ({
  ...answer,
  data: answer.success ? read(answer.data) : null,
})

export const sendFeedback = (feedback: FeedbackRequest) => post('/feedback', feedback)

export const listFeedback = async (page = 1, size = 20, options?: CallOptions) =>
  readAs(await get('/feedback', { page, size }, options), (data) =>
    listIn(data).map(normalizeFeedbackRecord),
  )

export const getFeedbackDetail = async (id: string, options?: CallOptions) =>
  readAs(await get(api`/feedback/${id}`, undefined, options), (data) =>
    isRecord(data) ? normalizeFeedbackRecord(data) : null,
  )
