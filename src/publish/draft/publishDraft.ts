import { isRecord } from '#/core/isRecord'
import { safeLocal } from '#/core/safeStorage'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import type { PublishEntry } from '#/publish/publishEntry'
import type { PublishForm } from '#/publish/publishForm'
import type { PublishTagOption } from '#/publish/tags/publishTags'

export const PUBLISH_DRAFT_KEY_PREFIX = 'publish_draft_v1_'

/** An unfinished post as it is stored. Nothing of it is certain when it is read. */
export interface PublishDraft {
  caption?: string
  visibility?: 'public' | 'private'
  selectedTagIDs?: string[]
  selectedCompetition?: string
  uploadedMediaList?: MediaUploadItem[]
  editPostId?: string
  generationId?: string
  /** The ready picture that the page was opened with. */
  presetUrl?: string
  /** Only while the post is on its way: see `sentDraft.ts`. */
  sentAt?: number
  /** The chosen tags as the list shows them. */
  topicTags?: PublishTagOption[]
  /** Of earlier records; no longer written. */
  uploadedMedia?: MediaUploadItem
}

type Ids = Pick<PublishEntry, 'postId' | 'generationId'>

/** New posts, edits and generations do not get into each other's way. */
export const draftKey = (userId: string, { postId, generationId }: Ids) =>
  PUBLISH_DRAFT_KEY_PREFIX + userId + (postId ? '_edit' : generationId ? '_generation' : '')

const plainKey = (userId: string) => PUBLISH_DRAFT_KEY_PREFIX + userId

export function parseDraft(stored: string | null): PublishDraft | null {
  if (stored === null) return null
  try {
    const draft: unknown = JSON.parse(stored)
    return isRecord(draft) ? draft : null
  } catch (error) {
    console.error('Failed to restore draft', error)
    return null
  }
}

const belongsTo = ({ editPostId, generationId }: PublishDraft, entry: Ids) =>
  entry.postId
    ? editPostId === entry.postId
    : !editPostId && (generationId ?? '') === entry.generationId

/** The draft of what the page was opened for, if there is one. */
export function readDraft(userId: string, entry: Ids): PublishDraft | null {
  const key = draftKey(userId, entry)
  const draft = parseDraft(safeLocal.get(key))
  if (draft && belongsTo(draft, entry)) return draft
  const plain = plainKey(userId)
  if (key === plain) return null

  // All drafts used to share one place: this one moves to its own.
  const stored = safeLocal.get(plain)
  const earlier = parseDraft(stored)
  if (stored === null || !earlier || !belongsTo(earlier, entry)) return null
  safeLocal.set(key, stored)
  if (safeLocal.get(key) === stored) safeLocal.remove(plain)
  return earlier
}

const hasFile = (item: unknown) => isRecord(item) && Boolean(item.fileURL)
const isFilled = (text: unknown) => typeof text === 'string' && text.trim() !== ''
const someOf = (list: unknown, test: (entry: unknown) => boolean) =>
  Array.isArray(list) && list.some(test)

/** Whether it is worth asking about. */
export const hasContent = (draft: PublishDraft) =>
  isFilled(draft.caption) ||
  someOf(draft.selectedTagIDs, () => true) ||
  isFilled(draft.selectedCompetition) ||
  someOf(draft.uploadedMediaList, hasFile) ||
  hasFile(draft.uploadedMedia) ||
  someOf(draft.topicTags, (tag) => isRecord(tag) && tag.isUserCustom === true)

/** What a person has made of it. Verdicts on its files and the names of its tags come by themselves. */
export const wordsOf = (draft: PublishDraft) =>
  JSON.stringify(draft, (name, value: unknown) =>
    name.startsWith('moderation') || name === 'topicTags' ? undefined : value,
  )

/** Whether the place of new posts holds one that somebody has begun. */
export function holdsUnfinishedPost(userId: string): boolean {
  const draft = parseDraft(safeLocal.get(plainKey(userId)))
  return draft !== null && hasContent(draft)
}

/** The fields that a draft fills in. */
export function applyPublishDraft(draft: PublishDraft): Partial<PublishForm> {
  const { caption, visibility, selectedTagIDs, selectedCompetition, uploadedMedia } = draft
  const media = Array.isArray(draft.uploadedMediaList)
    ? draft.uploadedMediaList
    : uploadedMedia && [uploadedMedia]
  return {
    ...(typeof caption === 'string' && { caption }),
    ...(visibility && { visibility: visibility === 'private' ? 'private' : 'public' }),
    ...(Array.isArray(selectedTagIDs) && { selectedTagIDs: selectedTagIDs.map(String) }),
    ...(typeof selectedCompetition === 'string' && {
      // An empty one must not replace the competition that the page was opened for.
      selectedCompetition: selectedCompetition || undefined,
    }),
    ...(media && { uploadedMediaList: media.filter(hasFile) }),
  }
}
