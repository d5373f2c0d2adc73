/*
 * Finds the pixel size of a picked file and judges its shape. A picture is decoded directly first;
 * if that gives nothing, or for a video, an element loads the file through an object URL and tells
 * its size. A size that cannot be found is null, and null never counts as out of range.
 */
import { releaseHtmlVideoElement } from '#/media/release/videoElement'

interface Size {
  width: number
  height: number
}

const GIVE_UP_MS = 8000
/**
 * Ratios are width over height, and both bounds are accepted: 1080 by 1920 gives 0.5625 and
 * passes, 1000 by 1000 gives 1 and is too wide.
 */
const NARROWEST = 9 / 16
const WIDEST = 3 / 4

const readable = (width: number, height: number): Size | null =>
  width > 0 && height > 0 ? { width, height } : null

async function decodedSize(file: File): Promise<Size | null> {
  try {
    const bitmap = await createImageBitmap(file)
    const { width, height } = bitmap
    // Frees the pixels at once. The size has to be read before, since a closed bitmap reports 0.
    bitmap.close()
    return readable(width, height)
  } catch {
    // Older browsers have no such decoder, and the decoder does not know every picture.
    return null
  }
}

const pictureSize = (image: HTMLImageElement, url: string) =>
  new Promise<Size | null>((resolve) => {
    image.onload = () => resolve(readable(image.naturalWidth, image.naturalHeight))
    image.onerror = () => resolve(null)
    image.src = url
  })

const videoSize = (video: HTMLVideoElement, url: string) =>
  new Promise<Size | null>((resolve) => {
    video.muted = true
    video.playsInline = true
    // Phones' web views read the attributes.
    video.setAttribute('playsinline', '')
    video.setAttribute('webkit-playsinline', '')
    video.preload = 'metadata'
    video.onloadedmetadata = () => resolve(readable(video.videoWidth, video.videoHeight))
    video.onerror = () => resolve(null)
    video.src = url
  })

/** How large a picked picture or video is; null when it does not tell in time. */
export async function probeMediaSize(file: File, kind: 'image' | 'video'): Promise<Size | null> {
  // One timer serves both attempts: if decoding fails after 5 seconds, the element has 3 left.
  const late = new Promise<null>((resolve) => setTimeout(() => resolve(null), GIVE_UP_MS))
  const decoded = kind === 'image' && (await Promise.race([decodedSize(file), late]))
  if (decoded) return decoded

  const url = URL.createObjectURL(file)
  const video = kind === 'video' ? document.createElement('video') : null
  const answer = video ? videoSize(video, url) : pictureSize(new Image(), url)
  const size = await Promise.race([answer, late])
  releaseHtmlVideoElement(video)
  URL.revokeObjectURL(url)
  return size
}

/** Outside 9:16 to 3:4 the results suffer. */
export const isAssetAspectRatioOutOfRange = (size: Size | null) =>
  size !== null && (size.width / size.height < NARROWEST || size.width / size.height > WIDEST)
