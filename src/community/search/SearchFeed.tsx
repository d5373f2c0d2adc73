/*
 * Draws one list of posts, either the results of a search or the recommendations, and an empty
 * keyword is what tells the two apart. The keyword picks the texts, the source given to the viewer
 * and whether a click is tracked. The list is loaded by the caller; here its state only decides
 * between a full-screen notice and the waterfall of cards. A click on a card comes back to one
 * shared handler, which tracks it first and then opens the viewer.
 */
import { localePath } from '#/core/language/locale'
import type { PagedList } from '#/core/requests/usePagedList'
import { useTexts } from '#/core/language/texts'
import { useStableCallback } from '#/core/useStableCallback'
import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import { displayMediaKindFromPost } from '#/data/posts/postMedia'
import type { CommunityPost } from '#/data/posts/postTypes'
import { trackKeywordClick } from '#/data/tracking/keywordEvents'
import { idOf } from '#/core/normalizeIdText'
import { PagedItems } from '#/ui/lists/PagedItems'
import { ScreenState } from '#/ui/states/ScreenState'
import { FeedWaterfall } from '../FeedWaterfall'
import { useOpenCommunityMediaViewer } from '../useOpenCommunityMediaViewer'
import { SearchFeedCard } from './SearchFeedCard'
import { searchQuery, type SearchResultTab } from './searchAddress'

interface Props {
  locale: string
  /** "" for the posts that people may like. */
  keyword: string
  tab: SearchResultTab
  list: PagedList<CommunityPost>
}

export function SearchFeed({ locale, keyword, tab, list }: Props) {
  const t = useTexts('community.searchPage', locale)
  const media = useTexts('components.media', locale)
  const { openPost } = useOpenCommunityMediaViewer(locale)
  const { items, loading, error } = list

  // The cards are memoized, and a handler that was new at each drawing would make them all draw
  // again.
  const open = useStableCallback((post: CommunityPost) => {
    if (keyword) {
      const kind = displayMediaKindFromPost(post)
      const names = { video: t('videoType'), image: t('imageType'), audio: media('audio') }
      // The position counts from 1 among the posts loaded so far: the third post gives 3.
      trackKeywordClick({
        keyword,
        click_item_id: idOf(post),
        click_item_type_key: kind,
        click_item_type_name: names[kind],
        click_position: items.indexOf(post) + 1,
      })
    }
    openPost(post, {
      source: keyword ? `search-results-${tab}` : 'search-recommend',
      backTo: localePath(locale, '/community/search') + searchQuery(keyword, tab),
      extra: { searchQ: keyword },
    })
  })

  // Only a list with nothing to show gets a notice of its own. If a later page fails, the posts
  // already there stay and PagedItems gets the text for the failure.
  if (!items.length && !loading) {
    const title = error
      ? t(keyword ? 'loadFailed' : 'recommendLoadFailed')
      : keyword
        ? t('noResult', { query: keyword })
        : t('noRecommend')
    // An error with an empty message falls back to the hint too, which is why this is not "??".
    const more = error?.message || t(keyword ? 'tryOther' : 'retryLater')
    const state = { locale, text: `${title}\n${more}` }
    return error ? (
      <ScreenState is="error" {...state} onRetry={() => void list.reload()} />
    ) : (
      <ScreenState is="empty" {...state} />
    )
  }
  return (
    <PagedItems
      list={list}
      locale={locale}
      loadMoreText={t(keyword ? 'loadingContent' : 'loadingRecommend')}
      failedText={t(keyword ? 'loadFailed' : 'recommendLoadFailed')}
    >
      <FeedWaterfall items={items} placement={AdLocationCode.SEARCH}>
        {(post, onItemReady) => (
          <SearchFeedCard post={post} onItemReady={onItemReady} onOpen={open} />
        )}
      </FeedWaterfall>
    </PagedItems>
  )
}
