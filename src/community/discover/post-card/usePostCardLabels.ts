import { useMemo } from 'react'
import { useTexts } from '#/core/language/texts'

/** Looked up once for all cards of a list. */
export function usePostCardLabels(locale: string) {
  const feed = useTexts('community.discovery.feed', locale)
  const topic = useTexts('community.topicDetail', locale)
  const personal = useTexts('personal', locale)
  const comments = useTexts('shortVideo', locale)
  const media = useTexts('components.media', locale)
  return useMemo(
    () => ({
      follow: feed('follow'),
      following: feed('following'),
      publishedAt: feed('publishedAt'),
      expandCaption: feed('expandCaption'),
      collapseCaption: feed('collapseCaption'),
      likes: personal('likes'),
      comments: comments('commentsTitle'),
      views: (count: string) => topic('readCount', { count }),
      video: media('video'),
      image: media('image'),
      audio: media('audio'),
    }),
    [feed, topic, personal, comments, media],
  )
}

export type CommunityPostCardLabels = ReturnType<typeof usePostCardLabels>
