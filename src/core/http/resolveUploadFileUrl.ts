type Stored = { fileURL?: unknown; url?: unknown; data?: unknown } | null | undefined

/** Where an uploaded file lies, from the `data` of the upload's answer; "" is a failed upload. */
export function resolveUploadFileUrl(data: unknown): string {
  const file = data as Stored
  const wrapped = file?.data as Stored
  const found = [file?.fileURL, file?.url, wrapped?.fileURL, wrapped?.url].find(
    (url) => typeof url === 'string' && url !== '',
  )
  return (found as string | undefined) ?? ''
}
