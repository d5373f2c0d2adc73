import { createPortal } from 'react-dom'
import { useTexts } from '#/core/language/texts'
import { lazyAd } from '#/growth/ads/lazyAd'
import { PageViewer } from '#/media/PageViewer'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import type { OpenedImage } from './useInPlaceImage'

const PostImageDetail = lazyLayer(() => import('#/media-viewer/PostImageDetail'))
const ImageViewerAdPrompt = lazyAd(() => import('#/growth/ads/dialogs/ImageViewerAdPrompt'))

interface Props {
  opened: OpenedImage | null
  locale: string
  /** Always the same function. */
  onClose: () => void
}

/** The pictures of a post, and what people say about them, over the feed. */
export function InPlaceImage({ opened, locale, onClose }: Props) {
  const t = useTexts('components.media', locale)
  return (
    <WhenFirst wanted={opened !== null} onClose={onClose}>
      {opened &&
        // A pane that slides in would carry it along.
        createPortal(
          <PageViewer label={t('image')} onClose={onClose}>
            <PostImageDetail
              postId={opened.postId}
              imageUrlFallback={opened.fallback}
              focusComments={opened.focusComments}
              onBack={onClose}
              isLayer
            />
            <ImageViewerAdPrompt />
          </PageViewer>,
          document.body,
        )}
    </WhenFirst>
  )
}
