import { clampTo, isNumber, type Bounds, type ImageSize } from '../values/fieldRules'

export type Side = keyof ImageSize
type SizeLimits = Record<Side, Required<Bounds>>

const other = { width: 'height', height: 'width' } as const

/** Width to height; 1 for a size that has none. */
export const ratioOf = ({ width, height }: ImageSize) => {
  const ratio = width / height
  return ratio > 0 && isNumber(ratio) ? ratio : 1
}

/** Limits with their ends in order, whichever way round the definition has them. */
export const readLimit = (limit?: Bounds | null): Required<Bounds> => {
  const [min, max] = [limit?.min ?? 256, limit?.max ?? 4096]
  return { min: Math.min(min, max), max: Math.max(min, max) }
}

/** The size after one side was set; a ratio takes the other side along. */
export function withSide(
  size: ImageSize,
  side: Side,
  value: number,
  limits: SizeLimits,
  ratio?: number,
): ImageSize {
  const set = clampTo(limits[side], value)
  const follower = other[side]
  if (ratio === undefined) return { ...size, [side]: set }
  const following = Math.round(side === 'width' ? set / ratio : set * ratio)
  return { ...size, [side]: set, [follower]: clampTo(limits[follower], following) }
}

/** 1920 x 1080 is "16:9". */
export function ratioLabel({ width, height }: ImageSize): string {
  if (!(width > 0 && height > 0)) return '1:1'
  let [divisor, rest] = [width, height]
  while (rest) [divisor, rest] = [rest, divisor % rest]
  return `${Math.round(width / divisor)}:${Math.round(height / divisor)}`
}
