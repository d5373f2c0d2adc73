import { useEffect } from 'react'
import { useSearchParams } from 'react-router'
import { inAppPath } from '#/core/addresses/safeAddresses'
import { localePath, useLocale } from '#/core/language/locale'
import { useUIStore } from '#/core/useUIStore'
import { useAdStore } from '#/data/ads/useAdStore'
import { isImagePreviewMime } from '#/data/posts/postMedia'
import { lazyAd } from '#/growth/ads/lazyAd'
import { releaseVideosInMediaViewer } from '#/media/release/mediaRelease'
import { useStepBack } from '#/navigation/history/useStepBack'
import { ShortVideoFeed } from '#/short-video/ShortVideoFeed'
import { VideoAds } from '#/short-video/VideoAds'
import { ViewerBackButton } from '#/short-video/ViewerBackButton'
import { useLayer } from '#/ui/layers/useLayer'
import GalleryImageDetail from './GalleryImageDetail'
import PostImageDetail from './PostImageDetail'

const ImageViewerAdPrompt = lazyAd(() => import('#/growth/ads/dialogs/ImageViewerAdPrompt'))

/** Where the lists are from which items are opened, by the start of their names. */
const LISTS = [
  ['personal-', '/personal'],
  ['search-', '/community/search'],
  ['works-wall', '/works-wall'],
  ['', '/community'],
] as const

/** What the viewer's address names. */
export function MediaViewerContent() {
  const locale = useLocale()
  const [query] = useSearchParams()
  const text = (name: string) => query.get(name) ?? ''
  const [source, startId] = [text('source'), text('startId')]
  const isImage = isImagePreviewMime(text('mimeType')) && startId !== ''

  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const [, list] = LISTS.find(([start]) => source.startsWith(start))!
  const stepBack = useStepBack(inAppPath(text('backTo')) ?? localePath(locale, list))
  const leave = () => {
    releaseVideosInMediaViewer()
    stepBack()
  }
  useLayer(isDesktop, leave)

  useEffect(() => {
    if (isImage) useAdStore.getState().recordImageView()
  }, [isImage, startId])

  if (!isImage) {
    return (
      <>
        <ShortVideoFeed />
        <VideoAds withOpening />
        <ViewerBackButton onClick={leave} />
      </>
    )
  }
  const host = {
    imageUrlFallback: text('imageUrl'),
    focusComments: text('focusComments') === '1',
    onBack: leave,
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
