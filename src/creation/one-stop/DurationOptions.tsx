/*
 * Turns a tool's field into a group of options, with each text resolved for the locale. The chosen
 * value stays with the caller and changes through `onChange`.
 */
import { AiOptionGroup, type GroupOption } from '#/ai-tools/form/AiOptionGroup'
import { fieldOptions } from '#/ai-tools/form/values/fieldRules'
import { toolListText } from '#/data/ai-tools/toolReaders'
import type { AiToolField, ToolText } from '#/data/ai-tools/toolTypes'

interface Props {
  field: AiToolField
  locale: string
  value: GroupOption['value'] | undefined
  onChange: (value: GroupOption['value']) => void
}

export function DurationOptions({ field, locale, value, onChange }: Props) {
  // A plain string is shown as it is in every language. An option without a label falls back to
  // its value, so `{ value: 10 }` reads "10".
  const textIn = (text: ToolText | undefined) =>
    typeof text === 'string' ? text : toolListText(text, locale)
  // The key is the last resort, so that the group keeps a name.
  const title = toolListText(field.label, locale) || field.key
  return (
    <AiOptionGroup
      title={title}
      type={field.mode}
      options={fieldOptions(field).map(({ label, subLabel, badge, ...option }) => ({
        ...option,
        subLabel: textIn(subLabel),
        label: textIn(label) || String(option.value),
        badge: toolListText(badge, locale),
      }))}
      value={value}
      onChange={onChange}
      columns={field.columns}
      tipTitle={title}
      tip={textIn(field.tips) || toolListText(field.description, locale)}
    />
  )
}
