import { useEffect, useState } from 'react'
import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import { useAdStore } from '#/data/ads/useAdStore'
import { usePageCovered } from '#/navigation/pageCover'
import { PopupAdModal } from './PopupAdModal'

const PICTURES_BETWEEN = 5

/** An ad with the first picture that people open, and with every few after it. */
export default function ImageViewerAdPrompt() {
  const count = useAdStore((ads) => ads.imageViewCount)
  const isCovered = usePageCovered()
  const [isOpen, setOpen] = useState(false)
  useEffect(() => {
    // It is for the viewer above, which may have been opened from a tool.
    if (isCovered) return
    const { imagePromptShownAt, markImagePromptShown } = useAdStore.getState()
    // The next viewer that opens must not show it again for the same picture.
    if (count % PICTURES_BETWEEN !== 1 || count === imagePromptShownAt) return
    markImagePromptShown(count)
    setOpen(true)
  }, [count, isCovered])
  return (
    isOpen && (
      <PopupAdModal placement={AdLocationCode.IMAGE_VIEWER_PROMT} onClose={() => setOpen(false)} />
    )
  )
}
