import { useState } from 'react'
import { uploadFile } from '#/core/http/http'
import { resolveUploadFileUrl } from '#/core/http/resolveUploadFileUrl'
import { toast } from '#/ui/feedback'

export const MAX_PICTURES = 3

/** The pictures of one report, stored as soon as they are chosen. */
export function useFeedbackPictures() {
  const [urls, setUrls] = useState<string[]>([])
  /** Of the files chosen last, those that are not stored yet. */
  const [uploading, setUploading] = useState(0)

  async function add(files: File[]) {
    const kept = files.slice(0, MAX_PICTURES - urls.length)
    if (!kept.length || uploading) return
    setUploading(kept.length)
    const stored: string[] = []
    for (const file of kept) {
      const answer = await uploadFile('/files/upload', file, { category: 'image' })
      const url = answer.success ? resolveUploadFileUrl(answer.data) : ''
      if (url) stored.push(url)
      else toast.error(answer.error?.message || '图片上传失败')
      setUploading((count) => count - 1)
    }
    if (!stored.length) return
    setUrls((now) => [...now, ...stored].slice(0, MAX_PICTURES))
    toast.success('图片上传成功')
  }

  return {
    urls,
    uploading,
    add,
    /** By its place: the same picture may be attached twice. */
    remove: (place: number) => setUrls((now) => now.filter((_, other) => other !== place)),
    clear: () => setUrls([]),
  }
}
