import { useEffect } from 'react'
import { useSearchParams } from 'react-router'
import { useAdStore } from '#/data/ads/useAdStore'
import { isImagePreviewMime } from '#/data/posts/postMedia'
import { lazyAd } from '#/growth/ads/lazyAd'
import { ShortVideoFeed } from '#/short-video/ShortVideoFeed'
import { VideoAds } from '#/short-video/VideoAds'
import { ViewerBackButton } from '#/short-video/ViewerBackButton'
import GalleryImageDetail from './GalleryImageDetail'
import PostImageDetail from './PostImageDetail'

const ImageViewerAdPrompt = lazyAd(() => import('#/growth/ads/dialogs/ImageViewerAdPrompt'))

/** What the viewer's address names. */
export function MediaViewerContent({ onBack }: { onBack: () => void }) {
  const [query] = useSearchParams()
  const text = (name: string) => query.get(name) ?? ''
  const [source, startId] = [text('source'), text('startId')]
  const isImage = isImagePreviewMime(text('mimeType')) && startId !== ''

  useEffect(() => {
    if (isImage) useAdStore.getState().recordImageView()
  }, [isImage, startId])

  if (!isImage) {
    return (
      <>
        <ShortVideoFeed />
        <VideoAds withOpening />
        <ViewerBackButton onClick={onBack} />
      </>
    )
  }
  const host = {
    imageUrlFallback: text('imageUrl'),
    focusComments: text('focusComments') === '1',
    onBack,
  }
  return (
    <>
      {source.startsWith('works-wall') ? (
        <GalleryImageDetail {...host} galleryItemId={startId} />
      ) : (
        <PostImageDetail
          {...host}
          postId={startId}
          disableAuthorProfileNavigation={text('disableAuthorProfile') === '1'}
        />
      )}
      <ImageViewerAdPrompt />
    </>
  )
}
