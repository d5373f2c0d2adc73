import { useCallback, useRef } from 'react'
import { localePath } from '#/core/language/locale'
import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import type { CommunityPost } from '#/data/posts/postTypes'
import { useReleaseVideosWhenTabChanges } from '#/media/release/useMediaRelease'
import { useNavigationTransition } from '#/navigation/NavigationTransition'
import { PagedItems } from '#/ui/lists/PagedItems'
import { ScreenState } from '#/ui/states/ScreenState'
import type { CommunityPaneProps } from '../communityTabs'
import { FeedWaterfall } from '../FeedWaterfall'
import { JoinBar } from '../JoinBar'
import { useOpenCommunityMediaViewer } from '../useOpenCommunityMediaViewer'
import { useScrolledPast } from '../useScrolledPast'
import { HotTopicChips } from './HotTopicChips'
import { RecommendedTopics } from './RecommendedTopics'
import { TopicFeedCard } from './TopicFeedCard'
import { topicPath } from './topicPath'
import { topicSorts } from './topicSorts'
import { TopicSortTabs } from './TopicSortTabs'
import { useTopicTab } from './useTopicTab'
import styles from './CommunityTopicTab.module.css'

/** What people post about: topics to join, and the posts of the one that is chosen. */
export default function CommunityTopicTab({ locale, initialHandoff }: CommunityPaneProps) {
  const t = useTexts('community.topicPage', locale)
  const { sort, setSort, selected, choose, recommended, hot, feed } = useTopicTab(initialHandoff)
  useReleaseVideosWhenTabChanges(sort)

  const { openPost } = useOpenCommunityMediaViewer(locale)
  const open = useCallback(
    (post: CommunityPost) =>
      openPost(post, {
        source: 'topic-tag-posts',
        backTo: localePath(locale, '/community?tab=topic'),
        extra: { tagId: selected, tagSort: topicSorts[sort] },
      }),
    [locale, openPost, selected, sort],
  )

  const { startNav } = useNavigationTransition()
  const mark = useRef<HTMLDivElement>(null)
  const isPastTopics = useScrolledPast(mark)
  const target = selected || idOf(recommended.topics[0])

  const posts = () => {
    // The feed needs a topic. When the topics did not load, nothing would be asked for, and nothing shown.
    if (!selected && hot.error) {
      const text = t('serviceErrorRetry')
      return <ScreenState is="error" locale={locale} text={text} onRetry={hot.reload} />
    }
    if (!selected && !hot.loading) {
      return <ScreenState is="empty" locale={locale} text={t('empty')} />
    }
    return (
      <PagedItems
        list={feed}
        locale={locale}
        empty={t('empty')}
        loadMoreText={t('loadingFeed')}
        noMoreText={t('noMore')}
        failedText={t('serviceErrorRetry')}
      >
        <FeedWaterfall name="topic" items={feed.items}>
          {(post, onItemReady) => (
            <TopicFeedCard post={post} onItemReady={onItemReady} onOpen={open} />
          )}
        </FeedWaterfall>
      </PagedItems>
    )
  }

  return (
    <div className={styles.pane}>
      <h2 className={styles.heading}>{t('recommended')}</h2>
      <RecommendedTopics locale={locale} topics={recommended} />
      <div ref={mark} />
      <h2 className={styles.heading}>{t('hotTopics')}</h2>
      <HotTopicChips locale={locale} topics={hot} selected={selected} onSelect={choose} />
      <TopicSortTabs locale={locale} sort={sort} onChange={setSort} />
      {posts()}
      <JoinBar
        shown={isPastTopics}
        disabled={!target}
        onClick={() => startNav(topicPath(locale, target))}
      >
        {t('joinTopic')}
      </JoinBar>
    </div>
  )
}
