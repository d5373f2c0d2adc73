import type { AiToolField } from '#/data/ai-tools/toolTypes'

/** Field key (taken literally, dots included) -> value. */
export type AiToolFormValues = Record<string, unknown>

export interface SelectedTag {
  /** Its English name: what it is known by, and what is sent. */
  en: string
  /** The name under which it was chosen. */
  label: string
}

/** All that a form knows of one tool. */
export interface ToolFormData {
  fields: AiToolField[]
  values: AiToolFormValues
  selectedTags: SelectedTag[]
  /** Field key -> what its own switch was last set to: that of a text, or the lock of a ratio. */
  switches: Record<string, boolean>
  /** Keys of the media fields whose files came with the form: of an earlier generation, or visit. */
  earlierMedia: string[]
  /** Whether the result is to be shown on the works wall. */
  publishToGallery: boolean
  isBasicOpen: boolean
  isAdvancedOpen: boolean
}

/** Text fields can be off: such a one is neither checked nor sent. */
export const isFieldOn = (
  { type, enable, key }: AiToolField,
  switches: ToolFormData['switches'],
): boolean => (type !== 'input' && type !== 'textarea') || (switches[key] ?? enable !== false)
