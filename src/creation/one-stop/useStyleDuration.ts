import { useState } from 'react'
import { fieldOptions, readFields } from '#/ai-tools/form/values/fieldRules'
import type { AiTool, AiToolFieldOption } from '#/data/ai-tools/toolTypes'

type Value = AiToolFieldOption['value']

function durationField({ uiConfig }: AiTool) {
  const field = readFields(uiConfig?.fields).find(({ key }) => key === 'duration')
  return field?.type === 'option_group' ? field : undefined
}

/** How long the result becomes, for styles that let people choose. Another style starts anew. */
export function useStyleDuration(style: AiTool | undefined) {
  const field = style && durationField(style)
  const [chosen, setDuration] = useState<Value>()
  const [styleId, setStyleId] = useState(style?.id)
  if (styleId !== style?.id) {
    setStyleId(style?.id)
    setDuration(undefined)
  }
  /** Nothing for a style without the choice. */
  const duration =
    field && (chosen ?? (field.defaultValue as Value | null) ?? fieldOptions(field)[0]?.value ?? '')
  return { field, duration, setDuration }
}
