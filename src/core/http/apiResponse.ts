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
  /** How many rows a list had, also those that could not be read. */
  rows?: number
}

/** Whether a page of a list was as long as it may be: another can be behind it. */
export const isFullPage = (
  { data, rows = data?.length ?? 0 }: ApiResponse<unknown[]>,
  size: number,
) => rows >= size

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

/** For the `catch` of a call: what throws has failed like any other. */
export function failureOf(thrown: unknown): ApiResponse<never> {
  console.error(thrown)
  return failure(0, '')
}

/** Why a call failed; some backends do not say. */
export const errorOf = ({ error }: ApiResponse): ApiError => error ?? failure(0, '').error!

/** A message that is no text counts as none: the caller then says in its own words what failed. */
export function withReadableMessage<T>(answer: ApiResponse<T>): ApiResponse<T> {
  const { error } = answer
  if (typeof error !== 'object' || !error || typeof error.message === 'string') return answer
  return { ...answer, error: { ...error, message: '' } }
}

export const CANCELLED = 499

/** The line broke, or nobody answered in time. */
export const isUnanswered = ({ error }: ApiResponse) => error?.code === 0 || error?.code === 408

/** No answer, or none that can be read: the backend may have done all the same what it was asked. */
export const isInDoubt = ({ success, error }: ApiResponse) =>
  !success && (!error?.code || error.code === 408 || error.code >= 500)
