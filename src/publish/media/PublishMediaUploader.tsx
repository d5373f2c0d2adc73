import { useLayoutEffect, useRef, useState, type ReactNode } from 'react'
import type { FileRecord } from '#/data/files/fileTypes'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import FileUpload from '#/ui/controls/FileUpload'
import { isVideoFile, uploadedFileId } from './publishMedia'

const ACCEPTED = { image: ['image/jpeg', 'image/png', 'image/webp'], video: ['video/mp4'] }

type Kind = keyof typeof ACCEPTED

const kindOf = (file: File): Kind => (isVideoFile(file) ? 'video' : 'image')

interface FaceProps {
  openUpload: () => void
  /** Gives up what is on its way. */
  cancelUploads: () => void
  isUploading: boolean
  disabled: boolean
  /** Why the last file was not taken; "" when it was. */
  error: string
  items: MediaUploadItem[]
}

interface Props {
  mediaTypes?: Kind[]
  maxSizeMb?: number
  /** Files go up side by side and the list grows; otherwise a new one takes the old one's place. */
  multiple?: boolean
  maxCount?: number
  /** Says which files may go up, given the list and what is on its way to it. */
  prepareFiles?: (files: File[], items: MediaUploadItem[], running: File[]) => File[]
  /** Says why an upload that has arrived can't join the list, if it can't. */
  refuseItem?: (item: MediaUploadItem, items: MediaUploadItem[]) => string
  disabled?: boolean
  endpoint?: string
  value?: MediaUploadItem[]
  onChange?: (items: MediaUploadItem[]) => void
  onError?: (message: string) => void
  onUploadingChange?: (uploading: boolean) => void
  className?: string
  ariaLabel?: string
  children: (face: FaceProps) => ReactNode
}

/** Uploads files into a list of media items. The caller draws the list. */
export function PublishMediaUploader({
  mediaTypes = ['image'],
  maxSizeMb,
  multiple = false,
  maxCount,
  prepareFiles,
  refuseItem,
  disabled = false,
  endpoint,
  value,
  onChange,
  onError,
  onUploadingChange,
  className,
  ariaLabel,
  children,
}: Props) {
  const [own, setOwn] = useState<MediaUploadItem[]>([])
  const items = value ?? own
  const [countError, setCountError] = useState('')
  const running = useRef<File[]>([])
  // Uploads that end one right after the other each build on the list of the one before.
  const latest = useRef(items)
  useLayoutEffect(() => {
    latest.current = items
  }, [items])

  const end = (file: File) => {
    running.current = running.current.filter((other) => other !== file)
  }

  function withinCount(files: File[]) {
    if (!multiple) return files.slice(0, 1)
    const free = maxCount === undefined ? files.length : maxCount - latest.current.length
    if (files.length > free) {
      const message = `最多支持上传 ${maxCount} 个文件`
      setCountError(message)
      onError?.(message)
    }
    return files.slice(0, Math.max(0, free))
  }

  function add(record: FileRecord, file: File) {
    end(file)
    setCountError('')
    const item: MediaUploadItem = {
      fileURL: record.fileURL!,
      fileName: file.name,
      mimeType: file.type,
      mediaType: kindOf(file),
      id: uploadedFileId(record),
      moderationStatus: record.moderationStatus,
      moderationReason: record.moderationReason,
    }
    const refusal = multiple && refuseItem?.(item, latest.current)
    if (refusal) {
      onError?.(refusal)
      return
    }
    latest.current = multiple ? [...latest.current, item].slice(0, maxCount) : [item]
    setOwn(latest.current)
    onChange?.(latest.current)
  }

  return (
    <FileUpload<FileRecord>
      holdsButtons
      accept={mediaTypes.flatMap((type) => ACCEPTED[type]).join()}
      maxSizeMb={maxSizeMb}
      multiple={multiple}
      allowConcurrentUpload
      disabled={disabled}
      endpoint={endpoint}
      category={kindOf}
      className={className}
      ariaLabel={ariaLabel}
      prepareFiles={(files) => {
        const wanted = prepareFiles?.(files, latest.current, running.current) ?? files
        return wanted.length ? withinCount(wanted) : []
      }}
      onUploadStart={(files) => {
        running.current = [...running.current, ...files]
      }}
      onUploadSuccess={add}
      onUploadError={(message, file) => {
        end(file)
        onError?.(message)
      }}
      onValidationError={onError}
      onUploadingChange={onUploadingChange}
    >
      {({ openFileDialog, cancelUploads, isUploading, error }) =>
        children({
          openUpload: openFileDialog,
          cancelUploads() {
            running.current = []
            cancelUploads()
          },
          isUploading,
          disabled,
          error: error || countError,
          items,
        })
      }
    </FileUpload>
  )
}
