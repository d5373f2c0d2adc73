import { useRef, useState } from 'react'
import Lightbox from 'yet-another-react-lightbox'
import Zoom from 'yet-another-react-lightbox/plugins/zoom'
import { useTexts } from '#/core/language/texts'
import { KvModal } from '#/ui/layers/KvModal'
import 'yet-another-react-lightbox/styles.css'
import styles from './PicturePreview.module.css'

interface Props {
  pictures: string[]
  /** The one to open with. */
  start: number
  onClose: () => void
}

/** Pictures over the whole window, to be turned over and looked at closely. */
export default function PicturePreview({ pictures, start, onClose }: Props) {
  const t = useTexts('components.media')
  const common = useTexts('creation.common')
  const place = useRef<HTMLDivElement>(null)
  // The same list from first to last: a new one would lead back to the first picture.
  const [slides] = useState(() =>
    pictures.map((src, at) => ({ src, alt: `${t('image')} ${at + 1}` })),
  )
  const [current, setCurrent] = useState(start)
  const isAlone = pictures.length < 2
  return (
    <KvModal visible closesOnEscape onClose={onClose} style={{ background: '#000' }}>
      <div ref={place} />
      <Lightbox
        open
        close={onClose}
        index={start}
        slides={slides}
        plugins={[Zoom]}
        className={styles.preview}
        // The modal keeps the keyboard and stops the page beneath.
        portal={{ root: () => place.current }}
        noScroll={{ disabled: true }}
        // Browsers of 2020 know no gap between the pictures, which would then not fit.
        carousel={{ finite: true, spacing: 0 }}
        controller={{ closeOnBackdropClick: true, closeOnPullDown: true }}
        zoom={{ maxZoomPixelRatio: 4, scrollToZoom: true }}
        on={{ view: ({ index }) => setCurrent(index) }}
        // Where a button leads to: the catalogs have neither "next" nor "previous" for pictures.
        labels={{
          Lightbox: common('mediaPreviewAlt'),
          Close: common('close'),
          Previous: slides[current - 1]?.alt,
          Next: slides[current + 1]?.alt,
        }}
        render={isAlone ? { buttonPrev: () => null, buttonNext: () => null } : undefined}
      />
    </KvModal>
  )
}
