import {
  ensureNativeDomainRoutingReady,
  getRuntimeApiBaseUrl,
} from '#/core/domainRouting/domainRouting'
import { isRecord } from '#/core/isRecord'
import { readSessionUser } from '#/core/session/readSessionUser'
import { useUserStore, type SessionUser } from '#/core/session/useUserStore'
import {
  CANCELLED,
  clientMeta,
  failure,
  isMissing,
  type ApiError,
  type ApiResponse,
} from './apiResponse'
import { onUnauthorized } from '#/core/session/sessionRecovery'
import { parseJson } from './parseJson'
import { takeEarlyAnswer } from './takeEarlyAnswer'

export interface RequestOptions {
  /** A path under the API base, or an absolute URL; null (an id that is none) is answered unsent. */
  url: string | null
  method?: string
  data?: unknown
  params?: Query
  headers?: Record<string, string>
  /** Time allowed until the answer's head arrives. */
  timeout?: number
  withCredentials?: boolean
  signal?: AbortSignal
  priority?: RequestPriority
  /** With "no-store" two calls for the same do not wait for each other in the browser's cache. */
  cache?: RequestCache
  /** Arrives even when the page is left. */
  keepalive?: boolean
  /** A token on trial, sent in place of the session's. */
  accessToken?: string
}

/** What a call can be given besides its address and content. */
export type CallOptions = Omit<RequestOptions, 'url' | 'method' | 'data'>

/** Query parameters; those without a value are left out. */
export type Query = Record<string, unknown>

export function buildUrl(url: string, params?: Query | null): string {
  const full = (url.startsWith('http') ? url : getRuntimeApiBaseUrl() + url).replace(
    // At the very start as well: under the base "/", "//users/me" would name a host.
    /(^|[^:])\/{2,}/g,
    '$1/',
  )
  if (!params) return full
  const parsed = new URL(full, window.location.origin)
  for (const [name, value] of Object.entries(params)) {
    if (value !== null && value !== undefined) parsed.searchParams.append(name, String(value))
  }
  return full.startsWith('http') ? parsed.href : parsed.pathname + parsed.search
}

/** The login page of a hotel's wireless network, say, which comes with a good status. */
const isWebPage = (text: string, contentType: string) =>
  (contentType.includes('html') ? /^\s*</ : /^\s*<(!doctype\s+)?html\b/i).test(text)

/**
 * Why the backend says no. Some write their code as a text. A message that is no text counts as none:
 * the caller then says in its own words what failed.
 */
function readError(error: unknown, status: number): ApiError {
  const { code, message, details } = isRecord(error) ? error : {}
  return {
    code: Number(code) || status,
    message: typeof message === 'string' ? message : '',
    details: Array.isArray(details) ? (details as ApiError['details']) : [],
    status,
  }
}

/**
 * Gives an envelope the `data` and `meta` that callers rely on. A body without `success` is none but
 * the record itself, as some backends send it: it stays as it is for those callers that know.
 */
function complete(body: Record<string, unknown>, status: number) {
  if (!('success' in body)) return body as unknown as ApiResponse<never>
  const { success, data = null, error, meta } = body
  return {
    ...body,
    data,
    error: success ? undefined : readError(error, status),
    meta: isRecord(meta) ? meta : clientMeta(),
  } as unknown as ApiResponse<never>
}

async function readResponse(answer: Response): Promise<ApiResponse<never>> {
  const { status } = answer
  if (!answer.ok) {
    const body = await answer
      .text()
      .then(parseJson)
      .catch(() => null)
    if (!isRecord(body) || !isRecord(body.error)) return failure(status, answer.statusText)
    return complete({ error: body.error, meta: body.meta, success: false }, status)
  }
  if (status === 204 || status === 205) {
    return { success: true, data: null, meta: clientMeta() }
  }
  try {
    const contentType = answer.headers.get('content-type') ?? ''
    if (contentType.includes('application/json')) {
      const body = parseJson(await answer.text())
      if (isRecord(body)) return complete(body, status)
    } else {
      const text = await answer.text()
      if (!isWebPage(text, contentType)) {
        return { success: true, data: text as never, meta: clientMeta() }
      }
    }
  } catch {
    // A body that breaks off or is no JSON is as good as none.
  }
  return failure(500, 'Failed to parse response')
}

/**
 * Chrome 80 does not keep a request with a JSON body alive, and refuses it before anything else can
 * happen: it is then sent like any other. What fails later has gone out, and must not go out twice:
 * browsers say so of every request under way when the page is left.
 */
function fetchKeptAlive(url: string, init: RequestInit): Promise<Response> {
  let isUnderWay = false
  setTimeout(() => (isUnderWay = true))
  return fetch(url, { ...init, keepalive: true }).catch((error: unknown) => {
    if (isUnderWay) throw error
    return fetch(url, init)
  })
}

const TIMEOUT = 30_000
/** For a `timeout` that is there but undefined or 0. */
const LONGEST_TIMEOUT = 120_000

/** The only way to the backend. Never throws and never retries. */
export async function request<T>(options: RequestOptions): Promise<ApiResponse<T>> {
  const { url: target, method = 'GET', data, signal, accessToken } = options
  if (target === null) return failure(400, 'Invalid id')
  await ensureNativeDomainRoutingReady()
  if (signal?.aborted) return failure(CANCELLED, 'Request cancelled')

  const abort = new AbortController()
  const cancel = () => abort.abort()
  signal?.addEventListener('abort', cancel, { once: true })
  let timedOut = false
  const timer = setTimeout(
    () => {
      timedOut = true
      cancel()
    },
    'timeout' in options ? options.timeout || LONGEST_TIMEOUT : TIMEOUT,
  )

  try {
    const url = buildUrl(target, options.params)
    const headers = new Headers(options.headers)
    const isForm = data instanceof FormData
    // The browser itself names a form's type, with the boundary between its parts.
    if (!isForm && !headers.has('Content-Type')) headers.set('Content-Type', 'application/json')
    const token = accessToken ?? useUserStore.getState().accessToken
    if (token) headers.set('Authorization', `Bearer ${token}`)
    const hasBody = method !== 'GET' && method !== 'HEAD' && data !== undefined

    const init: RequestInit = {
      method,
      headers,
      credentials: options.withCredentials ? 'include' : 'same-origin',
      body: hasBody ? (isForm ? data : JSON.stringify(data)) : undefined,
      signal: abort.signal,
      ...(options.priority && { priority: options.priority }),
      ...(options.cache && { cache: options.cache }),
    }
    const early = method === 'GET' ? takeEarlyAnswer(url, token, abort.signal) : null
    const answer =
      (early && (await early)) ??
      (await (options.keepalive ? fetchKeptAlive(url, init) : fetch(url, init)))
    clearTimeout(timer)
    // A token on trial, or of someone who has signed out since, says nothing about this session.
    if (answer.status === 401 && token === useUserStore.getState().accessToken) {
      // Recovery starts before the failing caller sees its answer.
      onUnauthorized({ url, method }, getCurrentUser)
    }
    return await readResponse(answer)
  } catch (error) {
    if (timedOut) return failure(408, 'Request timeout')
    if (signal?.aborted) return failure(CANCELLED, 'Request cancelled')
    return failure(0, (error instanceof Error && error.message) || 'Network error')
  } finally {
    clearTimeout(timer)
    signal?.removeEventListener('abort', cancel)
  }
}

export const get = <T>(url: string | null, params?: Query, options?: CallOptions) =>
  request<T>({ ...options, url, params })

export const post = <T>(url: string | null, data?: unknown, options?: CallOptions) =>
  request<T>({ ...options, url, data, method: 'POST' })

export const put = <T>(url: string | null, data?: unknown, options?: CallOptions) =>
  request<T>({ ...options, url, data, method: 'PUT' })

export const patch = <T>(url: string | null, data?: unknown) =>
  request<T>({ url, data, method: 'PATCH' })

/** What is not there is deleted: the answer to an earlier try may have been lost. */
export async function del<T>(url: string | null): Promise<ApiResponse<T>> {
  const answer = await request<T>({ url, method: 'DELETE' })
  return isMissing(answer) ? { success: true, data: null, meta: answer.meta } : answer
}

/** The signed-in user, or with an `accessToken` of its own whose that is. */
export async function getCurrentUser(options?: CallOptions): Promise<ApiResponse<SessionUser>> {
  const answer = await get('/users/me', undefined, options)
  const user = readSessionUser(answer.data) ?? null
  // A mere text would otherwise become the stored user.
  return user || !answer.data ? { ...answer, data: user } : failure(500, 'Failed to parse response')
}

/** Large files on slow lines need more than a call's usual time. */
const UPLOAD_TIMEOUT = 10 * 60_000

export function uploadFile<T>(
  url: string,
  file: File,
  fields: Record<string, string> = {},
  signal?: AbortSignal,
): Promise<ApiResponse<T>> {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  form.append('file', file)
  return post(url, form, { timeout: UPLOAD_TIMEOUT, signal })
}
