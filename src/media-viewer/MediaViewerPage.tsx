import { useLayoutEffect } from 'react'
import {
  MEDIA_VIEWER_ROOT_ATTR,
  releaseVideosInMainContent,
  releaseVideosInMediaViewer,
} from '#/media/release/mediaRelease'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { MediaViewerContent } from './MediaViewerContent'
import styles from './MediaViewerPage.module.css'

/** One item of a list over the whole window: a picture, or a clip with those that follow it. */
export default function MediaViewerPage() {
  // Before the first painting: nothing beneath plays or loads on.
  useLayoutEffect(() => {
    releaseVideosInMainContent({ bumpListEpoch: false })
    return releaseVideosInMediaViewer
  }, [])
  return (
    <div
      role="dialog"
      aria-modal
      aria-label="Media viewer"
      className={styles.viewer}
      {...{ [MEDIA_VIEWER_ROOT_ATTR]: '' }}
    >
      <BrowserOnly>
        <MediaViewerContent />
      </BrowserOnly>
    </div>
  )
}
