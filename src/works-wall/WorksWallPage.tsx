import { useCallback, useEffect, useRef } from 'react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { whenIdle } from '#/core/whenIdle'
import { useAdStore } from '#/data/ads/useAdStore'
import type { GalleryFeedItem } from '#/data/gallery/galleryItem'
import { lazyAd } from '#/growth/ads/lazyAd'
import { StudioSectionHeader } from '#/header/StudioSectionHeader'
import { PageViewer } from '#/media/PageViewer'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { PagedItems } from '#/ui/lists/PagedItems'
import { PullToRefresh } from '#/ui/lists/PullToRefresh'
import { useOpened } from '#/navigation/handoff/useOpened'
import { useTrySameStyle } from '#/navigation/useTrySameStyle'
import { useWallFilter } from './wall/useWallFilter'
import { useWorksWall } from './wall/useWorksWall'
import { WorksWallFilterBar } from './wall/WorksWallFilterBar'
import { WorksWaterfall } from './wall/WorksWaterfall'
import styles from './WorksWallPage.module.css'

const GalleryImageDetail = lazyLayer(() => import('#/media-viewer/GalleryImageDetail'))
const loadVideoViewer = () => import('./WorksWallVideoViewer')
const WorksWallVideoViewer = lazyLayer(loadVideoViewer)
const ImageViewerAdPrompt = lazyAd(() => import('#/growth/ads/dialogs/ImageViewerAdPrompt'))

/** What people have generated and put on show. */
export default function WorksWallPage() {
  const locale = useLocale()
  const t = useTexts('worksWall')
  const navigate = useNavigate()
  const filter = useWallFilter()
  const scroller = useRef<HTMLDivElement>(null)
  const { list, ...wall } = useWorksWall(filter)
  const trySameStyle = useTrySameStyle()
  const isDesktop = useUIStore((ui) => ui.isDesktop)

  // In another language the list loads anew: nothing is there yet to be shown over it.
  const openedKey = filter.isKnown ? `opened work in ${locale}` : null
  const [opened, setOpened] = useOpened<GalleryFeedItem>(openedKey)
  const close = useCallback(() => setOpened(null), [setOpened])
  const open = useCallback(
    (item: GalleryFeedItem) => {
      if (!item.isVideo) useAdStore.getState().recordImageView()
      setOpened(item)
    },
    [setOpened],
  )

  // The code behind the cards comes ahead of the tap; that of pictures comes with the media viewer's.
  const hasItems = list.items.length > 0
  useEffect(() => {
    if (hasItems) return whenIdle(() => void loadVideoViewer().catch(() => {}), 4000, 4000)
  }, [hasItems])

  const [image, clip] = opened?.isVideo ? [null, opened] : [opened, null]
  return (
    <>
      <div className={styles.page} inert={opened !== null}>
        <h1 className="visually-hidden">{t('title')}</h1>
        <StudioSectionHeader
          locale={locale}
          showHistoryButton
          onHistoryClick={() => void navigate(localePath(locale, '/creation/tasks'))}
        />
        <WorksWallFilterBar
          contentType={filter.type}
          sort={filter.sort}
          onContentTypeChange={(type) => filter.choose({ type })}
          onSortChange={(sort) => filter.choose({ sort })}
        />
        <div ref={scroller} className={`${styles.scroller} overflow-y-auto`}>
          <PullToRefresh container={scroller} enabled={!isDesktop} onRefresh={list.reload} />
          <PagedItems
            list={list}
            rootRef={scroller}
            rootMargin="300px 0px"
            empty={t('empty')}
            loadMoreText={t('loading')}
            noMoreText={t('noMore')}
            failedText={t('loadFailed')}
          >
            <WorksWaterfall
              items={list.items}
              onViewed={wall.markViewed}
              onOpen={open}
              onToggleLike={wall.toggleLike}
              onSameStyle={trySameStyle}
            />
          </PagedItems>
        </div>
      </div>
      <WhenFirst wanted={image !== null} onClose={close}>
        {image && (
          <PageViewer label={t('image')} onClose={close}>
            <GalleryImageDetail
              galleryItemId={image.id}
              imageUrlFallback={image.mediaSrc || image.mediaCover}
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
          items={list.items}
          startId={clip?.id ?? ''}
          onLoadMore={list.loadMore}
          onToggleLike={wall.toggleLike}
          onToggleFavorite={wall.toggleFavorite}
          onSameStyle={trySameStyle}
          onClose={close}
        />
      </WhenFirst>
    </>
  )
}
