import type { AiToolField } from '#/data/ai-tools/toolTypes'
import {
  clampTo,
  getNumberFieldBounds,
  isNumber,
  isOriginalSizeField,
  toNumber,
} from './fieldRules'
import { readParameter, writeParameter, type Parameters } from './parameterPath'
import { isFieldOn, type ToolFormData } from './toolFormData'

function valueToSend(field: AiToolField, value: unknown) {
  if (field.type !== 'number') return value
  const number = toNumber(value)
  return isNumber(number) ? clampTo(getNumberFieldBounds(field), number) : value
}

/** Chosen tags extend the prompt on its way out only; the text in the form stays the person's own. */
function addTags(parameters: Parameters, { fields, selectedTags }: ToolFormData) {
  const visible = (type: string) => fields.find((field) => field.type === type && !field.hidden)
  const tagField = visible('label_input')
  if (!tagField || !selectedTags.length) return
  const target = tagField.to || visible('advanced_input')?.key || 'text'
  const prompt = readParameter(parameters, target)
  const names = selectedTags.map(({ en }) => en)
  const parts = typeof prompt === 'string' && prompt.trim() ? [prompt.trim(), ...names] : names
  writeParameter(parameters, target, parts.join(', '))
}

/** The `generationParameters` of the create request. */
export function buildGenerationParameters(form: ToolFormData): Parameters {
  const parameters: Parameters = {}
  for (const field of form.fields) {
    if (field.type === 'label_input' || !isFieldOn(field, form.switches)) continue
    const value = form.values[field.key]
    const unmeasured = isOriginalSizeField(field) && field.fromKey && !value
    if (!unmeasured) writeParameter(parameters, field.key, valueToSend(field, value))
  }
  addTags(parameters, form)
  return parameters
}
