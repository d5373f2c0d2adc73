import { memo, useMemo } from 'react'
import { useStore } from 'zustand'
import type { MediaKind } from '#/core/mediaTypes'
import type { AiToolField } from '#/data/ai-tools/toolTypes'
import { mediaItemAt } from '#/data/files/mediaUploadItem'
import { AiMediaInputField } from '../AiMediaInputField'
import type { ToolForm } from './createToolForm'
import { FieldTitle } from './FieldTitle'
import { resolveFieldLabel, resolveFieldTip } from './toolText'
import { getFieldMaxCount, isListField, mediaUrls } from './values/fieldRules'
import styles from './ToolMediaSection.module.css'

/** The form keeps addresses; the media input shows files. */
const filesOf = (field: AiToolField, value: unknown) =>
  mediaUrls(value)
    .slice(0, isListField(field) ? getFieldMaxCount(field) : 1)
    .map((address) => mediaItemAt(address, field.type as MediaKind))

interface Props {
  form: ToolForm
  toolId: string
  locale: string
}

const ToolMediaField = memo(function ToolMediaField({
  form,
  field,
  toolId,
  locale,
}: Props & { field: AiToolField }) {
  const value = useStore(form, ({ values }) => values[field.key])
  const files = useMemo(() => filesOf(field, value), [field, value])
  const label = resolveFieldLabel(field, locale)
  return (
    <div className={styles.field}>
      <FieldTitle title={label} tip={resolveFieldTip(field, locale)} tipTitle={label} />
      <AiMediaInputField
        toolId={toolId}
        mediaTypes={[field.type as MediaKind]}
        multiple={isListField(field)}
        maxCount={getFieldMaxCount(field)}
        value={files}
        fileTypes={Array.isArray(field.fileTypes) ? field.fileTypes : undefined}
        maxSizeMb={field.maxSizeMb}
        disabled={field.disabled}
        pickerCardStyle={cardStyle}
        showExpandButton={false}
        onChange={(items) => form.handleMediaFieldChange(field, items)}
      />
    </div>
  )
})

const cardStyle = {
  width: '100%',
  height: 'auto',
  maxHeight: 400,
  aspectRatio: '1',
  borderRadius: 16,
  border: '1px solid rgba(255, 255, 255, 0.1)',
  backgroundColor: 'rgba(255, 255, 255, 0.05)',
}

/** The pictures, clips and sounds that a tool works on, side by side. */
export function ToolMediaSection({ fields, ...props }: Props & { fields: AiToolField[] }) {
  return (
    <div className={styles.row}>
      {fields.map((field, place) => (
        <ToolMediaField key={place} field={field} {...props} />
      ))}
    </div>
  )
}
