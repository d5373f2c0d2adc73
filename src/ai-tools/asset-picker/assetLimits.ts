import type { MediaKind } from '#/core/mediaTypes'

interface Count {
  maxCount?: number
  multiple?: boolean
}

/** How many files a field takes; without a limit the largest number that counts exactly. */
export function readMaxCount({ maxCount, multiple }: Count) {
  if (Number.isFinite(maxCount) && maxCount! >= 1) return Math.floor(maxCount!)
  return multiple ? Number.MAX_SAFE_INTEGER : 1
}

export function defaultMaxSizeMb(mediaTypes: MediaKind[]) {
  if (mediaTypes.includes('video')) return 80
  return mediaTypes.includes('audio') ? 20 : 10
}
