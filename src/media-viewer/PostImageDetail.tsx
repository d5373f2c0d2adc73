import { useRef } from 'react'
import { useCommentLabels } from '#/comments/useCommentLabels'
import { usePostCommentThread } from '#/comments/usePostCommentThread'
import { normalizeIdText } from '#/core/normalizeIdText'
import { unlessChanged, useIsSending } from '#/core/requests/optimistic'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { useAnswer } from '#/core/requests/useAnswer'
import { announceComment, useMarkChanges } from '#/data/engagement/markChanges'
import { getPostById } from '#/data/posts/postApi'
import { postAuthor } from '#/data/posts/postAuthor'
import {
  togglePostFavorite,
  togglePostLike,
  postFavoriteKey,
  postLikeKey,
  withMark,
} from '#/data/posts/postMarks'
import { pictureUrlsOf } from '#/data/posts/postMedia'
import type { CommunityPost } from '#/data/posts/postTypes'
import { findNearestVerticalScrollRoot } from '#/media/lazy/findNearestVerticalScrollRoot'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import { ImageDetail, type ImageDetailHost } from './image-detail/ImageDetail'
import { useShareLink } from './image-detail/useShareLink'
import { useTrySameStyle } from '#/navigation/useTrySameStyle'
import { PostAuthorBar } from './PostAuthorBar'
import { postWords } from './postWords'

interface Props extends ImageDetailHost {
  postId: string
  /** Nobody's page opens from here: neither the author's nor that of anybody who comments. */
  disableAuthorProfileNavigation?: boolean
}

const toolOf = ({ generation, ...post }: CommunityPost) =>
  normalizeIdText(
    post.toolID ??
      post.toolId ??
      post.aiToolId ??
      post.aiToolID ??
      generation?.toolID ??
      generation?.aiTool?.id,
  )

/** The pictures of a post, who made them, and what people say about them. */
export default function PostImageDetail({ postId: id, ...props }: Props) {
  const { disableAuthorProfileNavigation: staysHere, ...host } = props
  const t = useTexts('shortVideo')
  const share = useShareLink()
  const trySameStyle = useTrySameStyle()
  const openProfile = useOpenUserProfile()
  const isRestored = useAuthHydration()

  const userId = useCurrentUserId()
  const { data, loading, setData, reload } = useAnswer(
    () => unlessChanged(() => getPostById(id)),
    id ? JSON.stringify([id, userId]) : null,
    // Signing in asks anew, for that person's own marks; the pictures stay.
    (before) => (normalizeIdText(before?.id) === id ? before : null),
  )
  const isLoading = id !== '' && loading && !data
  const post = data ?? null
  useMarkChanges((change) => setData((now) => withMark(now, change)))

  const commentsRef = useRef<HTMLDivElement>(null)
  const thread = usePostCommentThread({
    ...useCommentLabels(),
    postId: id,
    postAuthorId: post && postAuthor(post).id,
    fetchEnabled: !isLoading,
    placeholder: t('imageDetailCommentPlaceholder') || '留下你的想法吧',
    currentUser: useUserStore(({ user }) => user),
    requireAuth: mayMarkPosts,
    resolveCommentsScrollEl: () =>
      findNearestVerticalScrollRoot(commentsRef.current) as HTMLElement | null,
    onTopLevelCommentCreated: (postId) => {
      if (normalizeIdText(post?.id) === postId) announceComment(postId, post?.commentsCount)
    },
  })

  const isSendingLike = useIsSending(postLikeKey(id))
  const isSendingFavorite = useIsSending(postFavoriteKey(id))
  const like = { isOn: Boolean(post?.isLiked), count: Number(post?.likesCount) || 0 }
  const favorite = { isOn: Boolean(post?.isFavorited), count: Number(post?.favoritesCount) || 0 }

  const toolId = post ? toolOf(post) : ''
  return (
    <ImageDetail
      {...host}
      id={id}
      author={
        isLoading ? (
          // Nobody yet, rather than the header's own title for a moment.
          <></>
        ) : (
          <PostAuthorBar post={post} onOpenProfile={staysHere ? undefined : openProfile} />
        )
      }
      pictures={post && pictureUrlsOf(post)}
      isLoading={isLoading}
      onRetry={reload}
      {...(post && postWords(post))}
      marks={
        isRestored && post
          ? {
              like: {
                ...like,
                isSending: isSendingLike,
                toggle: () => void (mayMarkPosts() && togglePostLike(id, like)),
              },
              favorite: {
                ...favorite,
                isSending: isSendingFavorite,
                toggle: () => void (mayMarkPosts() && togglePostFavorite(id, favorite)),
              },
            }
          : null
      }
      onTrySameStyle={toolId ? () => trySameStyle({ toolId }) : undefined}
      onShare={() => void share(window.location.href)}
      commentsCount={post?.commentsCount}
      thread={thread}
      commentsRef={commentsRef}
      onOpenAuthorProfile={staysHere ? undefined : openProfile}
    />
  )
}
