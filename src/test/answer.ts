import { vi } from 'vitest'

export const envelope = <T>(data: T, pagination?: object) => ({
  success: true,
  data,
  meta: {
    request_id: 'r1',
    timestamp: '2026-01-01T00:00:00.000Z',
    ...(pagination && { pagination }),
  },
})

export const refusal = (code: number, message: string) => ({
  success: false,
  data: null,
  error: { code, message, details: [] },
  meta: { request_id: 'r1', timestamp: '2026-01-01T00:00:00.000Z' },
})

export const json = (body: unknown, status = 200) =>
  new Response(JSON.stringify(body), {
    status,
    headers: { 'content-type': 'application/json' },
  })

type Answer = unknown | ((call: { url: URL; init: RequestInit; body: unknown }) => unknown)

/**
 * Replaces the backend: `answer({ 'GET /users/me': user, 'POST /posts': () => json(refusal(409, 'No'), 409) })`.
 * A plain value becomes a successful envelope; a path without an answer is a 404. Returns the mock.
 */
export function answer(routes: Record<string, Answer>) {
  const mock = vi.fn(async (input: RequestInfo | URL, init: RequestInit = {}) => {
    const url = new URL(String(input), 'http://localhost')
    const path = url.pathname.replace(/^\/api/, '')
    const key = `${init.method ?? 'GET'} ${path}`
    if (!Object.hasOwn(routes, key)) return json(refusal(404, `No answer for ${key}`), 404)
    const body = typeof init.body === 'string' ? (JSON.parse(init.body) as unknown) : init.body
    const given = routes[key]
    const result: unknown = await (typeof given === 'function'
      ? (given as (call: object) => unknown)({ url, init, body })
      : given)
    // One response can be the answer to many calls, but each body is read only once.
    return result instanceof Response ? result.clone() : json(envelope(result))
  })
  vi.stubGlobal('fetch', mock)
  return mock
}
