import { api } from '#/core/addresses/apiPath'
import { get, post, type CallOptions, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import type { CommunityComment } from '#/data/comments/commentApi'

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
  get<CommunityComment[]>(api`/gallery/${id}/comments`, query, options)

/** Some backends answer without the new comment. */
export const createGalleryComment = (id: RecordId, body: GalleryCommentCreateRequest) =>
  post<CommunityComment>(api`/gallery/${id}/comment`, body)
