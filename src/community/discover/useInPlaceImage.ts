import { useCallback, useState } from 'react'
import { isNativeShell } from '#/core/native/shell'
import { idOf } from '#/core/normalizeIdText'
import { useAdStore } from '#/data/ads/useAdStore'
import {
  communityPostMediaUrls,
  isImagePreviewMime,
  primaryMediaMimeTypeForPreview,
  resolveCommunityPostMediaList,
} from '#/data/posts/postMedia'
import type { CommunityPost } from '#/data/posts/postTypes'

/** A post whose pictures lie over the feed. */
export interface OpenedImage {
  postId: string
  /** Shown until the post has come. */
  fallback: string
  focusComments: boolean
}

/** In the phone shell pictures open over the feed; `before` is the one that was open when it was left. */
export function useInPlaceImage(before: OpenedImage | null | undefined) {
  const [opened, setOpened] = useState(before ?? null)
  return {
    opened,
    close: useCallback(() => setOpened(null), []),
    /** Says whether the post opens here; others have a screen of their own. */
    open(post: CommunityPost, focusComments = false): boolean {
      if (!isNativeShell()) return false
      if (!isImagePreviewMime(primaryMediaMimeTypeForPreview(post))) return false
      const [file] = resolveCommunityPostMediaList(post)
      useAdStore.getState().recordImageView()
      setOpened({
        postId: idOf(post),
        fallback: file ? communityPostMediaUrls(file).src : '',
        focusComments,
      })
      return true
    },
  }
}
