import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useIsSending } from '#/core/requests/optimistic'
import { useCurrentUserId } from '#/core/session/currentUser'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { followUser, unfollowUser } from '#/data/creators/followApi'
import { toggleMark } from '#/data/engagement/toggleMark'
import { usePostEngagementStore } from '#/data/engagement/usePostEngagementStore'
import { favoritePost, likePost, unfavoritePost, unlikePost } from '#/data/posts/postApi'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import type { ShortVideoFeedItem } from './feed/shortVideoItem'
import type { SlidePlayback } from './pager/SlidePager'
import type { DramaCaption } from './slide/ShortVideoCaption'
import { ShortVideoSlide } from './slide/ShortVideoSlide'

/** What people have done since the feed was loaded, besides likes and favourites. */
export interface FeedChanges {
  /** By author: all of that person's slides change together. */
  follows: Partial<Record<string, boolean>>
  /** New comments by post. */
  comments: Partial<Record<string, number>>
}

interface Props extends SlidePlayback {
  item: ShortVideoFeedItem
  changes: FeedChanges
  onFollow: (authorId: string, isFollowing: boolean) => void
  onFollowingUsersChanged?: () => void
  canOpenAuthor: boolean
  isCommentOpen: boolean
  onCloseSheet?: () => void
  onOpenComments: () => void
  drama?: DramaCaption
}

/** The slide of a post, with what can be done about it. Refusals take back the mark without a word. */
export function FeedSlide({ item, changes, onFollow, canOpenAuthor, ...props }: Props) {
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
    comments: item.comments + (changes.comments[id] ?? 0),
    author: item.author && { ...item.author, isFollowing },
  }

  const toggleLike = () => {
    if (!mayMarkPosts()) return
    void toggleMark({
      kind: 'like',
      id,
      now: { isOn: shown.isLiked, count: shown.likes },
      sharedKey: id,
      send: (isOn) => (isOn ? likePost : unlikePost)(id),
    })
  }
  const toggleFavorite = () => {
    if (!mayMarkPosts()) return
    void toggleMark({
      kind: 'favorite',
      id,
      now: { isOn: shown.isFavorited, count: shown.favorites },
      sharedKey: id,
      send: (isOn) => (isOn ? favoritePost : unfavoritePost)(id),
    })
  }
  const toggleFollow = async () => {
    if (!mayMarkPosts()) return
    const answer = await toggleMark({
      kind: 'follow',
      id: authorId,
      now: { isOn: isFollowing, count: 0 },
      show: ({ isOn }) => onFollow(authorId, isOn),
      send: (isOn) => (isOn ? followUser : unfollowUser)(authorId),
    })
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
      onToggleFollow={isOwn ? undefined : () => void toggleFollow()}
      onToggleLike={toggleLike}
      onToggleFavorite={toggleFavorite}
      onTrySameStyle={openTool}
      likeSubmitting={useIsSending(`like:${id}`)}
      favoriteSubmitting={useIsSending(`favorite:${id}`)}
      followSubmitting={useIsSending(`follow:${authorId}`)}
    />
  )
}
