import { useStore } from 'zustand'
import { ToolFormSections } from '#/ai-tools/form/ToolFormSections'
import { useToolForm } from '#/ai-tools/form/useToolForm'
import { validateToolForm } from '#/ai-tools/form/values/validateToolForm'
import { computeToolCost } from '#/data/ai-tools/toolCost'
import type { AiTool, AiToolField } from '#/data/ai-tools/toolTypes'

const options = Array.from({ length: 8 }, (_, value) => ({ value, label: `Choice ${value}` }))

const kinds: Partial<AiToolField>[] = [
  { type: 'select', options },
  { type: 'slider', min: 0, max: 10 },
  { type: 'option_group', options, columns: 4 },
  { type: 'number', sliderMinValue: 1, sliderMaxValue: 100 },
  { type: 'textarea', showEnableSwitch: true },
  { type: 'image_ratio' },
]

const tool: AiTool = {
  uiConfig: {
    fields: Array.from({ length: 40 }, (_, place) => ({
      key: `field.${place}`,
      label: place ? `Field ${place}` : 'Prompt',
      tips: 'What it is for',
      required: true,
      ...((place ? kinds[place % kinds.length] : { type: 'advanced_input' }) as { type: 'select' }),
    })),
  },
  metadata: { 'field.1': { 5: 10 } },
  costPoints: 4,
}

/** A form longer than any real one, with what a tool page works out at every change. */
export function FortyFields() {
  const form = useToolForm(tool)
  const cost = useStore(form, ({ values }) => computeToolCost(tool.metadata, values, 4))
  const problem = useStore(form, (state) => validateToolForm(state, 'en'))
  return (
    <>
      <ToolFormSections form={form} toolId="1" />
      <p>{problem || `${cost} coins`}</p>
    </>
  )
}
