/*
 * Shows the posts of the topic that the address names, with a header, a choice of order and a link
 * that searches for the topic's name. The id from the address feeds useTopicPage, whose topic,
 * order and list of posts supply the rest. Likes change that same list, and marks are read again
 * for it after a sign-in. The handlers and labels are made once here and handed to every card.
 */
import { Search } from 'lucide-react'
import { useCallback, useRef, useState } from 'react'
import { useSearchParams } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import { useMarksAfterSignIn } from '#/data/engagement/useMarksAfterSignIn'
import { readPostMarks } from '#/data/posts/postMarks'
import type { CommunityPost } from '#/data/posts/postTypes'
import { useReleaseVideosWhenTabChanges } from '#/media/release/useMediaRelease'
import { AppNavLink } from '#/navigation/AppNavLink'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { DrawnWhenNear } from '#/ui/lists/DrawnWhenNear'
import { PagedItems } from '#/ui/lists/PagedItems'
import { placeInView } from '#/ui/lists/placeInView'
import { ScreenState } from '#/ui/states/ScreenState'
import { useMediaInRow } from '../discover/post-card/useMediaInRow'
import { usePostCardLabels } from '../discover/post-card/usePostCardLabels'
import { SearchHeader } from '../SearchHeader'
import { useOpenCommunityMediaViewer } from '../useOpenCommunityMediaViewer'
import { useOptimisticPostLike } from '../useOptimisticPostLike'
import { TopicDetailPostCard } from './TopicDetailPostCard'
import { TopicHeader } from './TopicHeader'
import { topicPath } from './topicPath'
import { topicSorts } from './topicSorts'
import { TopicSortTabs } from './TopicSortTabs'
import { topicName } from './topicTexts'
import { useTopicPage } from './useTopicPage'
import styles from './CommunityTopicPage.module.css'

/** A row of pictures reaches over the card's edges by as much, on both sides together. */
const BESIDE_MEDIA = -4

/** Everything that was posted under one topic. */
export default function CommunityTopicPage() {
  const locale = useLocale()
  return (
    <BrowserOnly fallback={<ScreenState is="loading" />}>
      <TopicDetailView locale={locale} />
    </BrowserOnly>
  )
}

function TopicDetailView({ locale }: { locale: string }) {
  const t = useTexts('community.topicDetail')
  // A missing or blank id becomes "". The hooks below still run with it, as hooks must, but the
  // header and the tabs are left out.
  const id = useSearchParams()[0].get('topicId')?.trim() ?? ''
  const { sort, setSort, topic, isTopicLoading, posts } = useTopicPage(id)
  // The id stands in for the name as long as there is no topic, which is why the search link hides
  // its words while the topic loads.
  const title = topic ? topicName(topic, locale) : id
  useReleaseVideosWhenTabChanges(sort)

  const toggleLike = useOptimisticPostLike(posts.setItems)
  const { openPost } = useOpenCommunityMediaViewer(locale)
  // Keeps its identity until the language, the topic or the order changes, so cards are not given
  // a new handler at every drawing. The order has to be among the dependencies, because the viewer
  // is told which one the posts were opened from.
  const open = useCallback(
    (post: CommunityPost, focusComments?: boolean) =>
      openPost(post, {
        source: 'topic-tag-posts',
        backTo: topicPath(locale, id),
        extra: { tagId: id, tagSort: topicSorts[sort] },
        focusComments,
      }),
    [openPost, locale, id, sort],
  )
  const labels = usePostCardLabels(locale)
  const list = useRef<HTMLDivElement>(null)
  const mediaInRow = useMediaInRow(list, BESIDE_MEDIA)
  useMarksAfterSignIn({
    items: posts.items,
    read: readPostMarks,
    // A function, because the element exists only after the first drawing and the place in view
    // changes with scrolling.
    inView: () => placeInView(list.current, posts.items.length),
  })
  // One set for as long as the view is mounted, shared by all cards. It is not replaced, so a
  // change inside it does not draw the page again.
  const [openedCaptions] = useState(() => new Set<string>())

  const content = () => {
    // The id is checked before the loading state, so an address without a topic says at once that
    // there are no posts.
    if (!id) return <ScreenState is="empty" text={t('noPosts')} />
    if (isTopicLoading) return <ScreenState is="loading" text={t('loading')} />
    return (
      <PagedItems
        list={posts}
        locale={locale}
        empty={t('noPosts')}
        loadMoreText={t('loading')}
        noMoreText="没有更多数据了"
      >
        {posts.items.map((post) => (
          <DrawnWhenNear key={idOf(post)}>
            <TopicDetailPostCard
              topic={title}
              onOpen={open}
              {...{ post, locale, labels, mediaInRow, openedCaptions, toggleLike }}
            />
          </DrawnWhenNear>
        ))}
      </PagedItems>
    )
  }

  // A title " cats " gives "#cats", and the link then ends in "?q=%23cats"; unencoded, the "#"
  // would start a fragment and the words would be lost. A blank title gives "", and the link leads
  // to the search without words.
  const words = title.trim() && `#${title.trim()}`
  return (
    <div className={styles.page}>
      <SearchHeader locale={locale}>
        <AppNavLink
          href={localePath(
            locale,
            `/community/search${words && `?q=${encodeURIComponent(words)}`}`,
          )}
          aria-label={t('searchTopic', { topic: title })}
          className={styles.search}
        >
          <Search size={18} aria-hidden />
          <span className={styles.words}>{!isTopicLoading && `#${title}`}</span>
        </AppNavLink>
      </SearchHeader>
      <div className={`${styles.body} overflow-y-auto`}>
        {id && (
          <>
            <TopicHeader
              title={title}
              topic={topic}
              isLoading={isTopicLoading}
              posts={posts.items}
            />
            <TopicSortTabs locale={locale} sort={sort} onChange={setSort} />
          </>
        )}
        <div ref={list}>{content()}</div>
      </div>
    </div>
  )
}
