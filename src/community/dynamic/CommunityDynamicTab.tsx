import { useCallback } from 'react'
import { localePath } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useReleaseVideosWhenTabChanges } from '#/media/release/useMediaRelease'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { PagedItems } from '#/ui/lists/PagedItems'
import type { CommunityPaneProps } from '../communityTabs'
import { FeedWaterfall } from '../FeedWaterfall'
import { useOpenCommunityMediaViewer } from '../useOpenCommunityMediaViewer'
import { LatestFollowing } from './LatestFollowing'
import { PlazaFeedCard } from './PlazaFeedCard'
import { postOfItem, type PlazaFeedItem } from './plazaItem'
import { Stars } from './Stars'
import { plazaTabs, useDynamicTab, type PlazaTab } from './useDynamicTab'
import subTab from '../subTab.module.css'
import styles from './CommunityDynamicTab.module.css'

/** The plaza: the people one follows, else those worth following, and what everybody posts. */
export default function CommunityDynamicTab({ locale, initialHandoff }: CommunityPaneProps) {
  const t = useTexts('community.dynamic', locale)
  const { type, switchType, feed, viewerId, following, stars } = useDynamicTab(
    locale,
    initialHandoff,
  )
  useReleaseVideosWhenTabChanges(type)

  const { openPost } = useOpenCommunityMediaViewer(locale)
  const open = useCallback(
    (item: PlazaFeedItem) =>
      openPost(postOfItem(item), {
        source: 'plaza-feed',
        backTo: localePath(locale, '/community?tab=dynamic'),
        extra: { plazaContentType: type },
      }),
    [locale, openPost, type],
  )

  return (
    <div className={styles.pane}>
      {following.loading || following.people.length ? (
        <LatestFollowing locale={locale} viewerId={viewerId} {...following} />
      ) : (
        <Stars locale={locale} {...stars} />
      )}
      <SlidingTabBar
        tabs={plazaTabs.map((id) => ({ id, label: t(id) }))}
        activeKey={type}
        onChange={(id) => switchType(id as PlazaTab)}
        navClassName={styles.tabs}
        activeTabClassName={subTab.active}
      />
      <PagedItems
        // Each type has its own cards, and its own place in the list.
        key={type}
        // After a failure the list starts over: posts have moved on meanwhile.
        list={feed.error ? { ...feed, loadMore: feed.reload } : feed}
        locale={locale}
        empty={t('empty')}
        loadMoreText={t('loading')}
        noMoreText={t('noMore')}
        failedText={t('loadFailed')}
      >
        <FeedWaterfall items={feed.items}>
          {(item, onItemReady) => (
            <PlazaFeedCard item={item} locale={locale} onItemReady={onItemReady} onOpen={open} />
          )}
        </FeedWaterfall>
      </PagedItems>
    </div>
  )
}
