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
  /** The HTTP status that it came with; none where the client itself has given up. */
  status?: number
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
export const errorOf = ({ error }: Pick<ApiResponse, 'error'>): ApiError =>
  error ?? failure(0, '').error!

export const CANCELLED = 499

/** The line broke, or nobody answered in time. */
export const isUnanswered = ({ error }: ApiResponse) => error?.code === 0 || error?.code === 408

/** Why it was refused, told by the backend's own code or by that of HTTP. */
export const isRefusedWith = ({ error }: { error?: ApiError | null }, ...reasons: number[]) =>
  reasons.some((reason) => error?.code === reason || error?.status === reason)

export const isMissing = (answer: { error?: ApiError | null }) => isRefusedWith(answer, 404)

/**
 * No answer, or none that can be read, or one from a backend in trouble: it may have done all the same
 * what it was asked. Any other is a refusal, whatever code of its own the backend gives it.
 */
export function isInDoubt(answer: Pick<ApiResponse, 'success' | 'error'>) {
  if (answer.success) return false
  const { code, status } = errorOf(answer)
  const reason = status && status >= 400 ? status : code
  return (!status && !code) || reason === 408 || (reason >= 500 && reason < 600)
}
