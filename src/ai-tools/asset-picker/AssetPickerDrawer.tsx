/*
 * Wraps a picker in a sheet with a title, which the caller may replace. The open state belongs to
 * the caller.
 */
import { useTexts } from '#/core/language/texts'
import { Sheet } from '#/ui/layers/Sheet'
import { AssetPicker } from './AssetPicker'
import type { AssetPickerProps } from './pickerProps'
import { useFieldFiles } from './useFieldFiles'
import styles from './AssetPicker.module.css'

/** The sheet in which people choose the media of one field, or upload them. */
export default function AssetPickerDrawer(props: AssetPickerProps) {
  const { open, onClose, currentLocale = 'zh-hans' } = props
  const t = useTexts('creation.aiTool', currentLocale)
  // Kept outside the sheet, so that it outlasts the picker, which is new at each opening; an
  // upload may finish after the closing.
  const field = useFieldFiles(props)
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={props.drawerTitle ?? t('assetPickerTitle')}
      closeLabel="Close"
      className={styles.sheet}
    >
      <AssetPicker {...props} field={field} />
    </Sheet>
  )
}
