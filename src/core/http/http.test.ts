import { beforeEach, describe, expect, test, vi } from 'vitest'
import { settings } from '#/core/settings'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, envelope, json, refusal } from '#/test/answer'
import { isInDoubt } from './apiResponse'
import { buildUrl, del, get, getCurrentUser, post, request, uploadFile } from './http'

beforeEach(() => {
  useUserStore.setState({ accessToken: null, isAuthenticated: false })
})

/** Answers every request the same way; gives what the last one sent. */
function backend(reply: () => Response | Promise<Response>) {
  const sent = vi.fn((_url: string, init: RequestInit) => {
    const { signal } = init
    return new Promise<Response>((resolve, reject) => {
      const stop = () => reject(new DOMException('Aborted', 'AbortError'))
      if (signal?.aborted) stop()
      signal?.addEventListener('abort', stop)
      void Promise.resolve().then(reply).then(resolve, reject)
    })
  })
  vi.stubGlobal('fetch', sent)
  return {
    sent,
    last: () => {
      const [url, init] = sent.mock.lastCall!
      return { url, init, headers: new Headers(init.headers) }
    },
  }
}

const never = () => new Promise<Response>(() => {})
const text = (body: string | null, status: number, type = 'text/html') =>
  new Response(body, { status, statusText: 'Status text', headers: { 'content-type': type } })

test.each([
  ['/users/me', undefined, '/api/users/me'],
  ['/users//me', undefined, '/api/users/me'],
  ['http://other.example/api//x', undefined, 'http://other.example/api/x'],
  ['/x', { page: 1, size: 20, keyword: undefined, tag: null }, '/api/x?page=1&size=20'],
  ['/x?scope=a&scope=b', { scope: ['c', 'd'] }, '/api/x?scope=a&scope=b&scope=c%2Cd'],
  ['https://other.example/x', { a: 'ä&b' }, 'https://other.example/x?a=%C3%A4%26b'],
])('%s with %o leads to %s', (url, params, expected) => {
  expect(buildUrl(url, params)).toBe(expected)
})

test('a backend at the root of the page’s own origin never becomes another host', () => {
  const { apiBase } = settings
  settings.apiBase = '/'
  expect(buildUrl('/users/me')).toBe('/users/me')
  settings.apiBase = apiBase
})

describe('what is sent', () => {
  test('JSON with the session’s token, over a token of the caller', async () => {
    useUserStore.setState({ accessToken: 'T1' })
    const { last } = backend(() => json(envelope(null)))
    await request({
      url: '/posts',
      method: 'DELETE',
      data: { password: 'x' },
      headers: { authorization: 'Bearer other', 'content-type': 'application/merge-patch+json' },
    })
    expect(last().headers.get('authorization')).toBe('Bearer T1')
    expect(last().headers.get('content-type')).toBe('application/merge-patch+json')
    expect(last().init).toMatchObject({ body: '{"password":"x"}', credentials: 'same-origin' })

    await request({ url: '/posts', data: { ignored: true }, withCredentials: true })
    expect(last().headers.get('content-type')).toBe('application/json')
    expect(last().init).toMatchObject({ method: 'GET', body: undefined, credentials: 'include' })

    await post('/posts', null)
    expect(last().init.body).toBe('null')
  })

  test('no token for a guest', async () => {
    const { last } = backend(() => json(envelope(null)))
    await del('/posts/1')
    expect(last().headers.has('authorization')).toBe(false)
  })

  test('a file as a form whose type the browser names', async () => {
    useUserStore.setState({ accessToken: 'T1' })
    const { last } = backend(() => json(envelope({ id: 1 })))
    const result = await uploadFile('/files/upload', new File(['x'], 'a.png'), {
      category: 'image',
    })
    const form = last().init.body as FormData
    expect([form.get('category'), (form.get('file') as File).name]).toEqual(['image', 'a.png'])
    expect(last().headers.has('content-type')).toBe(false)
    expect(last().headers.get('authorization')).toBe('Bearer T1')
    expect(result.data).toEqual({ id: 1 })
  })

  test('once more where the browser cannot keep a request alive, and only there', async () => {
    const { sent } = backend(() => json(envelope(null)))
    const lost = new TypeError('Failed to fetch')
    sent.mockRejectedValueOnce(lost)
    expect((await post('/reports', {}, { keepalive: true })).success).toBe(true)
    expect(sent.mock.calls.map(([, { keepalive }]) => keepalive)).toEqual([true, undefined])

    // The page is left, or the line lost, while the request is under way.
    sent.mockClear()
    sent.mockReturnValueOnce(new Promise((_, reject) => setTimeout(reject, 5, lost)))
    expect((await post('/reports', {}, { keepalive: true })).success).toBe(false)
    expect(sent).toHaveBeenCalledOnce()
  })

  test('nothing for an id that is none', async () => {
    const { sent } = backend(() => json(envelope(null)))
    expect(await get(null)).toMatchObject({ success: false, error: { code: 400 } })
    expect(sent).not.toHaveBeenCalled()
  })
})

test('what was deleted before, by a try whose answer was lost, is deleted', async () => {
  backend(() => json(refusal(404, 'Not found'), 404))
  expect(await del('/posts/1')).toMatchObject({ success: true, data: null })
  expect(await get('/posts/1')).toMatchObject({ success: false })
  backend(() => json(refusal(403, 'Not yours'), 403))
  expect(await del('/posts/1')).toMatchObject({ success: false, error: { message: 'Not yours' } })
})

describe('what comes back', () => {
  const list = envelope([1], { page: 1, has_next: true })
  const unreadable = { success: false, error: { code: 500, message: 'Failed to parse response' } }
  test.each([
    ['the server’s envelope as it stands', () => json(list), list],
    [
      'an answer without content',
      () => json({ success: true }),
      { success: true, data: null, meta: { request_id: '' } },
    ],
    ['an answer whose meta is none', () => json({ ...list, meta: null }), { data: [1], meta: {} }],
    ['a refusal without meta', () => json({ error: { code: 7 } }, 400), { meta: {} }],
    ['a refusal under status 200', () => json(refusal(7, 'No')), refusal(7, 'No')],
    ['a code in words', () => json({ error: { code: '404' } }, 400), { error: { code: 404 } }],
    ['a refusal without a reason', () => json({ success: false }), { error: { code: 200 } }],
    [
      'ids that are too long for numbers',
      () =>
        text(
          '{"success":true,"data":[1900000000000000001, {"id":1900000000000000002}, 0.1234567890123456, "a \\": 1900000000000000003"]}',
          200,
          'application/json',
        ),
      {
        data: [
          '1900000000000000001',
          { id: '1900000000000000002' },
          0.1234567890123456,
          'a ": 1900000000000000003',
        ],
      },
    ],
    ['the server’s own error', () => json(refusal(12, 'Gone'), 404), refusal(12, 'Gone')],
    [
      'the status of an error page',
      () => text('<h1>', 404),
      { success: false, data: null, error: { code: 404, message: 'Status text', details: [] } },
    ],
    ['the status of an empty answer', () => text(null, 502), { error: { code: 502 } }],
    ['an error that is only a word', () => json({ error: 'No' }, 400), { error: { code: 400 } }],
    ['success without content', () => text(null, 204), { success: true, data: null }],
    ['a text', () => text('<3', 200, 'text/plain'), { success: true, data: '<3' }],
    ['a text that is called a page', () => text('OK', 200), { success: true, data: 'OK' }],
    ['a network’s login page', () => text('\n<title>Free wireless</title>', 200), unreadable],
    ['a page that is called a text', () => text('<!DOCTYPE html>', 200, ''), unreadable],
    ['broken JSON', () => text('{', 200, 'application/json'), unreadable],
    ['null', () => json(null), unreadable],
    ['a bare list', () => json([1]), unreadable],
    ['a number', () => json(5), unreadable],
    [
      'a broken line',
      () => Promise.reject(new TypeError('Failed to fetch')),
      { success: false, error: { code: 0, message: 'Failed to fetch' } },
    ],
    ['a failure without words', () => Promise.reject(new Error()), { error: { code: 0 } }],
  ])('%s', async (_name, reply, expected) => {
    backend(reply)
    expect(await get('/x')).toMatchObject(expected)
  })

  // What may have happened all the same is looked for, and never sent again unseen.
  test.each([
    ['a code of the backend’s own', false, () => json(refusal(1007, 'No'), 400)],
    ['the same under status 200', false, () => json(refusal(1007, 'No'))],
    ['no code', false, () => json({ success: false })],
    ['a backend in trouble', true, () => json(refusal(42, 'Busy'), 503)],
    ['the same under status 200', true, () => json(refusal(500, 'Internal error'))],
    ['an answer of its gateway', true, () => text(null, 502)],
    ['one that came too late', true, () => json(refusal(1007, 'Late'), 408)],
    ['one that cannot be read', true, () => text('{', 200, 'application/json')],
    ['a broken line', true, () => Promise.reject(new TypeError('Failed to fetch'))],
  ])('%s leaves open what has happened: %s', async (_name, expected, reply) => {
    backend(reply)
    expect(isInDoubt(await get('/x'))).toBe(expected)
  })

  test('a text in place of the current user is nobody', async () => {
    backend(() => text('OK', 200, 'text/plain'))
    expect(await getCurrentUser()).toMatchObject({ ...unreadable, data: null })
  })

  test('a failure made here carries the time in the server’s form', async () => {
    vi.useFakeTimers({ now: new Date('2026-02-03T04:05:06.007Z') })
    backend(() => text(null, 503))
    const { meta } = await get('/x')
    expect(meta).toEqual({ request_id: '', timestamp: '2026-02-03T04:05:06.007Z' })
  })

  test.each([
    { url: 'http://', params: {} },
    { url: '/x', method: 'POST', data: 1n },
  ])('a request that cannot be built is a failure, not an exception: %o', async (options) => {
    backend(() => json(envelope(null)))
    expect(await request(options)).toMatchObject({ success: false, error: { code: 0 } })
  })
})

describe('waiting', () => {
  test.each([
    [{}, 30_000],
    [{ timeout: 5000 }, 5000],
    [{ timeout: undefined }, 120_000],
  ])('options %o allow %d ms', async (options, allowed) => {
    vi.useFakeTimers()
    backend(never)
    const done = vi.fn()
    void get('/x', undefined, options).then(done)
    await vi.advanceTimersByTimeAsync(allowed - 1)
    expect(done).not.toHaveBeenCalled()
    await vi.advanceTimersByTimeAsync(1)
    expect(done.mock.lastCall![0]).toMatchObject({
      error: { code: 408, message: 'Request timeout' },
    })
  })

  test('the caller can call a request off before and while it runs', async () => {
    const { sent } = backend(never)
    const cancelled = { success: false, error: { code: 499, message: 'Request cancelled' } }
    const abort = new AbortController()
    const running = get('/x', undefined, { signal: abort.signal })
    await vi.waitFor(() => expect(sent).toHaveBeenCalledOnce())
    abort.abort()
    expect(await running).toMatchObject(cancelled)
    expect(await get('/x', undefined, { signal: abort.signal })).toMatchObject(cancelled)
    expect(sent).toHaveBeenCalledOnce()
  })
})

test('a 401 to a token on trial leaves the session alone', async () => {
  useUserStore.setState({ accessToken: 'T1', isAuthenticated: true })
  const backend = answer({ 'GET /users/me': () => json(refusal(401, 'No'), 401) })
  const result = await get('/users/me', undefined, { accessToken: 'T2' })
  expect(result.error?.message).toBe('No')
  const [, init] = backend.mock.lastCall!
  expect(new Headers(init!.headers).get('authorization')).toBe('Bearer T2')
  await Promise.resolve()
  expect(backend).toHaveBeenCalledOnce()
  expect(useUserStore.getState().accessToken).toBe('T1')
})

describe('what the page’s head has asked for', () => {
  const early = (reply: Response | null, token: string | null = null) => {
    const abort = new AbortController()
    window.__mivoEarly = { '/api/x': { answer: Promise.resolve(reply), abort, token } }
    return abort
  }

  test('is taken once', async () => {
    const { sent } = backend(() => json(envelope('late')))
    early(json(envelope('early')))
    expect((await get('/x')).data).toBe('early')
    expect((await get('/x')).data).toBe('late')
    expect(sent).toHaveBeenCalledOnce()
  })

  test.each([
    ['has failed', null, null, 'GET'],
    ['was asked for by somebody else', json(envelope('early')), 'T1', 'GET'],
    ['was only read', json(envelope('early')), null, 'POST'],
  ])('is asked for anew where it %s', async (_, reply, token, method) => {
    backend(() => json(envelope('late')))
    early(reply, token)
    expect((await request({ url: '/x', method })).data).toBe('late')
  })

  test('ends with the call that waits for it', async () => {
    backend(never)
    const { signal } = early(null)
    void get('/x', undefined, { timeout: 5 })
    await vi.waitFor(() => expect(signal.aborted).toBe(true))
  })
})
