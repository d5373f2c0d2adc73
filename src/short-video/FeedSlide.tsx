import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useIsSending } from '#/core/requests/optimistic'
import { useCurrentUserId } from '#/core/session/currentUser'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import {
  togglePostFavorite,
  togglePostLike,
  postFavoriteKey,
  postLikeKey,
} from '#/data/posts/postMarks'
import { useLatestAuthor } from '#/data/posts/usePostAuthor'
import { toggleFollow, followKey } from '#/data/users/followMarks'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import type { ShortVideoFeedItem } from './feed/shortVideoItem'
import type { SlidePlayback } from './pager/SlidePager'
import type { DramaCaption } from './slide/ShortVideoCaption'
import { ShortVideoSlide } from './slide/ShortVideoSlide'

interface Props extends SlidePlayback {
  item: ShortVideoFeedItem
  onFollowingUsersChanged?: () => void
  canOpenAuthor: boolean
  isCommentOpen: boolean
  onCloseSheet?: () => void
  onOpenComments: () => void
  drama?: DramaCaption
}

/** The slide of a post, with what can be done about it. Refusals take back the mark without a word. */
export function FeedSlide({ item, canOpenAuthor, ...props }: Props) {
  const { id } = item
  const locale = useLocale()
  const navigate = useNavigate()
  const openProfile = useOpenUserProfile()
  const ownId = useCurrentUserId()

  const author = useLatestAuthor(item.author)
  const authorId = author?.id ?? ''
  const isOwn = authorId !== '' && authorId === ownId

  const toggleLike = () => {
    if (!mayMarkPosts()) return
    void togglePostLike(id, { isOn: item.isLiked, count: item.likes })
  }
  const toggleFavorite = () => {
    if (!mayMarkPosts()) return
    void togglePostFavorite(id, { isOn: item.isFavorited, count: item.favorites })
  }
  const follow = async () => {
    if (!mayMarkPosts()) return
    const answer = await toggleFollow(authorId, author?.isFollowing ?? false)
    if (answer.success) props.onFollowingUsersChanged?.()
  }
  const openTool = (toolId: string, generationId = '') => {
    const query = `id=${encodeURIComponent(toolId)}&generationID=${encodeURIComponent(generationId)}`
    void navigate(localePath(locale, `/creation/tools/ai-tool?${query}`))
  }

  return (
    <ShortVideoSlide
      {...props}
      item={{ ...item, author, authorNickname: author?.name ?? item.authorNickname }}
      onOpenProfile={canOpenAuthor && !isOwn ? () => openProfile(authorId) : undefined}
      onToggleFollow={isOwn ? undefined : () => void follow()}
      onToggleLike={toggleLike}
      onToggleFavorite={toggleFavorite}
      onTrySameStyle={openTool}
      likeSubmitting={useIsSending(postLikeKey(id))}
      favoriteSubmitting={useIsSending(postFavoriteKey(id))}
      followSubmitting={useIsSending(followKey(authorId))}
    />
  )
}
