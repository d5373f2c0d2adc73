import { normalizeIdText, type RecordId } from '#/core/normalizeIdText'
import type { CommunityComment } from '#/data/comments/commentApi'
import {
  buildCreateGalleryCommentParams,
  createGalleryComment,
  getGalleryComments,
  parentCommentIdOf,
} from '#/data/gallery/galleryCommentApi'
import { createOnce } from './createOnce'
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

/** The newest, answers among them. */
const loadNewest = (itemId: string) =>
  getGalleryComments(itemId, { page: 1, size: 50, topLevelOnly: false })

const galleryComments: CommentSource = {
  load: async (itemId) => {
    const answer = await loadNewest(itemId)
    return { ...answer, data: nested(answer.data ?? []) }
  },
  create: (itemId, userId, text, parentId) =>
    createOnce({
      subject: `work ${itemId}`,
      ...{ userId, text, parentId },
      send: () =>
        createGalleryComment(
          itemId,
          buildCreateGalleryCommentParams(itemId, userId, text, parentId),
        ),
      loadNewest: async () => {
        const answer = await loadNewest(itemId)
        const beside = answer.data?.filter(
          ({ parentCommentID }) =>
            parentCommentIdOf(parentCommentID) === parentCommentIdOf(parentId),
        )
        return { ...answer, data: beside ?? null }
      },
    }),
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
