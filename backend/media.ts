import { existsSync, readFileSync } from 'node:fs'
import { extname, join } from 'node:path'
import type { Call, Sight } from './context'
import type { Media } from './records'
import { recordOf, textOf } from './request'

export const mediaDir = join(import.meta.dirname, 'media')

export interface Picture {
  file: string
  width: number
  height: number
  title: string
  prompt: string
  tags: string[]
}

export interface Clip {
  file: string
  cover: string
  width: number
  height: number
  seconds: number
  sound: boolean
  title: string
  tags: string[]
}

interface Manifest {
  faces: { file: string; name: string }[]
  pictures: Picture[]
  clips: Clip[]
  banners: { pc: string; h5: string; title: string }[]
  tools: { file: string; kind: string }[]
  plays: { file: string; name: string }[]
}

/** What there is to seed with. A list that is missing is an empty one: the seeds work with any number. */
export const manifest: Manifest = {
  faces: [],
  pictures: [],
  clips: [],
  banners: [],
  tools: [],
  plays: [],
  ...readManifest(join(mediaDir, 'manifest.json')),
}

function readManifest(path: string): Partial<Manifest> {
  return existsSync(path) ? (JSON.parse(readFileSync(path, 'utf8')) as Partial<Manifest>) : {}
}

const types: Record<string, string> = {
  webp: 'image/webp',
  png: 'image/png',
  jpg: 'image/jpeg',
  gif: 'image/gif',
  svg: 'image/svg+xml',
  ico: 'image/x-icon',
  webm: 'video/webm',
  mp4: 'video/mp4',
  mov: 'video/quicktime',
  mp3: 'audio/mpeg',
  wav: 'audio/wav',
  ogg: 'audio/ogg',
  html: 'text/html; charset=utf-8',
  css: 'text/css; charset=utf-8',
  js: 'text/javascript; charset=utf-8',
  json: 'application/json',
  webmanifest: 'application/manifest+json',
  txt: 'text/plain; charset=utf-8',
  woff2: 'font/woff2',
}

export const mimeTypeOf = (file: string) =>
  types[extname(file).slice(1).toLowerCase()] ?? 'application/octet-stream'

/** A file of the seeds as a record holds it. */
export function seedMedia(id: string, file: string, cover = '', seconds = 0): Media {
  return {
    id,
    url: `/media/${file}`,
    cover: cover && `/media/${cover}`,
    mimeType: mimeTypeOf(file),
    fileName: file.replace(/^.*\//, ''),
    seconds,
  }
}

/** Paths of this server go out as full addresses of the host that was asked, whatever name it has. */
export const absolute = (c: Sight, url: string) =>
  url.startsWith('/') ? new URL(c.req.url).origin + url : url

/**
 * The media that a client names in a post. Files of this server are known again by their path, whatever
 * host the client reached it by; from elsewhere only web addresses count.
 */
export function givenMedia(c: Call, entries: unknown): Media[] {
  if (!Array.isArray(entries)) return []
  return entries.flatMap((entry: unknown): Media[] => {
    const { fileURL, fileName, mimeType } = recordOf(entry)
    const url = ownPath(c, typeof fileURL === 'string' ? fileURL : '')
    if (!url) return []
    const clip = manifest.clips.find(({ file }) => url === `/media/${file}`)
    return [
      {
        id: c.var.records.newId(),
        url,
        cover: clip ? `/media/${clip.cover}` : '',
        mimeType: textOf(mimeType) || mimeTypeOf(url),
        fileName: textOf(fileName),
        seconds: clip?.seconds ?? 0,
      },
    ]
  })
}

/** The path of a file of ours, the whole address of a foreign one, or nothing for anything else. */
export function ownPath(c: Call, address: string) {
  const { origin } = new URL(c.req.url)
  if (!address || !URL.canParse(address, origin)) return ''
  const url = new URL(address, origin)
  if (!/^https?:$/.test(url.protocol)) return ''
  const own = url.origin === origin && /^\/(media|uploads)\//.test(url.pathname)
  return own ? url.pathname : url.href
}
