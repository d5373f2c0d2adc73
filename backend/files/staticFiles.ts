/*
 * Answers requests for files from three sources: the seed media on disk, the uploads held in
 * memory, and the built client. An address is decoded by `pathOf`, looked up in its source, and a
 * hit goes out through `sendContent`. The two routes on `mediaFiles` share one cache time, while
 * `clientFiles` returns a plain request handler that tries several file names and prefers a
 * compressed copy.
 */
import { Hono } from 'hono'
import { cors } from 'hono/cors'
import type { Api } from '../context'
import { manifest, mediaDir, mimeTypeOf } from '../media'
import { fileContent, findFile, sendContent } from './sendFile'

/**
 * A malformed escape such as `%zz` makes `decodeURIComponent` throw; the upload lookup then misses
 * and answers 404 instead of failing.
 */
const pathOf = (url: string) => {
  try {
    return decodeURIComponent(new URL(url).pathname)
  } catch {
    return '\0'
  }
}

/** Two addresses without an extension: players must ask the server what they are. */
const blobs: Record<string, { file: () => string | undefined; type: string }> = {
  'blob-1': { file: () => manifest.clips[0]?.file, type: 'video/mp4' },
  'blob-2': { file: () => 'manifest.json', type: 'application/octet-stream' },
}

export const mediaFiles = new Hono<Api>()
mediaFiles.use(
  '/media/*',
  cors({ origin: '*', exposeHeaders: ['Content-Disposition', 'Content-Range'] }),
)
mediaFiles.get('/media/*', async (c) => {
  const path = pathOf(c.req.url).slice('/media/'.length)
  const blob = blobs[path]
  const found = await findFile(mediaDir, blob ? (blob.file() ?? '') : path)
  if (!found) return c.text('No such picture or clip', 404)
  return sendContent(c.req.raw, fileContent(found, blob?.type), {
    'Cache-Control': 'public, max-age=3600',
  })
})

mediaFiles.get('/uploads/*', (c) => {
  const path = pathOf(c.req.url)
  const upload = c.var.records.uploads.get(path)
  if (!upload) return c.text('No such upload', 404)
  const { bytes, type } = upload
  const content = {
    size: bytes.length,
    etag: `"${path}"`,
    type,
    // `to` is inclusive, as in HTTP ranges, but `subarray` stops before its end: 0 to 99 must give
    // 100 bytes.
    read: (from: number, to: number) => bytes.subarray(from, to + 1),
  }
  return sendContent(c.req.raw, content, { 'Cache-Control': 'public, max-age=3600' })
})

/**
 * The order is the preference: Brotli wins when the browser takes both.
 */
const packed = [
  { encoding: 'br', extension: '.br' },
  { encoding: 'gzip', extension: '.gz' },
]

/** Files under `assets/` get a new name when they change; pictures and start-up scripts keep theirs. */
function cacheRule(path: string) {
  if (path.startsWith('/assets/')) return 'public, max-age=31536000, immutable'
  if (path.endsWith('.html')) return 'no-cache'
  return 'public, max-age=600, stale-while-revalidate=86400'
}

/** The built client, as any static host would serve it. */
export function clientFiles(dist: string) {
  return async (request: Request) => {
    // `/about/` becomes `/about`, then `/about/index.html` and `/about.html` are tried; the root
    // becomes empty and is found as `/index.html`.
    const path = pathOf(request.url).replace(/\/+$/, '')
    for (const candidate of [path, `${path}/index.html`, `${path}.html`]) {
      const response = await send(request, candidate, 200)
      if (response) return response
    }
    return (
      (await send(request, '/404.html', 404)) ??
      new Response('Not found. Is the client built?', { status: 404 })
    )
  }

  async function send(request: Request, path: string, status: number) {
    if (/\.(br|gz)$/.test(path)) return null
    const plain = await findFile(dist, path)
    if (!plain) return null
    const headers = {
      'Cache-Control': cacheRule(path),
      Vary: 'Accept-Encoding',
    }
    const accepted = (request.headers.get('accept-encoding') ?? '')
      .split(/\s*,\s*/)
      .map((entry) => entry.replace(/;.*/, ''))
    for (const { encoding, extension } of packed) {
      // A range counts bytes of the plain file, so such a request never gets a packed one.
      const file =
        accepted.includes(encoding) &&
        !request.headers.has('range') &&
        (await findFile(dist, path + extension))
      if (file) {
        // The type comes from the plain name, since `.br` and `.gz` are not in the type table.
        return sendContent(
          request,
          fileContent(file, mimeTypeOf(path)),
          { ...headers, 'Content-Encoding': encoding },
          status,
        )
      }
    }
    return sendContent(request, fileContent(plain), headers, status)
  }
}
