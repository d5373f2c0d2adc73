import { isRecord } from '#/core/isRecord'

export interface PaginationMeta {
  page?: number
  has_next?: boolean
  total?: number
}

export interface ResponseMeta {
  /** "" in every meta made by the client. */
  request_id: string
  timestamp: string
  pagination?: PaginationMeta
}

export interface ApiError {
  /** The server's code, the HTTP status, or 0 network, 408 timeout, 499 cancelled, 500 unreadable. */
  code: number
  message: string
  details: { message?: string }[]
}

/** The result of every backend call: calls never throw, callers test `success`. */
export type ApiResponse<T = unknown> = {
  success: boolean
  data: T | null
  error?: ApiError
  meta: ResponseMeta
}

export const clientMeta = (): ResponseMeta => ({
  request_id: '',
  timestamp: new Date().toISOString(),
})

export const failure = (code: number, message: string): ApiResponse<never> => ({
  success: false,
  data: null,
  error: { code, message, details: [] },
  meta: clientMeta(),
})

/** A message that is no text counts as none: the caller then says in its own words what failed. */
export function withReadableMessage<T>(answer: ApiResponse<T>): ApiResponse<T> {
  const { error } = answer
  if (typeof error !== 'object' || !error || typeof error.message === 'string') return answer
  return { ...answer, error: { ...error, message: '' } }
}

const withoutNulls = (value: unknown) =>
  Array.isArray(value) && value.includes(null) ? value.filter((entry) => entry !== null) : value

/** The records of a list are all there: one that has gone leaves no null for its readers to trip over. */
export function withoutGaps(body: Record<string, unknown>): Record<string, unknown> {
  const { data } = body
  if (!isRecord(data)) return { ...body, data: withoutNulls(data) }
  const entries = Object.entries(data).map(([name, value]) => [name, withoutNulls(value)])
  return { ...body, data: Object.fromEntries(entries) as unknown }
}

export const CANCELLED = 499
