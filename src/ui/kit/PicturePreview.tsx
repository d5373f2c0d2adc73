import { Image } from 'antd'
import { useState } from 'react'
import { useLayer } from '#/ui/layers/useLayer'
import { Kit } from './Kit'

interface Props {
  pictures: string[]
  /** The one to open with. */
  start: number
  onClose: () => void
}

/** The page behind must not shine through the controls. */
const DARK = { background: '#000' }
const SAFE_AREA = {
  top: 'var(--sai-top)',
  bottom: 'var(--sai-bottom)',
  height: 'auto',
}

/** Pictures over the whole window, to be turned over and looked at closely. */
export default function PicturePreview({ pictures, start, onClose }: Props) {
  const [current, setCurrent] = useState(start)
  useLayer(true, onClose)
  return (
    <Kit>
      <Image.PreviewGroup
        items={pictures}
        styles={{ popup: { root: SAFE_AREA, mask: DARK } }}
        preview={{
          open: true,
          current,
          onChange: setCurrent,
          onOpenChange: (open) => !open && onClose(),
          actionsRender: (_, { icons }) => (
            <div className="ant-image-preview-actions">
              {icons.zoomOutIcon}
              {icons.zoomInIcon}
            </div>
          ),
        }}
      />
    </Kit>
  )
}
