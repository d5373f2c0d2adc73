import { useEffect, useRef, type RefObject } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { useAnswer } from '#/core/requests/useAnswer'
import type { CommunityComment } from '#/data/comments/commentApi'
import { mapCommentList, type CommentItem, type CommentMapContext } from './commentItem'
import { appendReplyInTree, insertRepliesInTree } from './commentTree'
import type { CommentTimeLabels } from './useCommentLabels'

export const REPLIES_PER_PAGE = 10

interface Thread {
  comments: CommentItem[]
  /** By the id of the comment whose replies are all shown, or on their way. */
  expanded: Record<string, boolean>
  loadingReplies: Record<string, boolean>
}

const NONE: Thread = { comments: [], expanded: {}, loadingReplies: {} }

interface Options {
  /** Null until the comments can be seen. */
  key: string | null
  load: () => Promise<ApiResponse<CommunityComment[]>>
  /** Left out where all replies come with their comment. */
  loadReplies?: (commentId: string, page: number) => Promise<ApiResponse<CommunityComment[]>>
  /** Threads that a load opens at once, with the number of replies that they show. */
  opened: RefObject<Record<string, number>>
  labels: CommentTimeLabels
  context: CommentMapContext
}

/** The comments that are shown, and which of their threads are folded. */
export function useCommentList(options: Options) {
  const { key, load, loadReplies, opened, labels, context } = options
  const withOpened = async (comment: CommentItem): Promise<CommentItem> => {
    const count = opened.current[comment.id] ?? 0
    if (!loadReplies || comment.replies.length >= count) return comment
    const pages = Array.from({ length: Math.ceil(count / REPLIES_PER_PAGE) }, (_, at) => at + 1)
    const answers = await Promise.all(pages.map((page) => loadReplies(comment.id, page)))
    if (!answers.every(({ success }) => success)) return comment
    const loaded = answers.flatMap(({ data }) => data ?? [])
    return { ...comment, replies: mapCommentList(loaded, labels, context) }
  }
  const { data, loading, error, setData, reload } = useAnswer<Thread>(async () => {
    const answer = await load()
    const listed = mapCommentList(answer.data ?? [], labels, context)
    const comments = await Promise.all(listed.map(withOpened))
    const expanded = Object.fromEntries(Object.keys(opened.current).map((id) => [id, true]))
    return { ...answer, data: { ...NONE, comments, expanded } }
  }, key)
  const thread = data ?? NONE

  /** What is on the screen now, for answers that come late. */
  const now = useRef({ key, isListed: false })
  useEffect(() => {
    now.current = { key, isListed: data !== null && !loading }
  })

  const mark = (part: 'expanded' | 'loadingReplies', id: string, isSet: boolean) =>
    setData((shown) => ({ ...shown, [part]: { ...shown[part], [id]: isSet } }))
  const changeComments = (change: (comments: CommentItem[]) => CommentItem[]) =>
    setData((shown) => ({ ...shown, comments: change(shown.comments) }))

  /** Shows the replies that are still hidden; folds a thread that has no more of them. */
  const toggleReplies = async ({ id, replies, replyCount }: CommentItem) => {
    let opens = !thread.expanded[id]
    if (loadReplies && replies.length < replyCount) {
      const read = replies.filter(({ isAdded }) => !isAdded).length
      const place = read - (read % REPLIES_PER_PAGE)
      mark('loadingReplies', id, true)
      const answer = await loadReplies(id, place / REPLIES_PER_PAGE + 1)
      if (now.current.key !== key) return
      mark('loadingReplies', id, false)
      if (answer.success && answer.data) {
        const loaded = mapCommentList(answer.data, labels, context)
        changeComments((comments) => insertRepliesInTree(comments, id, place, loaded))
        opens ||= loaded.some((reply) => replies.every((known) => known.id !== reply.id))
      } else opens = true
    }
    mark('expanded', id, opens)
  }

  const add = (created: CommentItem, parentId: string | null) => {
    // A list that is on its way may have been written before this comment was.
    if (!now.current.isListed) return reload()
    if (!parentId) {
      changeComments((all) => [...all.filter(({ id }) => id !== created.id), created])
      return
    }
    changeComments((comments) =>
      appendReplyInTree(comments, parentId, { ...created, isAdded: true }),
    )
    mark('expanded', parentId, true)
  }

  return { ...thread, loading, failed: error !== null, reload, changeComments, toggleReplies, add }
}

export type CommentListState = ReturnType<typeof useCommentList>
