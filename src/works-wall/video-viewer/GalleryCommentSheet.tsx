import { useRef, useState } from 'react'
import { useCommentLabels } from '#/comments/useCommentLabels'
import { useGalleryCommentThread } from '#/comments/useGalleryCommentThread'
import { useSignInGate } from '#/core/session/useSignInGate'
import { useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { ShortVideoCommentSheet } from '#/short-video/comments/ShortVideoCommentSheet'

interface Props {
  /** The clip whose comments are open; "" for none. */
  itemId: string
  onClose: () => void
  onCommentCreated?: (id: string) => void
}

/** The comments on a clip of the works wall. */
export default function GalleryCommentSheet({ itemId, onClose, onCommentCreated }: Props) {
  const t = useTexts('shortVideo')
  const listRef = useRef<HTMLDivElement>(null)
  // While the sheet slides away it still shows them.
  const [shownId, setShownId] = useState(itemId)
  if (itemId && itemId !== shownId) setShownId(itemId)
  const thread = useGalleryCommentThread({
    ...useCommentLabels(),
    galleryItemId: shownId,
    placeholder: t('addComment'),
    currentUser: useUserStore(({ user }) => user),
    requireAuth: useSignInGate(),
    resolveCommentsScrollEl: () => listRef.current,
    onTopLevelCommentCreated: onCommentCreated,
  })
  return (
    <ShortVideoCommentSheet
      open={itemId !== ''}
      onClose={onClose}
      onGone={() => setShownId('')}
      thread={thread}
      listRef={listRef}
    />
  )
}
