import { useEffect, useState } from 'react'
import { useAnswer } from '#/core/requests/useAnswer'
import { useAskedAgain } from '#/core/requests/useAskedAgain'
import { usePagedList } from '#/core/requests/usePagedList'
import type { CommunityPost } from '#/data/posts/postTypes'
import { getTagById, getTagPosts } from '#/data/tags/tagApi'
import { toast } from '#/ui/feedback'
import { fullPages } from '../fullPages'
import { topicSorts, type TopicSort } from './topicSorts'

/** A topic with its posts. There is nothing to ask for without an id, and until it is known. */
export function useTopicPage(id: string) {
  const [sort, setSort] = useState<TopicSort>('latest')
  const {
    data: topic,
    loading,
    error,
    failures,
  } = useAskedAgain(useAnswer(() => getTagById(id), id || null))
  const posts = usePagedList<CommunityPost>(
    ({ signal, ...page }) => getTagPosts(id, { sort: topicSorts[sort], ...page }, { signal }),
    id ? `${id} ${sort}` : null,
    fullPages,
  )

  // The posts are there all the same, under a topic without its picture and figures.
  const warning = failures === 1 && error?.message
  useEffect(() => {
    if (warning) toast.warning(warning)
  }, [warning])

  return { sort, setSort, topic, isTopicLoading: id !== '' && loading, posts }
}
