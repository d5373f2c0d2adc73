import { useState, type SyntheticEvent } from 'react'
import { optimistic, useIsSending } from '#/core/optimistic'
import { likePost, unlikePost } from '#/data/posts/postApi'
import { showFailure } from '#/ui/feedback'

interface OptimisticPostLikeOptions {
  postId: string
  /** As the list knows them; whenever they change, they are shown. */
  initialLiked: boolean
  initialCount: number
  isAuthenticated: boolean
  onRequireAuth: () => void
  /** For refusals without words of their own. */
  likeFailedMessage?: string
  /** Once the server has agreed: for the list's own record, which outlives the card. */
  onAccepted?: (mark: { isLiked: boolean; likesCount: number }) => void
}

/** The like of a community card: shown at once, taken back when refused. Cards elsewhere don't follow it. */
export function useOptimisticPostLike({
  postId,
  initialLiked,
  initialCount,
  isAuthenticated,
  onRequireAuth,
  likeFailedMessage = 'Like failed',
  onAccepted,
}: OptimisticPostLikeOptions) {
  const given = `${postId} ${initialLiked} ${initialCount}`
  const start = { given, postId, liked: initialLiked, likesCount: initialCount }
  const [stored, setStored] = useState(start)
  const mark = stored.given === given ? stored : start
  if (mark !== stored) setStored(mark)

  const key = `like:${postId}`
  const submitting = useIsSending(key)

  const toggleLike = async (event?: SyntheticEvent) => {
    event?.stopPropagation()
    if (!postId) return
    if (!isAuthenticated) return onRequireAuth()
    const liked = !mark.liked
    const step = liked ? 1 : -1
    const put = (isLiked: boolean, change: number) =>
      setStored((now) =>
        now.postId === postId
          ? { ...now, liked: isLiked, likesCount: Math.max(0, now.likesCount + change) }
          : now,
      )
    const answer = await optimistic({
      key,
      apply: () => put(liked, step),
      send: () => (liked ? likePost : unlikePost)(postId),
      undo: () => put(!liked, -step),
    })
    if (answer.success) {
      onAccepted?.({ isLiked: liked, likesCount: Math.max(0, mark.likesCount + step) })
    } else showFailure(answer, likeFailedMessage)
  }

  return { liked: mark.liked, likesCount: mark.likesCount, submitting, toggleLike }
}
