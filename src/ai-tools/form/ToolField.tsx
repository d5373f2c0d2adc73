import { memo, type ReactNode } from 'react'
import { useStore } from 'zustand'
import { useTexts } from '#/core/language/texts'
import type { AiToolField } from '#/data/ai-tools/toolTypes'
import { AiNumberInput } from './AiNumberInput'
import { AiOptionGroup } from './AiOptionGroup'
import { AiSelect } from './AiSelect'
import { AiSlider } from './AiSlider'
import { AiTextInput } from './AiTextInput'
import type { ToolForm } from './createToolForm'
import { ImageRatioSetting } from './image-ratio/ImageRatioSetting'
import { HandwrittenDescriptionBox } from './prompt/HandwrittenDescriptionBox'
import { SmartAssistantTagPicker } from './prompt/SmartAssistantTagPicker'
import { resolveFieldLabel, resolveFieldTip, resolveToolText } from './toolText'
import {
  DEFAULT_IMAGE_SIZE,
  fieldOptions,
  getNumberFieldBounds,
  isNumber,
  mediaUrls,
  textOf,
  toNumber,
  type ImageSize,
} from './values/fieldRules'
import { isFieldOn } from './values/toolFormData'

interface Props {
  form: ToolForm
  field: AiToolField
  locale: string
}

interface WidgetProps extends Props {
  value: unknown
  onChange: (value: unknown) => void
  label: string
  /** The title row of most widgets. */
  head: { title: string; tip: string; tipTitle: string }
}

function SelectField({ field, locale, value, onChange, head }: WidgetProps) {
  const t = useTexts('creation.aiTool')
  const options = fieldOptions(field).map((option) => ({
    label: resolveToolText(option.label, locale, textOf(option.value)),
    value: option.value,
  }))
  return (
    <AiSelect
      {...head}
      value={value ?? options[0]?.value}
      options={options}
      onChange={onChange}
      placeholder={resolveToolText(field.placeholder, locale, t('selectPlaceholder'))}
      showSearch={field.showSearch}
      disabled={field.disabled}
    />
  )
}

function OptionGroupField({ field, locale, value, onChange, head }: WidgetProps) {
  const options = fieldOptions(field).map(({ label, subLabel, badge, ...option }) => ({
    ...option,
    label: resolveToolText(label, locale, textOf(option.value)),
    subLabel: resolveToolText(subLabel, locale),
    badge: resolveToolText(badge, locale),
  }))
  return (
    <AiOptionGroup
      {...head}
      type={field.mode}
      options={options}
      value={(value as string | undefined) ?? options[0]?.value}
      onChange={onChange}
      columns={field.columns}
    />
  )
}

function ImageRatioField({ form, field, value, onChange, head }: WidgetProps) {
  const source = useStore(form, ({ values }) =>
    field.fromKey ? mediaUrls(values[field.fromKey])[0] : undefined,
  )
  // Its size was set for the picture, unless it is the one that every form starts with.
  const isFitted = useStore(
    form,
    ({ earlierMedia }) =>
      value !== DEFAULT_IMAGE_SIZE && earlierMedia.includes(field.fromKey ?? ''),
  )
  const fixedRatio = useStore(form, ({ switches }) => switches[field.key] ?? field.fixedRatio)
  const { mode, widthLimit, heightLimit, step, disabled } = field
  return (
    <ImageRatioSetting
      {...head}
      {...{ mode, fixedRatio, widthLimit, heightLimit, step, disabled }}
      value={(value as ImageSize | undefined) ?? DEFAULT_IMAGE_SIZE}
      image={source}
      isFitted={isFitted}
      onFixedRatioChange={(on) => form.setSwitch(field.key, on)}
      onChange={onChange}
    />
  )
}

const usePlaceholder = ({ placeholder, description }: AiToolField, locale: string) => {
  const t = useTexts('creation.aiTool')
  return (
    resolveToolText(placeholder, locale) ||
    resolveToolText(description, locale, t('inputPlaceholder'))
  )
}

function NumberField({ field, locale, value, onChange, head }: WidgetProps) {
  const number = value === '' ? NaN : toNumber(value)
  return (
    <AiNumberInput
      {...head}
      {...getNumberFieldBounds(field)}
      value={isNumber(number) ? number : undefined}
      displayMin={field.sliderMinValue}
      displayMax={field.sliderMaxValue}
      onChange={onChange}
      placeholder={usePlaceholder(field, locale)}
      disabled={field.disabled}
    />
  )
}

function TextField({ form, field, locale, value, onChange, head }: WidgetProps) {
  const { type, rows, maxLength, showEnableSwitch, disabled } = field
  return (
    <AiTextInput
      {...head}
      {...{ maxLength, showEnableSwitch, disabled }}
      rows={type === 'textarea' ? Math.max(rows ?? 4, 4) : rows}
      enable={useStore(form, ({ switches }) => isFieldOn(field, switches))}
      onEnableChange={(on) => form.setSwitch(field.key, on)}
      value={textOf(value)}
      onChange={onChange}
      placeholder={usePlaceholder(field, locale)}
    />
  )
}

const SliderField = ({ field, locale, value, onChange, head: { title, ...tip } }: WidgetProps) => {
  const { min, max, step, valueLabel, disabled } = field
  return (
    <AiSlider
      label={title}
      {...tip}
      {...{ min, max, step, disabled }}
      valueLabel={valueLabel === undefined ? undefined : resolveToolText(valueLabel, locale)}
      value={Number(value ?? min ?? 0)}
      onChange={onChange}
    />
  )
}

const PromptField = ({ field, locale, value, onChange, label }: WidgetProps) => (
  <HandwrittenDescriptionBox
    locale={locale}
    title={label}
    placeholder={resolveToolText(field.placeholder, locale)}
    value={textOf(value)}
    onChange={onChange}
    maxLength={field.maxLength}
    disabled={field.disabled}
  />
)

const TagsField = ({ form, field, locale, label }: WidgetProps) => (
  <SmartAssistantTagPicker
    locale={locale}
    title={label}
    hint={resolveToolText(field.description, locale) || resolveToolText(field.placeholder, locale)}
    initial={form.getState().selectedTags}
    onSelectionChange={form.selectTags}
  />
)

/** Fields of other types have a value, but nothing to see. */
const widgets = new Map<string, (props: WidgetProps) => ReactNode>([
  ['label_input', TagsField],
  ['advanced_input', PromptField],
  ['select', SelectField],
  ['slider', SliderField],
  ['option_group', OptionGroupField],
  ['image_ratio', ImageRatioField],
  ['number', NumberField],
  ['input', TextField],
  ['textarea', TextField],
])

/** Whether there is something to see of a field outside the media section. */
export const isDrawable = ({ type, hidden, enable, showEnableSwitch }: AiToolField) =>
  !hidden &&
  widgets.has(type) &&
  // A text that is switched off for good is never sent.
  !(widgets.get(type) === TextField && enable === false && !showEnableSwitch)

/** One field with the widget of its type. It alone is drawn anew when its value changes. */
export const ToolField = memo(function ToolField({ form, field, locale }: Props) {
  const value = useStore(form, ({ values }) => values[field.key]) ?? undefined
  const Widget = widgets.get(field.type)!
  const label = resolveFieldLabel(field, locale)
  return (
    <Widget
      {...{ form, field, locale, value, label }}
      head={{ title: label, tip: resolveFieldTip(field, locale), tipTitle: label }}
      onChange={(next) => form.setValue(field.key, next)}
    />
  )
})
