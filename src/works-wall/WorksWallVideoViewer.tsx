import { useRef } from 'react'
import { useTexts } from '#/core/language/texts'
import { markGalleryItemViewed } from '#/data/gallery/galleryApi'
import { PageViewer } from '#/media/PageViewer'
import { WallClips, type WallClipsProps } from './video-viewer/WallClips'

interface Props extends Omit<WallClipsProps, 'onViewed'> {
  open: boolean
}

/** The clips of a list one by one over the whole window, from the one that was tapped. */
export default function WorksWallVideoViewer({ open, ...props }: Props) {
  const t = useTexts('worksWall')
  // Kept while the viewer is closed: a clip that is opened again does not count as a second view.
  const viewed = useRef(new Set<string>())
  const markViewed = (id: string) => {
    if (viewed.current.has(id)) return
    viewed.current.add(id)
    void markGalleryItemViewed(id)
  }
  return (
    open && (
      <PageViewer label={t('video')} onClose={props.onClose}>
        <WallClips key={props.startId} {...props} onViewed={markViewed} />
      </PageViewer>
    )
  )
}
