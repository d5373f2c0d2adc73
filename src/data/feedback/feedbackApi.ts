import { api } from '#/core/addresses/apiPath'
import { getAs } from '#/core/http/getAs'
import { post, type CallOptions } from '#/core/http/http'
import { isRecord } from '#/core/isRecord'
import { readText } from '#/core/readRecord'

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

/** The first of these that is a text. */
const textOf = (...values: unknown[]) =>
  values.map(readText).find((text) => text !== undefined) ?? ''

export function normalizeFeedbackRecord(value: unknown): FeedbackRecord {
  const wire = isRecord(value) ? value : {}
  const images = [wire.urls, wire.images, wire.attachments].find(Array.isArray) ?? []
  return {
    id: textOf(wire.id, wire._id),
    type: textOf(wire.feedbackType, wire.type, 'suggestion'),
    status: textOf(wire.status, 'pending'),
    content: textOf(wire.feedbackDetail, wire.content, wire.description),
    images: images.filter((url) => typeof url === 'string'),
    createdAt: textOf(wire.createdAt, wire.created_at),
  }
}

function listIn(data: unknown): unknown[] {
  if (Array.isArray(data)) return data
  const { items, list } = isRecord(data) ? data : {}
  return [items, list].find(Array.isArray) ?? []
}

export const sendFeedback = (feedback: FeedbackRequest) => post('/feedback', feedback)

export const listFeedback = (page = 1, size = 20, options?: CallOptions) =>
  getAs(
    (data) => listIn(data).filter(isRecord).map(normalizeFeedbackRecord),
    '/feedback',
    { page, size },
    options,
  )

export const getFeedbackDetail = (id: string, options?: CallOptions) =>
  getAs(
    (data) => (isRecord(data) ? normalizeFeedbackRecord(data) : undefined),
    api`/feedback/${id}`,
    undefined,
    options,
  )
