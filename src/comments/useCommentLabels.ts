import { useMemo } from 'react'
import { useTexts } from '#/core/language/texts'

export interface CommentTimeLabels {
  justNow: string
  minutesAgo: (count: number) => string
  hoursAgo: (count: number) => string
  daysAgo: (count: number) => string
}

export interface CommentThreadLabels {
  reply: string
  authorBadge: string
  /** "{count}" stands for the number of replies that are not shown. */
  expandReplies: string
}

export const commentTimeLabelsFromShortVideoT = (
  t: ReturnType<typeof useTexts<'shortVideo'>>,
): CommentTimeLabels => ({
  justNow: t('commentJustNow'),
  minutesAgo: (n) => t('commentMinutesAgo', { n }),
  hoursAgo: (n) => t('commentHoursAgo', { n }),
  daysAgo: (n) => t('commentDaysAgo', { n }),
})

/** The words of a thread in the page's language: `usePostCommentThread({ ...useCommentLabels(), … })`. */
export function useCommentLabels() {
  const t = useTexts('shortVideo')
  return useMemo(() => {
    const threadLabels: CommentThreadLabels = {
      reply: t('commentReply') || '回复',
      authorBadge: t('commentAuthorBadge') || '作者',
      expandReplies: t('commentExpandReplies') || '—— 展开 {count} 条回复',
    }
    return { threadLabels, commentTimeLabels: commentTimeLabelsFromShortVideoT(t) }
  }, [t])
}
