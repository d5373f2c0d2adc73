import { useState } from 'react'
import { useTexts } from '#/core/language/texts'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { Sheet } from '#/ui/layers/Sheet'
import { AssetPicker } from './AssetPicker'
import type { AssetPickerProps } from './pickerProps'
import styles from './AssetPicker.module.css'

/** The sheet in which people choose the media of one field, or upload them. */
export default function AssetPickerDrawer(props: AssetPickerProps) {
  const { open, onClose, value, onChange, currentLocale = 'zh-hans' } = props
  const t = useTexts('creation.aiTool', currentLocale)
  const [given, setGiven] = useState<MediaUploadItem[]>([])
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={props.drawerTitle ?? t('assetPickerTitle')}
      closeLabel="Close"
      className={styles.sheet}
    >
      <AssetPicker
        {...props}
        value={value ?? given}
        onChange={(items) => {
          setGiven(items)
          onChange?.(items)
        }}
      />
    </Sheet>
  )
}
