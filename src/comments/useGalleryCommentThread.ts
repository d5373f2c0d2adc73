import { normalizeIdText, type RecordId } from '#/core/normalizeIdText'
import type { CommunityComment } from '#/data/comments/commentApi'
import {
  buildCreateGalleryCommentParams,
  createGalleryComment,
  getGalleryComments,
  parentCommentIdOf,
} from '#/data/gallery/galleryCommentApi'
import { useCommentThread, type CommentSource, type CommentThreadOptions } from './useCommentThread'

/** Puts the replies of a flat list under their comments; those to a comment of another page go. */
const nested = (records: CommunityComment[]): CommunityComment[] => {
  const repliesTo = (parent: string) =>
    records.filter(({ parentCommentID }) => parentCommentIdOf(parentCommentID) === parent)
  return repliesTo('').map((record) => ({
    ...record,
    replies: record.id == null ? [] : repliesTo(String(record.id)),
    repliesCount: 0,
  }))
}

const galleryComments: CommentSource = {
  load: async (itemId) => {
    const answer = await getGalleryComments(itemId, { page: 1, size: 50, topLevelOnly: false })
    return { ...answer, data: nested(answer.data ?? []) }
  },
  create: (itemId, userId, text, parentId) =>
    createGalleryComment(itemId, buildCreateGalleryCommentParams(itemId, userId, text, parentId)),
}

export interface GalleryCommentThreadOptions extends CommentThreadOptions {
  galleryItemId?: RecordId | null
}

export type GalleryCommentThreadState = ReturnType<typeof useGalleryCommentThread>

/** The comments under a work of the wall: all at once, without likes. */
export function useGalleryCommentThread({
  galleryItemId,
  ...options
}: GalleryCommentThreadOptions) {
  const { changeComments: _, ...thread } = useCommentThread(
    galleryComments,
    normalizeIdText(galleryItemId),
    null,
    options,
  )
  return thread
}
