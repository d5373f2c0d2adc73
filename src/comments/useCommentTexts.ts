import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { useLeaving, useReturn } from '#/navigation/handoff/useReturn'
import { restoreScroll } from '#/ui/lists/restoreScroll'
import { findCommentInTree } from './commentTree'
import type { CommentListState } from './useCommentList'

/** What people were reading and writing when they went elsewhere, such as to a commenter's page. */
interface ThreadAsLeft {
  comment: string
  reply: string
  /** The comment that is answered. */
  replyingTo: string | null
  /** How many replies each open thread showed. */
  opened: Record<string, number>
  /** How far the comments were scrolled. */
  top: number
}

const keyOf = (id: string) => (id ? `comments on ${id}` : null)

/** For who steps back to the comments on something. Closed ones, and those on another post, open anew. */
export function useThreadReturn(id: string) {
  const left = useReturn<ThreadAsLeft>(keyOf(id))
  const [shown, setShown] = useState(left)
  if (shown && shown.key !== keyOf(id)) setShown(null)
  return shown
}

/** The texts that a person is writing, which are there again on the way back, as is the place. */
export function useCommentTexts(
  id: string,
  left: ThreadAsLeft | null,
  { comments, expanded, loading, failed }: CommentListState,
  scroller: () => HTMLElement | null | undefined,
) {
  const [comment, setComment] = useState(left?.comment ?? '')
  const [reply, setReply] = useState(left?.reply ?? '')
  // Not for an empty field, which takes the keyboard as it opens and asks guests to sign in.
  const [replyingTo, setReplyingTo] = useState(left?.reply ? left.replyingTo : null)

  const replyTo = (commentId: string | null) => {
    setReplyingTo(commentId)
    setReply('')
  }
  useEffect(() => {
    if (id) return
    setReplyingTo(null)
    setReply('')
    setComment('')
  }, [id])

  if (replyingTo && !loading && !failed && !findCommentInTree(comments, replyingTo)) {
    // That comment is gone, and the field under it: what was written there is for everybody now.
    replyTo(null)
    setComment([comment, reply].filter(Boolean).join(' '))
  }

  const findPlace = useEffectEvent(() => {
    const element = scroller()
    if (left && element) return restoreScroll(element, left.top)
  })
  useLayoutEffect(() => findPlace(), [left])

  const kept = useRef<ThreadAsLeft>(null)
  useLeaving(keyOf(id), () => {
    const texts = { comment, reply, replyingTo }
    const opened = comments.filter((one) => expanded[one.id])
    kept.current =
      left && loading
        ? // Left once more before the comments were there.
          { ...left, ...texts }
        : {
            ...texts,
            opened: Object.fromEntries(opened.map((one) => [one.id, one.replies.length])),
            top: scroller()?.scrollTop ?? 0,
          }
    return kept.current
  })

  /** Empties the field of a text that has gone through, even if its page was left meanwhile. */
  const clearSent = (name: 'comment' | 'reply', text: string) => {
    const setText = name === 'reply' ? setReply : setComment
    setText((shown) => (shown === text ? '' : shown))
    if (kept.current?.[name] === text) kept.current[name] = ''
  }

  return { comment, setComment, reply, setReply, replyingTo, replyTo, clearSent }
}
