import { api } from '#/core/addresses/apiPath'
import type { CallOptions, Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import { getComments, sendComment } from '#/data/comments/commentApi'

interface GalleryCommentCreateRequest {
  content: string
  galleryItemID: RecordId
  userID: RecordId
  parentCommentID?: string
}

/** The comment that another one answers, or "": in flat lists "0" stands for none as well. */
export function parentCommentIdOf(id: RecordId | null | undefined): string {
  const text = String(id ?? '').trim()
  return text === '0' ? '' : text
}

export function buildCreateGalleryCommentParams(
  galleryItemID: RecordId,
  userID: RecordId,
  content: string,
  parentCommentId?: RecordId | null,
): GalleryCommentCreateRequest {
  const parentCommentID = parentCommentIdOf(parentCommentId)
  return {
    content: content.trim(),
    galleryItemID,
    userID,
    ...(parentCommentID && { parentCommentID }),
  }
}

/** A flat list: answers stand beside what they answer. */
export const getGalleryComments = (id: RecordId, query: Query, options?: CallOptions) =>
  getComments(api`/gallery/${id}/comments`, query, options)

export const createGalleryComment = (id: RecordId, body: GalleryCommentCreateRequest) =>
  sendComment(api`/gallery/${id}/comment`, body)
