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

export const CANCELLED = 499
