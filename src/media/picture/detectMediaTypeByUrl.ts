import {
  guessMediaTypeByUrl,
  mediaKindFromContentType,
  mediaKindFromFileExtension,
  type MediaKind,
} from '#/core/mediaTypes'

interface DetectMediaTypeOptions {
  /** Off: what the address alone tells. */
  preferHeaders?: boolean
  /** For each request, until its headers are there. */
  headTimeoutMs?: number
  allowRangeFallback?: boolean
  baseUrl?: string
  signal?: AbortSignal
}

function fileNameFromContentDisposition(value: string | null): string {
  const written =
    /filename\*\s*=\s*UTF-8''([^;]+)/i.exec(value ?? '') ??
    /filename\s*=\s*([^;]+)/i.exec(value ?? '')
  const name = (written?.[1] ?? '')
    .trim()
    .replace(/^"+|"+$/g, '')
    .replace(/^'+|'+$/g, '')
  try {
    return decodeURIComponent(name)
  } catch {
    return name
  }
}

/** The headers alone; whatever body follows is called off. */
async function readHeaders(
  url: string,
  request: RequestInit,
  timeoutMs: number,
  signal?: AbortSignal,
): Promise<Headers | null> {
  if (signal?.aborted) return null
  const own = new AbortController()
  const stop = () => own.abort()
  const timer = setTimeout(stop, timeoutMs)
  signal?.addEventListener('abort', stop)
  try {
    return (await fetch(url, { ...request, signal: own.signal })).headers
  } catch {
    return null
  } finally {
    clearTimeout(timer)
    signal?.removeEventListener('abort', stop)
    stop()
  }
}

function addressToAsk(url: string, baseUrl?: string): string | null {
  try {
    return new URL(url, baseUrl ?? window.location.origin).href
  } catch {
    return null
  }
}

/** What a file is: by its address, else by what its server says about it. Never fails. */
export async function detectMediaTypeByUrl(
  url: string,
  {
    preferHeaders = true,
    headTimeoutMs = 2500,
    allowRangeFallback = true,
    baseUrl,
    signal,
  }: DetectMediaTypeOptions = {},
): Promise<MediaKind | 'unknown'> {
  const guess = guessMediaTypeByUrl(url)
  const address = url.trim()
  const isInline = /^(data|blob):/.test(address)
  const target = addressToAsk(address, baseUrl)
  if (!preferHeaders || guess !== 'unknown' || !address || isInline || !target) return guess

  const requests: RequestInit[] = [{ method: 'HEAD' }]
  // Some servers refuse HEAD; one byte costs them as little.
  if (allowRangeFallback) requests.push({ headers: { Range: 'bytes=0-0' } })
  for (const request of requests) {
    const headers = await readHeaders(target, request, headTimeoutMs, signal)
    const kind = mediaKindFromContentType(headers?.get('content-type'))
    if (kind !== 'unknown') return kind
    const fileName = fileNameFromContentDisposition(headers?.get('content-disposition') ?? null)
    if (fileName) return mediaKindFromFileExtension(fileName)
  }
  return 'unknown'
}
