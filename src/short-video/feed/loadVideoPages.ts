import { isFullPage, type ApiResponse } from '#/core/http/apiResponse'
import { normalizeIdText } from '#/core/normalizeIdText'
import { displayMediaKindFromPost } from '#/data/posts/postMedia'
import type { CommunityPost } from '#/data/posts/postTypes'
import {
  MAX_SKIP_PAGES_FOR_VIDEO_FEED,
  SHORT_VIDEO_PAGE_SIZE,
} from '#/short-video/pager/shortVideoRules'

const filterVideoPosts = (posts: CommunityPost[] | null) =>
  (posts ?? []).filter((post) => displayMediaKindFromPost(post) === 'video')

/**
 * The videos of the next page that has any: lists hold pictures as well. The answer's page is the
 * last one that was read; the list goes on after full pages, whatever it says itself.
 */
export async function loadNextVideoPages(
  loadPage: (page: number) => Promise<ApiResponse<CommunityPost[]>>,
  firstPage: number,
): Promise<ApiResponse<CommunityPost[]>> {
  const lastPage = firstPage + MAX_SKIP_PAGES_FOR_VIDEO_FEED - 1
  for (let page = firstPage; ; page++) {
    const answer = await loadPage(page)
    const read = (data: CommunityPost[], at: number, has_next: boolean) => ({
      ...answer,
      success: true,
      error: undefined,
      data,
      meta: { ...answer.meta, pagination: { page: at, has_next } },
    })
    // What was skipped so far is not read again: the list goes on at the page that has failed.
    if (!answer.success) return page === firstPage ? answer : read([], page - 1, true)

    const videos = filterVideoPosts(answer.data).filter((post) => normalizeIdText(post.id))
    const isFull = isFullPage(answer, SHORT_VIDEO_PAGE_SIZE)
    if (videos.length || !isFull || page === lastPage) {
      return read(videos, page, isFull && videos.length > 0)
    }
  }
}
