import type { AiToolField, AiToolFieldOption } from '#/data/ai-tools/toolTypes'

export interface ImageSize {
  width: number
  height: number
}

export const DEFAULT_IMAGE_SIZE: ImageSize = { width: 1024, height: 1024 }

/** One that the media section shows. */
export const isMediaField = ({ type }: AiToolField) =>
  type === 'image' || type === 'video' || type === 'audio'

/** Never drawn: its value is measured on the picture of another field. */
export const isOriginalSizeField = ({ type }: AiToolField) =>
  type === 'original_image_width' || type === 'original_image_height'

/** What is null counts as left out, but null is a default like any other. */
const withoutNulls = (entry: object) =>
  Object.fromEntries(
    Object.entries(entry).filter(([key, value]) => value !== null || key === 'defaultValue'),
  )

/** Definitions are edited by hand on the server; entries that are no fields or options are left out. */
const records = <T>(list: unknown): T[] =>
  Array.isArray(list)
    ? list
        .filter((entry) => typeof entry === 'object' && entry !== null)
        .map((entry: object) => withoutNulls(entry) as T)
    : []

export const readFields = (fields: unknown) =>
  records<AiToolField>(fields).filter(({ key }) => typeof key === 'string')

export const fieldOptions = ({ options }: AiToolField) => records<AiToolFieldOption>(options)

/** As the language reads it, but lists and objects are no numbers. */
export const toNumber = (value: unknown) =>
  typeof value === 'object' && value !== null ? NaN : Number(value)

export const isNumber = (value: unknown): value is number => Number.isFinite(value)

const countOf = (value: unknown) => (isNumber(value) && value > 0 ? Math.floor(value) : undefined)

export const getFieldMaxCount = ({ maxCount, multiple }: AiToolField) =>
  countOf(maxCount) ?? (multiple ? Number.MAX_SAFE_INTEGER : 1)

export const getFieldMinCount = ({ minCount, required }: AiToolField) =>
  countOf(minCount) ?? (required ? 1 : 0)

/** Whether a media field's value is a list of addresses rather than one. */
export const isListField = (field: AiToolField) =>
  field.multiple === true || getFieldMaxCount(field) > 1

export interface Bounds {
  min?: number
  max?: number
}

export function getNumberFieldBounds({ sliderMinValue, sliderMaxValue }: AiToolField): Bounds {
  const [min, max] = [sliderMinValue, sliderMaxValue].map((bound) =>
    isNumber(bound) ? bound : undefined,
  )
  return min !== undefined && max !== undefined && min > max ? { min: max, max: min } : { min, max }
}

/** What a slider can be set to. */
export const getSliderBounds = ({ min = 0, max = 100, step = 1 }: Partial<AiToolField>) => ({
  min,
  max: Math.max(max, min + step),
})

export const clampTo = ({ min = -Infinity, max = Infinity }: Bounds, value: number) =>
  Math.min(max, Math.max(min, value))

/** The addresses in a media field's value, whatever form it has. */
export function mediaUrls(value: unknown): string[] {
  const entries = Array.isArray(value)
    ? value
    : [(value as { fileURL?: unknown } | null | undefined)?.fileURL ?? value]
  return entries.flatMap((entry) =>
    typeof entry === 'string' && entry.trim() ? [entry.trim()] : [],
  )
}

/** Plain text for a text box; an object that has strayed here shows as nothing. */
export const textOf = (value: unknown) =>
  typeof value === 'object' || value === undefined ? '' : String(value)
