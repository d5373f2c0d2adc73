import type { AiToolField } from '#/data/ai-tools/toolTypes'
import {
  clampTo,
  DEFAULT_IMAGE_SIZE,
  fieldOptions,
  getNumberFieldBounds,
  isNumber,
  toNumber,
} from './fieldRules'
import type { AiToolFormValues } from './toolFormData'

function initialNumber(field: AiToolField) {
  const { defaultValue } = field
  const number = defaultValue === '' ? NaN : toNumber(defaultValue)
  return isNumber(number) ? clampTo(getNumberFieldBounds(field), number) : ''
}

function initialValue(field: AiToolField): unknown {
  const { type, defaultValue, min, fromKey } = field
  switch (type) {
    case 'slider':
      return [toNumber(defaultValue ?? NaN), toNumber(min ?? NaN)].find(isNumber) ?? 0
    case 'number':
      return initialNumber(field)
    case 'image_ratio':
      return DEFAULT_IMAGE_SIZE
    case 'lora_selector':
      return []
    case 'select':
    case 'option_group':
      return defaultValue ?? fieldOptions(field)[0]?.value ?? ''
    case 'original_image_width':
    case 'original_image_height':
      // Without a picture there is no size to send.
      return fromKey ? '' : (defaultValue ?? '')
    default:
      return defaultValue ?? ''
  }
}

export const buildToolFormDefaults = (fields: AiToolField[]): AiToolFormValues =>
  Object.fromEntries(
    fields
      .filter(({ type }) => type !== 'label_input')
      .map((field) => [field.key, initialValue(field)]),
  )
