const EXTENSIONS: Record<string, string> = { video: 'mp4', audio: 'mp3' }
const hasExtension = (name: string) => /\.[a-z\d]{1,8}$/i.test(name)

function lastSegment(url: string): string {
  try {
    return new URL(url).pathname.split('/').pop()!
  } catch {
    return ''
  }
}

/** A name that phones accept: the one wanted, else the address's own, else one with the time. */
export function fileNameFor(url: string, mediaType: string, wanted = ''): string {
  const extension = EXTENSIONS[mediaType] ?? 'jpg'
  const own = lastSegment(url)
  const name = wanted.trim() || (hasExtension(own) ? own : `download-${Date.now()}`)
  const safe = name.replace(/[/\\?%*:|"<>]/g, '_')
  return hasExtension(safe) ? safe : `${safe}.${extension}`
}
