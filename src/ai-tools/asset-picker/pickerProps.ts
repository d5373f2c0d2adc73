import type { MediaKind } from '#/core/mediaTypes'
import type { RecordId } from '#/core/normalizeIdText'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'

export interface AssetPickerProps {
  open: boolean
  /** Must make `open` false. */
  onClose: () => void
  /** One kind, image or video, is chosen from a library; anything else is uploaded and done. */
  mediaTypes?: MediaKind[]
  /** File endings, for the hint only. */
  fileTypes?: string[]
  maxSizeMb?: number
  multiple?: boolean
  maxCount?: number
  disabled?: boolean
  endpoint?: string
  /** Left out, the picker remembers what it gave last. */
  value?: MediaUploadItem[]
  onChange?: (items: MediaUploadItem[]) => void
  /** Gets every error that the picker shows. */
  onError?: (text: string) => void
  onImagePicker?: () => void
  drawerTitle?: string
  /** Whose library is offered; none without it. */
  toolId?: RecordId
  /** The feature that asks, where the library differs by it. */
  source?: string
  currentLocale?: string
  officialPageSize?: number
  myUploadPageSize?: number
}
