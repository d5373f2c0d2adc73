import { useCallback } from 'react'
import { useOpenCommunityMediaViewer } from '#/community/useOpenCommunityMediaViewer'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { getPosts } from '#/data/posts/postApi'
import { usePostEdits } from '#/data/posts/postMarks'
import type { CommunityPost } from '#/data/posts/postTypes'
import { AdaptiveWebWaterfallN } from '#/media/waterfall/AdaptiveWebWaterfallN'
import { LIST_WATERFALL_GAP } from '#/media/list-card/listCardStyles'
import { ListMediaCard } from '#/media/list-card/ListMediaCard'
import { PagedItems } from '#/ui/lists/PagedItems'
import { useKeptList } from '#/ui/lists/useKeptList'
import styles from './ToolRecommendations.module.css'

/** What others have made with the tool. */
export default function ToolRecommendations({ toolId }: { toolId: string }) {
  const locale = useLocale()
  const t = useTexts('creation.aiTool')
  const { openPost } = useOpenCommunityMediaViewer(locale)
  const list = useKeptList<CommunityPost>(
    ({ page, size, signal }) => getPosts({ page, size, toolID: toolId }, { signal }),
    toolId,
    { size: 10, staysAsLeft: true },
  )
  usePostEdits(list.setItems, list.keptAt)
  const openItem = useCallback(
    (_: string, post: CommunityPost) =>
      openPost(post, { source: 'creation-tool-recommend', extra: { toolId } }),
    [openPost, toolId],
  )
  return (
    <section>
      <h2 className={styles.title}>{t('recommendedForYou')}</h2>
      <PagedItems
        list={list}
        empty={t('noRecommend')}
        loadMoreText={t('recommendLoading')}
        noMoreText={null}
        failedText={null}
        moreButton={t('loadMore')}
      >
        <AdaptiveWebWaterfallN items={list.items} gap={LIST_WATERFALL_GAP}>
          {({ item, onItemReady }) => (
            <ListMediaCard
              item={item}
              onItemReady={onItemReady}
              noCoverLabel={t('noCover')}
              videoLabel={t('video')}
              imageLabel={t('image')}
              onOpenItem={openItem}
            />
          )}
        </AdaptiveWebWaterfallN>
      </PagedItems>
    </section>
  )
}
