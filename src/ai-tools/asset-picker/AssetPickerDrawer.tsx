import { useState } from 'react'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { KvModal } from '#/ui/layers/KvModal'
import { useEscape } from '#/ui/layers/useEscape'
import { AssetPickerSheet } from './AssetPickerSheet'
import type { AssetPickerProps } from './pickerProps'

/** The sheet in which people choose the media of one field, or upload them. */
export default function AssetPickerDrawer(props: AssetPickerProps) {
  const { open, onClose, value, onChange } = props
  const [given, setGiven] = useState<MediaUploadItem[]>([])
  useEscape(open, onClose)

  // Every opening starts afresh. A closed sheet stays until it has slid away.
  const [last, setLast] = useState({ open: false, turn: 0, isGone: true })
  if (open !== last.open) setLast({ open, turn: last.turn + Number(open), isGone: false })

  return (
    <KvModal visible={open} maskClosable onClose={onClose}>
      {!last.isGone && (
        <AssetPickerSheet
          key={last.turn}
          {...props}
          value={value ?? given}
          onChange={(items) => {
            setGiven(items)
            onChange?.(items)
          }}
          onGone={() => setLast({ ...last, isGone: true })}
        />
      )}
    </KvModal>
  )
}
