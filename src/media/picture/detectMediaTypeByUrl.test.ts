/*
 * Checks how a kind is found, first from the address and then from the headers of at most two
 * requests, against a fetch that plays back scripted answers. The table also counts requests, so a
 * needless one fails as surely as a wrong kind.
 */
import { expect, test, vi } from 'vitest'
import { detectMediaTypeByUrl } from './detectMediaTypeByUrl'

type Answer = Record<string, string> | 'fails' | 'hangs'

/** One answer for the HEAD request, one for the first byte. */
function server(...answers: Answer[]) {
  const fetch = vi.fn((_url: string, { signal }: RequestInit) => {
    // Taken in order, one for each request. A request beyond the list gets undefined and hangs
    // until it is aborted.
    const answer = answers.shift()!
    if (answer === 'fails') return Promise.reject(new TypeError('Failed to fetch'))
    if (typeof answer === 'object') return Promise.resolve(new Response(null, { headers: answer }))
    return new Promise<Response>((_, reject) =>
      signal!.addEventListener('abort', () => reject(new DOMException('', 'AbortError'))),
    )
  })
  vi.stubGlobal('fetch', fetch)
  return fetch
}

const binary = (name: string) => ({
  'content-type': 'application/octet-stream',
  'content-disposition': `attachment; ${name}`,
})

test.each<[string, Answer[], string, number]>([
  ['/a.png', [], 'image', 0],
  ['blob:x', [], 'unknown', 0],
  ['  ', [], 'unknown', 0],
  ['/a', [{ 'content-type': 'Video/mp4; x=1' }], 'video', 1],
  ['/a', [binary('filename="b.mov"; size=1')], 'video', 1],
  ['/a', [binary('filename=b.bin')], 'unknown', 1],
  ['/a', [binary("filename=x.bin; filename*=UTF-8''%E7%8C%AB.mp4")], 'video', 1],
  ['/a', [binary('filename=100%.mp3')], 'audio', 1],
  ['/a', ['fails', { 'content-type': 'audio/ogg' }], 'audio', 2],
  ['/a', ['fails', 'fails'], 'unknown', 2],
])('%j with the answers %j is %s', async (url, answers, kind, requests) => {
  const fetch = server(...answers)
  expect(await detectMediaTypeByUrl(url)).toBe(kind)
  expect(fetch).toHaveBeenCalledTimes(requests)
})

test('a server that hangs is asked for one byte, then given up', async () => {
  vi.useFakeTimers()
  const fetch = server('hangs', 'hangs')
  const kind = detectMediaTypeByUrl('https://cdn.test/a')
  // Just the default limit: HEAD is aborted and the range request starts with 2500 ms of its own.
  await vi.advanceTimersByTimeAsync(2500)
  expect(fetch).toHaveBeenLastCalledWith(
    'https://cdn.test/a',
    expect.objectContaining({ headers: { Range: 'bytes=0-0' } }),
  )
  await vi.advanceTimersByTimeAsync(2500)
  expect(await kind).toBe('unknown')
})

test('a caller that has lost interest stops it all', async () => {
  const fetch = server('hangs')
  const caller = new AbortController()
  const kind = detectMediaTypeByUrl('/a', { signal: caller.signal })
  caller.abort()
  expect(await kind).toBe('unknown')
  // No range request follows, as the signal is checked before each fetch.
  expect(fetch).toHaveBeenCalledOnce()
})
