/*
 * Turns the address into what the search page shows. Words and tab are read from the query, and
 * one of two paged lists is active, the other getting null as its key. Searching and changing tabs
 * only write a new address, from which the next drawing follows. The key of the history entry is
 * remembered with the person who searched, so that somebody else who reaches the entry finds no
 * words there.
 */
import { useCallback, useEffect, useRef } from 'react'
import { useLocation, useSearchParams } from 'react-router'
import { failure, type ApiResponse } from '#/core/http/apiResponse'
import { idOf } from '#/core/normalizeIdText'
import { usePagedList } from '#/core/requests/usePagedList'
import { ownerId } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { getPosts, getRecommend } from '#/data/posts/postApi'
import {
  communityPostMediaUrls,
  displayMediaKindFromPost,
  resolveCommunityPostMediaList,
} from '#/data/posts/postMedia'
import type { CommunityPost } from '#/data/posts/postTypes'
import { execGTagEvent } from '#/data/tracking/analyticsTag'
import { trackKeywordSearch } from '#/data/tracking/keywordEvents'
import { readSearch, searchQuery, type SearchResultTab } from './searchAddress'
import { isOthersSearch, rememberSearcher } from './searchers'
import { useSearchHistory } from './useSearchHistory'

const size = 10

/** A picture can be its own cover; a video or a sound without an address cannot be played. */
function isShowable(post: CommunityPost): boolean {
  const [file] = resolveCommunityPostMediaList(post)
  if (!file || !idOf(post)) return false
  return displayMediaKindFromPost(post) === 'image' || communityPostMediaUrls(file).src !== ''
}

/**
 * Drops posts that cannot be shown, so a page of 10 may come out shorter. A success without data
 * becomes a failure, lest it pass for an empty result.
 */
const onlyShowable = (answer: ApiResponse<CommunityPost[]>): ApiResponse<CommunityPost[]> => {
  if (!answer.success) return answer
  if (!answer.data) return failure(500, '')
  return { ...answer, data: answer.data.filter(isShowable) }
}

/** The search that the address tells: its results, or what people may like where it has no words. */
export function useCommunitySearch() {
  const [query, setQuery] = useSearchParams()
  const { keyword: asked, tab } = readSearch(query)
  const { key } = useLocation()
  const viewerId = useUserStore(ownerId)
  // The next person does not go on with the last one's search, but may search for the same.
  const isOthers = asked !== '' && isOthersSearch(key, viewerId)
  // Emptied in the same drawing, before the effect corrects the address, so the other person's
  // words are neither requested nor put into this one's history.
  const keyword = isOthers ? '' : asked
  useEffect(() => {
    if (isOthers) setQuery({}, { replace: true, preventScrollReset: true })
    else if (asked) rememberSearcher(key)
  }, [isOthers, asked, key, viewerId, setQuery])
  const history = useSearchHistory(keyword)

  const recommended = usePagedList<CommunityPost>(
    async ({ signal, ...page }) => onlyShowable(await getRecommend(page, { signal })),
    keyword ? null : 'recommended',
    { size },
  )

  // Only the last words are kept: "a" on two tabs counts once, but "a", "b", "a" counts three
  // times.
  const lastTracked = useRef('')
  const results = usePagedList<CommunityPost>(
    async ({ signal, ...page }) => {
      const contentType = tab === 'recommend' ? undefined : tab
      const answer = onlyShowable(await getPosts({ keyword, contentType, ...page }, { signal }))
      // Further pages are not new searches, and an aborted answer belongs to one that was given
      // up.
      if (answer.success && !signal.aborted && page.page === 1 && lastTracked.current !== keyword) {
        lastTracked.current = keyword
        trackKeywordSearch({
          keyword,
          search_result_count: answer.meta.pagination?.total ?? answer.data?.length,
        })
      }
      return answer
    },
    keyword ? `${tab} ${keyword}` : null,
    { size },
  )

  // Replaces the entry instead of adding one, so a step back leaves the search rather than going
  // through its earlier words.
  const go = useCallback(
    (words: string, next: SearchResultTab) =>
      setQuery(searchQuery(words, next), { replace: true, preventScrollReset: true }),
    [setQuery],
  )

  return {
    keyword,
    tab,
    list: keyword ? results : recommended,
    history,
    changeTab: (next: SearchResultTab) => go(keyword, next),
    // On the first tab the list key, such as "recommend cat", stays the same for the same words,
    // hence the explicit reload; from another tab the key changes. Blank text adds nothing to the
    // history and empties the address.
    submit(text: string) {
      execGTagEvent('search', { keyword: text })
      const words = text.trim()
      history.push(words)
      // The same search again is a wish for newer results.
      if (words && words === keyword && tab === 'recommend') void results.reload()
      go(words, 'recommend')
    },
  }
}
