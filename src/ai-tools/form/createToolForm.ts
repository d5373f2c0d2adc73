import { createStore } from 'zustand'
import type { AiToolField } from '#/data/ai-tools/toolTypes'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { applyGenerationPrefill } from './values/applyGenerationPrefill'
import { buildToolFormDefaults } from './values/buildToolFormDefaults'
import {
  getFieldMaxCount,
  isListField,
  isMediaField,
  isOriginalSizeField,
  mediaUrls,
  readFields,
} from './values/fieldRules'
import { loadImageNaturalSize } from './values/loadImageNaturalSize'
import { readParameter } from './values/parameterPath'
import type { AiToolFormValues, SelectedTag, ToolFormData } from './values/toolFormData'

/**
 * The state of one loaded tool's form. It is a store, so that a key press draws the one field that
 * it changes: read it with `useStore(form, ({ values }) => …)`.
 */
export function createToolForm(definition: unknown) {
  const fields = readFields(definition)
  /** The values that nobody entered. */
  let given = buildToolFormDefaults(fields)
  let isPrefilled = false
  const store = createStore<ToolFormData>(() => ({
    fields,
    values: given,
    selectedTags: [],
    switches: {},
    earlierMedia: [],
    publishToGallery: true,
    isBasicOpen: true,
    isAdvancedOpen: false,
  }))

  const setValues = (patch: AiToolFormValues) =>
    store.setState(({ values }) => ({ values: { ...values, ...patch } }))

  /** Media field key -> the picture whose size is asked for; answers for earlier ones are late. */
  const measured = new Map<string, string>()

  async function measure(mediaKey: string, address = '') {
    const sizeFields = fields.filter(
      (field) => isOriginalSizeField(field) && field.fromKey === mediaKey,
    )
    if (!sizeFields.length) return
    const setSizes = (value: (field: AiToolField) => unknown) =>
      setValues(Object.fromEntries(sizeFields.map((field) => [field.key, value(field)])))
    measured.set(mediaKey, address)
    setSizes(() => '')
    const size = await loadImageNaturalSize(address)
    if (!size || measured.get(mediaKey) !== address) return
    setSizes(({ type }) => (type === 'original_image_width' ? size.width : size.height))
  }

  return {
    ...store,
    setValue: (key: string, value: unknown) => setValues({ [key]: value }),
    setSwitch: (key: string, on: boolean) =>
      store.setState(({ switches }) => ({ switches: { ...switches, [key]: on } })),
    selectTags: (selectedTags: SelectedTag[]) => store.setState({ selectedTags }),

    handleMediaFieldChange(field: AiToolField, items: MediaUploadItem[]) {
      const addresses = items
        .flatMap(({ fileURL }) => fileURL || [])
        .slice(0, getFieldMaxCount(field))
      setValues({ [field.key]: isListField(field) ? addresses : (addresses[0] ?? '') })
      store.setState(({ earlierMedia }) => ({
        earlierMedia: earlierMedia.filter((key) => key !== field.key),
      }))
      void measure(field.key, addresses[0])
    },

    /** Takes over, once, what an earlier generation was made with; what people changed meanwhile stays. */
    prefill(parameters: unknown) {
      if (isPrefilled) return
      isPrefilled = true
      const { values, switches } = store.getState()
      const untouched = fields.filter(({ key }) => values[key] === given[key])
      const earlier = applyGenerationPrefill(untouched, parameters)
      const filled = untouched.filter(({ key }) => earlier[key])
      // Whatever was sent had been switched on.
      const on = filled.filter(({ showEnableSwitch }) => showEnableSwitch).map(({ key }) => key)
      store.setState({
        earlierMedia: filled.filter(isMediaField).map(({ key }) => key),
        switches: { ...Object.fromEntries(on.map((key) => [key, true])), ...switches },
      })
      setValues(earlier)
      given = store.getState().values
      const sources = fields.flatMap((field) => (isOriginalSizeField(field) && field.fromKey) || [])
      for (const key of new Set(sources)) {
        const [address] = [given[key], readParameter(parameters, key)].flatMap(mediaUrls)
        void measure(key, address)
      }
    },
  }
}

export type ToolForm = ReturnType<typeof createToolForm>
