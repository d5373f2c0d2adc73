import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useIsSending } from '#/core/requests/optimistic'
import { useCurrentUserId } from '#/core/session/currentUser'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { usePostEngagementStore } from '#/data/engagement/usePostEngagementStore'
import {
  togglePostFavorite,
  togglePostLike,
  postFavoriteKey,
  postLikeKey,
} from '#/data/posts/postMarks'
import { toggleFollow, followKey } from '#/data/users/followMarks'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import type { ShortVideoFeedItem } from './feed/shortVideoItem'
import type { SlidePlayback } from './pager/SlidePager'
import type { DramaCaption } from './slide/ShortVideoCaption'
import { ShortVideoSlide } from './slide/ShortVideoSlide'

/** What people have done since the feed was loaded, besides likes and favourites. */
export interface FeedChanges {
  /** By author: all of that person's slides change together. */
  follows: Partial<Record<string, boolean>>
  /** How many comments a post has by now. */
  comments: Partial<Record<string, number>>
}

interface Props extends SlidePlayback {
  item: ShortVideoFeedItem
  changes: FeedChanges
  onFollowingUsersChanged?: () => void
  canOpenAuthor: boolean
  isCommentOpen: boolean
  onCloseSheet?: () => void
  onOpenComments: () => void
  drama?: DramaCaption
}

/** The slide of a post, with what can be done about it. Refusals take back the mark without a word. */
export function FeedSlide({ item, changes, canOpenAuthor, ...props }: Props) {
  const { id } = item
  const locale = useLocale()
  const navigate = useNavigate()
  const openProfile = useOpenUserProfile()
  const ownId = useCurrentUserId()
  const patch = usePostEngagementStore(({ patches }) => patches[id])

  const authorId = item.author?.id ?? ''
  const isOwn = authorId !== '' && authorId === ownId
  const isFollowing = changes.follows[authorId] ?? item.author?.isFollowing ?? false
  const shown: ShortVideoFeedItem = {
    ...item,
    isLiked: patch?.isLiked ?? item.isLiked,
    likes: patch?.likesCount ?? item.likes,
    isFavorited: patch?.isFavorited ?? item.isFavorited,
    favorites: patch?.favoritesCount ?? item.favorites,
    comments: changes.comments[id] ?? item.comments,
    author: item.author && { ...item.author, isFollowing },
  }

  const toggleLike = () => {
    if (!mayMarkPosts()) return
    void togglePostLike(id, { isOn: shown.isLiked, count: shown.likes })
  }
  const toggleFavorite = () => {
    if (!mayMarkPosts()) return
    void togglePostFavorite(id, { isOn: shown.isFavorited, count: shown.favorites })
  }
  const follow = async () => {
    if (!mayMarkPosts()) return
    const answer = await toggleFollow(authorId, isFollowing)
    if (answer.success) props.onFollowingUsersChanged?.()
  }
  const openTool = (toolId: string, generationId = '') => {
    const query = `id=${encodeURIComponent(toolId)}&generationID=${encodeURIComponent(generationId)}`
    void navigate(localePath(locale, `/creation/tools/ai-tool?${query}`))
  }

  return (
    <ShortVideoSlide
      {...props}
      item={shown}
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
