/*
 * Shapes one stored medium for the client; an image without a cover serves as its own, other kinds
 * fall back to ''.
 */
import type { Call } from '../context'
import { absolute } from '../media'
import type { Media } from '../records'

export const mediaView = (
  c: Call,
  { id, url, cover, mimeType, fileName, seconds, relative }: Media,
) => ({
  id,
  fileURL: relative ? url : absolute(c, url),
  coverURL: absolute(c, cover || (mimeType.startsWith('image/') ? url : '')),
  mimeType,
  fileName,
  duration: seconds,
})
