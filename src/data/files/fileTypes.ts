import type { RecordId } from '#/core/normalizeIdText'
import type { ToolText } from '#/data/ai-tools/toolTypes'

/** A file may be used once it is "approved"; "failed" counts as "rejected". */
export type FileModerationStatus = 'pending' | 'approved' | 'rejected' | 'failed'

/** One upload of the signed-in person. The answer to the upload itself may call the id `fileId`. */
export interface FileRecord {
  id?: RecordId
  fileId?: RecordId
  fileURL?: string
  url?: string
  fileUrl?: string
  fileName?: string
  filePath?: string
  mimeType?: string
  moderationStatus?: FileModerationStatus
  /** Why it was refused, in words for its owner. */
  moderationReason?: string
  coverURL?: string
  coverUrl?: string
  thumbnailURL?: string
  durationMs?: number
}

/** One entry of the assets that come with a tool. */
export interface LibraryAsset {
  id?: RecordId
  url?: string
  title?: ToolText
  /** A video when it contains "video"; empty stands for the kind that was asked for. */
  mime?: string
}
