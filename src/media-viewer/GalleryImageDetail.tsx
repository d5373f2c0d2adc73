/*
 * Gathers what `ImageDetail` needs to show one picture of the works wall. `useGalleryItem` loads
 * the item by its id, and the pictures, prompt, marks and tool are derived from it at each
 * drawing; the comment thread may fetch once that loading is over. Changes to the marks flow back
 * into the item through `change`, so the like and favorite states are not kept a second time here.
 * Liking and favoriting ask the sign-in gate, the thread is handed the same gate, and sharing goes
 * without it.
 */
import { useRef } from 'react'
import { useCommentLabels } from '#/comments/useCommentLabels'
import { useGalleryCommentThread } from '#/comments/useGalleryCommentThread'
import { localePath, useLocale } from '#/core/language/locale'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useIsSending } from '#/core/requests/optimistic'
import { pickLocalizedText } from '#/core/language/pickLocalizedText'
import { useSignInGate } from '#/core/session/useSignInGate'
import { useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { announceComment } from '#/data/engagement/markChanges'
import { galleryEngagementKey, resolveGalleryGenerationId } from '#/data/gallery/galleryItem'
import {
  toggleGalleryFavorite,
  toggleGalleryLike,
  useGalleryMark,
  galleryFavoriteKey,
  galleryLikeKey,
} from '#/data/gallery/galleryMarks'
import { pictureUrlsOf } from '#/data/posts/postMedia'
import { findNearestVerticalScrollRoot } from '#/media/lazy/findNearestVerticalScrollRoot'
import { buildMediaViewerPathFromMimeArgs } from '#/media/mediaViewerPath'
import { ImageDetail, type ImageDetailHost } from './image-detail/ImageDetail'
import { useGalleryItem } from './image-detail/useGalleryItem'
import { useShareLink } from './image-detail/useShareLink'
import { useTrySameStyle } from '#/navigation/useTrySameStyle'

/**
 * The other props go to `ImageDetail` as they are; `imageUrlFallback` is read here as well, for
 * sharing.
 */
interface Props extends ImageDetailHost {
  galleryItemId: string
}

/** A picture of the works wall with its prompt and what people say about it. */
export default function GalleryImageDetail({ galleryItemId: id, ...host }: Props) {
  const locale = useLocale()
  const t = useTexts('shortVideo')
  const mayAct = useSignInGate()
  const share = useShareLink()
  const trySameStyle = useTrySameStyle()
  const { item, isLoading, change, reload } = useGalleryItem(id)
  useGalleryMark(id, (patch) => change(id, () => patch))

  const commentsRef = useRef<HTMLDivElement>(null)
  const thread = useGalleryCommentThread({
    ...useCommentLabels(),
    galleryItemId: id,
    fetchEnabled: !isLoading,
    placeholder: t('imageDetailCommentPlaceholder') || '留下你的想法吧',
    currentUser: useUserStore(({ user }) => user),
    requireAuth: mayAct,
    // Looked up when called, because the ref is empty until the comments are drawn.
    resolveCommentsScrollEl: () =>
      findNearestVerticalScrollRoot(commentsRef.current) as HTMLElement | null,
    onTopLevelCommentCreated: (itemId) => {
      // The count passed on belongs to the loaded item, so a comment made on another one must not
      // carry it.
      if (normalizeIdText(item?.id) === itemId)
        announceComment(galleryEngagementKey(itemId), item?.commentsCount)
    },
  })

  const isSendingLike = useIsSending(galleryLikeKey(id))
  const isSendingFavorite = useIsSending(galleryFavoriteKey(id))
  // A missing count, or one that is no number, becomes 0; the text `12` becomes 12.
  const like = { isOn: Boolean(item?.isLiked), count: Number(item?.likesCount) || 0 }
  const favorite = { isOn: Boolean(item?.isFavorited), count: Number(item?.favoritesCount) || 0 }

  // `mediaMetadata` may be missing, one file or a list: nothing gives an empty list, one file a
  // list of one, and empty entries in a list are dropped.
  const pictures =
    item &&
    pictureUrlsOf({
      // A cover is no picture of its own.
      mediaFiles: [item.mediaMetadata ?? []]
        .flat()
        .flatMap((file) => (file ? { ...file, coverURL: undefined } : [])),
    })
  // Without a tool id `onTrySameStyle` is left undefined below.
  const toolId = normalizeIdText(item?.toolID ?? item?.toolId)
  // Both spellings of the id are accepted, with `generationID` first.
  const generationId = item
    ? resolveGalleryGenerationId({ ...item, generationID: item.generationID ?? item.generationId })
    : undefined

  const shareLink = () => {
    // The link carries the first picture, or the host's fallback while there is none, and names
    // the works wall as the way back.
    const path = buildMediaViewerPathFromMimeArgs({
      locale,
      source: 'works-wall',
      startId: id,
      mime: 'image',
      imageUrlCandidate: pictures?.[0] ?? host.imageUrlFallback,
      backTo: localePath(locale, '/works-wall'),
    })
    void share(window.location.origin + path)
  }

  return (
    <ImageDetail
      {...host}
      id={id}
      title="图片详情"
      pictures={pictures}
      isLoading={isLoading}
      onRetry={reload}
      heading={
        pickLocalizedText(item?.toolDisplayName, locale, ['zh-hans', 'en']).trim() ||
        item?.toolName?.trim()
      }
      text={item?.prompt?.trim()}
      marks={
        item && {
          like: {
            ...like,
            isSending: isSendingLike,
            // A false answer from the gate ends the press here; `like` carries the state as last
            // drawn.
            toggle: () => void (mayAct() && toggleGalleryLike(id, like)),
          },
          favorite: {
            ...favorite,
            isSending: isSendingFavorite,
            toggle: () => void (mayAct() && toggleGalleryFavorite(id, favorite)),
          },
        }
      }
      onTrySameStyle={toolId ? () => trySameStyle({ toolId, generationId }) : undefined}
      onShare={shareLink}
      commentsCount={item?.commentsCount}
      thread={thread}
      commentsRef={commentsRef}
    />
  )
}
