import { isRecord } from '#/core/isRecord'
import type { AiToolField } from '#/data/ai-tools/toolTypes'
import {
  clampTo,
  fieldOptions,
  getFieldMaxCount,
  getNumberFieldBounds,
  getSliderBounds,
  isListField,
  isNumber,
  textOf,
  toNumber,
  type ImageSize,
} from './fieldRules'
import { readParameter } from './parameterPath'
import type { AiToolFormValues } from './toolFormData'

const nameOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''

/** Earlier generations name the styles they used in several ways; one without a name is dropped. */
function loraEntry(entry: unknown) {
  if (typeof entry === 'string' && entry) return [{ id: entry, name: entry, image: '' }]
  if (!isRecord(entry)) return []
  const id = nameOf(entry.id ?? entry.loraId ?? entry.key)
  const name = nameOf(entry.name ?? entry.displayName) || id
  if (!id) return []
  const texts = ['description', 'style'].filter((key) => typeof entry[key] === 'string')
  return [
    {
      id,
      name,
      image: nameOf(entry.image),
      ...Object.fromEntries(texts.map((key) => [key, entry[key]])),
    },
  ]
}

function imageSize(value: unknown): ImageSize | undefined {
  const [, ...sides] = /(\d+)\D+(\d+)/.exec(typeof value === 'string' ? value : '') ?? []
  const given = isRecord(value) ? [value.width, value.height] : sides
  const [width, height] = given.map((side) => (side === '' ? NaN : toNumber(side ?? NaN)))
  return isNumber(width) && isNumber(height) ? { width, height } : undefined
}

function mediaValue(field: AiToolField, value: unknown) {
  if (!isListField(field)) {
    const address: unknown = Array.isArray(value) ? value[0] : value
    return typeof address === 'string' ? address : undefined
  }
  return [value]
    .flat()
    .filter((address) => typeof address === 'string' && address)
    .slice(0, getFieldMaxCount(field))
}

/** The choice as it is offered today; one that is not would be sent without being seen. */
function offeredValue(field: AiToolField, value: unknown) {
  const options = fieldOptions(field)
  if (!options.length) return value
  return options.find((option) => textOf(option.value) === textOf(value))?.value
}

/** What the field takes over of an earlier value; undefined when it can't use it. */
function convert(field: AiToolField, value: unknown): unknown {
  const number = toNumber(value)
  switch (field.type) {
    case 'slider':
      return isNumber(number) ? clampTo(getSliderBounds(field), number) : undefined
    case 'number':
      return isNumber(number) ? clampTo(getNumberFieldBounds(field), number) : undefined
    case 'select':
    case 'option_group':
      return offeredValue(field, value)
    case 'lora_selector':
      return Array.isArray(value) ? value.flatMap(loraEntry) : []
    case 'image_ratio':
      return imageSize(value)
    case 'image':
    case 'video':
    case 'audio':
      return mediaValue(field, value)
    default:
      return value
  }
}

/** The values that a form takes over from the parameters of an earlier generation. */
export const applyGenerationPrefill = (
  fields: AiToolField[],
  parameters: unknown,
): AiToolFormValues =>
  Object.fromEntries(
    fields.flatMap((field) => {
      const earlier = readParameter(parameters, field.key) ?? undefined
      const value = earlier === undefined ? undefined : convert(field, earlier)
      return value === undefined ? [] : [[field.key, value]]
    }),
  )
