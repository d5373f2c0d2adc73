import { formatUrl } from '#/core/addresses/formatUrl'
import type { ImageSize } from './fieldRules'

/** The size of a picture in its own pixels; nothing for an address that shows none. */
export function loadImageNaturalSize(address: string): Promise<ImageSize | undefined> {
  if (!address) return Promise.resolve(undefined)
  return new Promise((resolve) => {
    const picture = new Image()
    picture.onload = () => {
      const { naturalWidth: width, naturalHeight: height } = picture
      resolve(width && height ? { width, height } : undefined)
    }
    picture.onerror = () => resolve(undefined)
    picture.src = formatUrl(address)
  })
}
