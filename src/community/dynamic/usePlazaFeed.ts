import { failure } from '#/core/http/apiResponse'
import { usePagedList } from '#/core/requests/usePagedList'
import { useMarkChanges } from '#/data/engagement/markChanges'
import { getPlazaFeed } from '#/data/homepage/homepageApi'
import { usePostDeletions } from '#/data/posts/postMarks'
import type { DynamicTabHandoff, PlazaType } from './dynamicHandoff'
import { toPlazaFeedItem, type PlazaFeedItem } from './plazaItem'

/** The plaza's posts of one type, from the moment that they are wanted; as they were left if `before` tells. */
export function usePlazaFeed(
  type: PlazaType,
  locale: string,
  isWanted: boolean,
  before: DynamicTabHandoff | null,
) {
  const items = before?.feedItemsMap[type] ?? []
  const meta = before?.feedMetaMap[type]
  const isKept = items.length > 0 || (before?.feedReady === true && before.activeMediaTab === type)
  const list = usePagedList<PlazaFeedItem>(
    async ({ signal, ...page }) => {
      const answer = await getPlazaFeed({ contentType: type, ...page }, { signal })
      const posts = answer.data ?? []
      return { ...answer, data: posts.map((post) => toPlazaFeedItem(post, locale)) }
    },
    isWanted || isKept ? type : null,
    {
      size: 10,
      saved: isKept
        ? {
            items,
            hasMore: meta?.hasNext !== false,
            nextPage: (meta?.page ?? 1) + 1,
            error: meta?.error ? failure(500, meta.error).error : null,
          }
        : null,
    },
  )
  usePostDeletions(list.setItems, before?.savedAt)
  useMarkChanges((change) => {
    if (change.kind !== 'comment' && change.kind !== 'edit') return
    const news =
      change.kind === 'edit' ? { description: change.content } : { comments: change.count }
    list.setItems((posts) =>
      posts.map((post) => (post.id === change.id ? { ...post, ...news } : post)),
    )
  }, before?.savedAt)
  return list
}
