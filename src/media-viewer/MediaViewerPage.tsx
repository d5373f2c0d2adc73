import { useLayoutEffect } from 'react'
import {
  releaseVideosInMainContent,
  releaseVideosInMediaViewer,
} from '#/media/release/mediaRelease'
import { ViewerScreen } from '#/media/ViewerScreen'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { MediaViewerContent } from './MediaViewerContent'

/** One item of a list over the whole window: a picture, or a clip with those that follow it. */
export default function MediaViewerPage() {
  // Before the first painting: nothing beneath plays or loads on.
  useLayoutEffect(() => {
    releaseVideosInMainContent({ bumpListEpoch: false })
    return releaseVideosInMediaViewer
  }, [])
  return (
    <ViewerScreen label="Media viewer" onClose={null}>
      <BrowserOnly>
        <MediaViewerContent />
      </BrowserOnly>
    </ViewerScreen>
  )
}
