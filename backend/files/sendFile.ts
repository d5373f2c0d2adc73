/*
 * Finds a file inside a folder and answers a request with it. findFile turns a path into a file
 * with its size and date, fileContent wraps that as a Content, and sendContent picks the answer
 * from the request's headers: 200, 206, 304 or 416. The content is read through a callback that
 * runs only when a body is really sent, so a HEAD, 304 or 416 opens no file.
 */
import { createReadStream } from 'node:fs'
import { stat } from 'node:fs/promises'
import { join, resolve, sep } from 'node:path'
import { Readable } from 'node:stream'
import { mimeTypeOf } from '../media'

interface Content {
  size: number
  etag: string
  type: string
  /**
   * Both ends are included, as in a Range header: the first 10 bytes are read(0, 9).
   */
  read: (from: number, to: number) => BodyInit
}

/** Whole, a part (players ask for ranges) or nothing when the browser has it already. */
export function sendContent(
  request: Request,
  content: Content,
  headers: Record<string, string> = {},
  status = 200,
) {
  const { size, etag, type, read } = content
  const known = {
    'Content-Type': type,
    ETag: etag,
    'Accept-Ranges': 'bytes',
    'X-Content-Type-Options': 'nosniff',
    ...headers,
  }
  // Only a plain 200 may become a 304 or a part; an error page has to keep its own status. The
  // header can list several tags, hence "includes".
  if (status === 200 && request.headers.get('if-none-match')?.includes(etag)) {
    return new Response(null, { status: 304, headers: known })
  }
  const range = status === 200 ? rangeOf(request.headers.get('range'), size) : null
  if (range === 'outside') {
    return new Response(null, {
      status: 416,
      headers: { ...known, 'Content-Range': `bytes */${size}` },
    })
  }
  // An empty file gives [0, -1], so its length comes out as -1 - 0 + 1 = 0, and the next line
  // never asks to read that impossible range.
  const [from, to] = range ?? [0, size - 1]
  const body = request.method === 'HEAD' || size === 0 ? null : read(from, to)
  return new Response(body, {
    status: range ? 206 : status,
    headers: {
      ...known,
      'Content-Length': String(to - from + 1),
      ...(range && { 'Content-Range': `bytes ${from}-${to}/${size}` }),
    },
  })
}

/**
 * Null means "send it all": no header, one that can't be read, or several ranges at once. With 100
 * bytes, "bytes=-30" gives [70, 99], "bytes=90-500" is cut to [90, 99], and "bytes=100-" is
 * outside.
 */
function rangeOf(header: string | null, size: number): [number, number] | 'outside' | null {
  const match = /^bytes=(\d*)-(\d*)$/.exec(header ?? '')
  if (!match || (!match[1] && !match[2])) return null
  const from = match[1] ? Number(match[1]) : Math.max(0, size - Number(match[2]))
  const to = match[1] && match[2] ? Math.min(Number(match[2]), size - 1) : size - 1
  return from > to ? 'outside' : [from, to]
}

/** The file under this path of the folder, or null: no path leads out of the folder. */
export async function findFile(folder: string, path: string) {
  const root = resolve(folder)
  // join keeps a path with a leading slash below the root, where resolve alone would start again
  // from the top of the disk.
  const file = path.includes('\0') ? '' : resolve(join(root, path))
  // The separator matters: without it a neighbour such as "dist-old" would pass for a part of
  // "dist".
  if (!file.startsWith(root + sep)) return null
  const found = await stat(file).catch(() => null)
  return found?.isFile() ? { file, size: found.size, changed: found.mtimeMs } : null
}

type FoundFile = NonNullable<Awaited<ReturnType<typeof findFile>>>

/**
 * The tag is made of size and time of change, so a rewritten file gets a new one without its
 * content being read.
 */
export const fileContent = (
  { file, size, changed }: FoundFile,
  type = mimeTypeOf(file),
): Content => ({
  size,
  etag: `"${size.toString(36)}-${Math.trunc(changed).toString(36)}"`,
  type,
  read: (start, end) => Readable.toWeb(createReadStream(file, { start, end })) as ReadableStream,
})
