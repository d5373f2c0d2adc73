import { isRecord } from '#/core/isRecord'
import { createTexts } from '#/core/language/texts'
import type { AiToolField } from '#/data/ai-tools/toolTypes'
import { resolveFieldLabel } from '../toolText'
import {
  getFieldMaxCount,
  getFieldMinCount,
  isMediaField,
  isNumber,
  isOriginalSizeField,
  mediaUrls,
} from './fieldRules'
import { isFieldOn, type ToolFormData } from './toolFormData'

const isBlank = (value: unknown) => typeof value === 'string' && !value.trim()

function isEmpty(field: AiToolField, value: unknown): boolean {
  if (value === undefined || value === null) return true
  if (isMediaField(field)) return !mediaUrls(value).length
  switch (field.type) {
    case 'lora_selector':
      return !Array.isArray(value) || !value.length
    case 'image_ratio':
      return !isRecord(value) || !value.width || !value.height
    case 'number':
      return isBlank(value) || (typeof value !== 'string' && !isNumber(value))
    default:
      return isBlank(value)
  }
}

const isRequired = (field: AiToolField, switches: ToolFormData['switches']) =>
  field.required === true &&
  field.type !== 'label_input' &&
  !isOriginalSizeField(field) &&
  isFieldOn(field, switches) &&
  // Several files are asked for by their number.
  !(isMediaField(field) && getFieldMinCount(field) > 1)

/** What keeps the form from being sent, in words; "" when nothing does. */
export function validateToolForm(
  { fields, values, switches }: ToolFormData,
  locale: string,
): string {
  const missing = fields.filter(
    (field) => isRequired(field, switches) && isEmpty(field, values[field.key]),
  )
  const miscounted = missing.length
    ? undefined
    : fields.find((field) => {
        if (!isMediaField(field) || field.hidden) return false
        const count = mediaUrls(values[field.key]).length
        return count < getFieldMinCount(field) || count > getFieldMaxCount(field)
      })
  if (!missing.length && !miscounted) return ''

  const t = createTexts(locale, 'creation.aiTool')
  if (miscounted) {
    const count = mediaUrls(values[miscounted.key]).length
    const [min, max] = [getFieldMinCount(miscounted), getFieldMaxCount(miscounted)]
    if (min > 1 && count < min) return t('mediaMinCountRequired', { count: min })
    if (count > max) return t('maxSelectCount', { count: max })
    missing.push(miscounted)
  }
  const labels = missing.map((field) => resolveFieldLabel(field, locale))
  return t('requiredFieldsIncomplete') + labels.join('、')
}
