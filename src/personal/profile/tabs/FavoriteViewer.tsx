import { useCallback, type Dispatch, type SetStateAction } from 'react'
import { useTexts } from '#/core/language/texts'
import type { GalleryFeedItem } from '#/data/gallery/galleryItem'
import { useWorkActions } from '#/data/gallery/galleryMarks'
import { lazyAd } from '#/growth/ads/lazyAd'
import { PageViewer } from '#/media/PageViewer'
import { showFailure } from '#/ui/feedback'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { useTrySameStyle } from '#/navigation/useTrySameStyle'

const GalleryImageDetail = lazyLayer(() => import('#/media-viewer/GalleryImageDetail'))
const WorksWallVideoViewer = lazyLayer(() => import('#/works-wall/WorksWallVideoViewer'))
const ImageViewerAdPrompt = lazyAd(() => import('#/growth/ads/dialogs/ImageViewerAdPrompt'))

export interface OpenedFavorite {
  start: GalleryFeedItem
  /** All kept clips as they were when one was opened: one that is let go of can be kept again. */
  clips: GalleryFeedItem[]
}

interface Props {
  opened: OpenedFavorite | null
  /** Always the same function. */
  onChange: Dispatch<SetStateAction<OpenedFavorite | null>>
  /** When the page was left, if somebody has stepped back to what it had opened. */
  keptAt?: number
}

/** A kept work of the works wall over the personal page: a picture, or a clip with the other clips. */
export function FavoriteViewer({ opened, onChange, keptAt }: Props) {
  const t = useTexts('worksWall')
  const trySameStyle = useTrySameStyle()
  const close = useCallback(() => onChange(null), [onChange])
  const { toggleLike, toggleFavorite } = useWorkActions({
    setItems: (change) => onChange((now) => now && { ...now, clips: change(now.clips) }),
    keptAt,
    onAnswer: (answer) => showFailure(answer, t('loadFailed')),
  })
  const [image, clip] = opened?.start.isVideo ? [null, opened.start] : [opened?.start, null]

  return (
    <>
      <WhenFirst wanted={Boolean(image)} onClose={close}>
        {image && (
          <PageViewer label={t('image')} onClose={close}>
            <GalleryImageDetail
              galleryItemId={image.id}
              imageUrlFallback={image.mediaSrc}
              onBack={close}
              isLayer
            />
            <ImageViewerAdPrompt />
          </PageViewer>
        )}
      </WhenFirst>
      <WhenFirst wanted={clip !== null} onClose={close}>
        <WorksWallVideoViewer
          open={clip !== null}
          items={opened?.clips ?? []}
          startId={clip?.id ?? ''}
          onToggleLike={toggleLike}
          onToggleFavorite={toggleFavorite}
          onSameStyle={trySameStyle}
          onClose={close}
        />
      </WhenFirst>
    </>
  )
}
