import { useEffect, useRef, useState, type ReactNode } from 'react'
import { uploadFile } from '#/core/http/http'
import { useTexts } from '#/core/language/texts'
import InfoTipButton from '#/ui/layers/InfoTipButton'
import { matchesAccept } from './matchesAccept'
import styles from './FileUpload.module.css'

/** What an upload answers; the rest of the stored record is the caller's to read. */
interface StoredFile {
  fileURL?: string
}

interface RenderState {
  openFileDialog: () => void
  /** Gives up the files on their way; nothing more is heard of them. */
  cancelUploads: () => void
  isUploading: boolean
  disabled: boolean
  /** Why the last file failed; "" when it did not. */
  error: string
}

interface Props<R> {
  title?: string
  /** Stands at the far end of the title row. */
  extra?: ReactNode
  tip?: string
  tipTitle?: string
  /** File endings, wildcards such as "image/*" and exact types, separated by commas. */
  accept?: string
  locale?: string
  maxSizeMb?: number
  multiple?: boolean
  disabled?: boolean
  allowConcurrentUpload?: boolean
  category?: string | ((file: File) => string)
  resolveCategory?: (file: File) => string | undefined
  endpoint?: string
  extraData?: Record<string, string>
  /** Filters or reorders what was chosen, before anything else. */
  prepareFiles?: (files: File[]) => File[]
  /** A false answer drops the files silently. */
  beforeUpload?: (files: File[]) => Promise<boolean>
  /** Gets exactly the files that are on their way now. */
  onUploadStart?: (files: File[]) => void
  onUploadSuccess?: (record: R, file: File) => void
  onUploadError?: (message: string, file: File) => void
  onValidationError?: (message: string) => void
  onUploadingChange?: (uploading: boolean) => void
  className?: string
  ariaLabel?: string
  /** The face has buttons of its own, among them one that chooses files: a button can hold none. */
  holdsButtons?: boolean
  children?: (state: RenderState) => ReactNode
}

const MB = 1024 * 1024

/** Lets people pick or drop files and stores them. The caller draws its face. */
export default function FileUpload<R extends StoredFile = StoredFile>({
  title,
  extra,
  tip,
  tipTitle = '上传说明',
  accept = '*/*',
  locale,
  maxSizeMb = 10,
  multiple = false,
  disabled = false,
  allowConcurrentUpload = false,
  category = 'file',
  resolveCategory,
  endpoint = '/files/upload',
  extraData,
  prepareFiles,
  beforeUpload,
  onUploadStart,
  onUploadSuccess,
  onUploadError,
  onValidationError,
  onUploadingChange,
  className,
  ariaLabel,
  holdsButtons,
  children,
}: Props<R>) {
  const t = useTexts('components.fileUpload', locale)
  const input = useRef<HTMLInputElement>(null)
  const sending = useRef<AbortController>(null)
  const [batches, setBatches] = useState(0)
  const [error, setError] = useState('')
  const isUploading = batches > 0
  const isBusy = isUploading && !allowConcurrentUpload
  const blocked = disabled || isBusy

  useEffect(() => {
    onUploadingChange?.(isUploading)
  }, [isUploading, onUploadingChange])

  function isAllowed(file: File) {
    let message = ''
    if (!matchesAccept(file, accept)) message = t('unsupportedType', { file: file.name })
    else if (file.size > maxSizeMb * MB) {
      message = t('fileTooLarge', { size: maxSizeMb, file: file.name })
    }
    if (!message) return true
    setError(message)
    onValidationError?.(message)
    return false
  }

  async function upload(file: File) {
    const { signal } = (sending.current ??= new AbortController())
    const fields = {
      category:
        resolveCategory?.(file) || (typeof category === 'function' ? category(file) : category),
      ...extraData,
    }
    const answer = await uploadFile<R>(endpoint, file, fields, signal)
    if (signal.aborted) return
    if (answer.success && answer.data?.fileURL) {
      setError('')
      onUploadSuccess?.(answer.data, file)
    } else {
      const message = answer.error?.message || t('uploadFailed')
      setError(message)
      onUploadError?.(message, file)
    }
  }

  async function take(chosen: File[]) {
    if (blocked || !chosen.length) return
    const files = prepareFiles ? prepareFiles(chosen) : chosen
    if (!files.length || (beforeUpload && !(await beforeUpload(files)))) return
    const allowed = (multiple ? files : files.slice(0, 1)).filter(isAllowed)
    if (!allowed.length) return
    setBatches((count) => count + 1)
    try {
      onUploadStart?.(allowed)
      await Promise.all(allowed.map(upload))
    } finally {
      setBatches((count) => count - 1)
    }
  }

  function cancelUploads() {
    sending.current?.abort()
    sending.current = null
  }

  function openFileDialog() {
    const place = 'fileUpload - openFileDialog：'
    if (blocked) {
      console.error(`${place}上传拦截，disabled=`, disabled, 'isBusy=', isBusy)
      return
    }
    if (!input.current) {
      console.error(`${place}input组件获取失败`)
      return
    }
    try {
      if (input.current.showPicker) return input.current.showPicker()
    } catch {
      console.error(`${place}使用showPicker打开文件选择弹窗失败，回退到click`)
    }
    input.current.click()
  }

  return (
    <div
      role={holdsButtons ? 'group' : 'button'}
      tabIndex={holdsButtons ? undefined : 0}
      aria-label={ariaLabel}
      aria-disabled={blocked}
      className={className}
      onClick={({ target, currentTarget }) => {
        if (target === currentTarget) openFileDialog()
      }}
      onKeyDown={(event) => {
        if (event.target !== event.currentTarget || !['Enter', ' '].includes(event.key)) return
        event.preventDefault()
        openFileDialog()
      }}
      onDragOver={(event) => event.preventDefault()}
      onDrop={(event) => {
        event.preventDefault()
        void take([...event.dataTransfer.files])
      }}
    >
      {title && (
        <div className={styles.heading}>
          <h3 className={styles.title}>{title}</h3>
          <InfoTipButton tip={tip} title={tipTitle} label={`${title}说明`} />
          <div className={styles.extra}>{extra}</div>
        </div>
      )}
      <input
        ref={input}
        type="file"
        hidden
        accept={accept}
        multiple={multiple}
        disabled={blocked}
        onChange={({ target }) => {
          const files = [...(target.files ?? [])]
          // The same file can be chosen again.
          target.value = ''
          void take(files)
        }}
      />
      {children?.({ openFileDialog, cancelUploads, isUploading, disabled: blocked, error })}
    </div>
  )
}
