/** The media kind that every record, card and player of the product speaks of. */
export type MediaKind = 'image' | 'video' | 'audio'

const kindsByExtension = new Map<string, MediaKind>()
const listed: [MediaKind, string][] = [
  ['image', 'png jpg jpeg gif webp bmp svg svgz tif tiff avif ico'],
  ['video', 'mp4 mov webm m4v avi mkv ogv mpeg mpg flv'],
  ['audio', 'mp3 m4a aac wav flac ogg oga opus wma'],
]
for (const [kind, extensions] of listed) {
  for (const extension of extensions.split(' ')) kindsByExtension.set(extension, kind)
}

const mimeTypes = new Map([
  ['webm', 'video/webm'],
  ['mp4', 'video/mp4'],
  ['mov', 'video/quicktime'],
  ['m4v', 'video/x-m4v'],
  ['mp3', 'audio/mpeg'],
  ['wav', 'audio/wav'],
  ['ogg', 'audio/ogg'],
  ['png', 'image/png'],
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['webp', 'image/webp'],
  ['gif', 'image/gif'],
])

/** Lower case, without the dot; "" for an address whose last part has none. */
const extensionOf = (address: string) =>
  /\.([^./]+)$/.exec(address.split(/[?#]/)[0]!)?.[1]?.toLowerCase() ?? ''

export function mediaKindFromContentType(value?: string | null): MediaKind | 'unknown' {
  const kind = /^\s*(image|video|audio)\//i.exec(value ?? '')?.[1]
  return kind ? (kind.toLowerCase() as MediaKind) : 'unknown'
}

export const mediaKindFromFileExtension = (address: string): MediaKind | 'unknown' =>
  kindsByExtension.get(extensionOf(address.trim())) ?? 'unknown'

/** What the address alone tells. */
export function guessMediaTypeByUrl(url?: string | null): MediaKind | 'unknown' {
  const address = typeof url === 'string' ? url.trim() : ''
  const declared = /^data:\s*([^;,]+)[;,]/i.exec(address)?.[1]
  return declared ? mediaKindFromContentType(declared) : mediaKindFromFileExtension(address)
}

/** Unlike the guess above it takes ".ogg" for a video. */
export const isVideoUrl = (url?: string | null) =>
  /\.(mp4|mov|webm|m4v|avi|mkv|ogg|ogv|mpeg|mpg|flv)(\?.*)?$/is.test(url ?? '')

/** "" where the address does not tell. */
export const guessMimeTypeFromUrl = (url: string) => mimeTypes.get(extensionOf(url)) ?? ''
