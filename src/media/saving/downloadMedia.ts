import { openOutside } from '#/core/addresses/safeAddresses'
import { formatUrl } from '#/core/addresses/formatUrl'
import { isValidLocale } from '#/core/language/locale'
import { isNativeShell } from '#/core/native/shell'
import { toast } from '#/ui/feedback'
import { savingTexts } from './savingTexts'

export interface MediaToSave {
  url: string | null | undefined
  /** With or without extension. */
  filename?: string
  /** Anything else is saved as an image. */
  mediaType: 'image' | 'video' | 'audio'
  locale?: string
}

/** Saves a file to the phone's album, or as a browser's download. Says itself how it went. */
export async function downloadMedia({ locale, ...media }: MediaToSave): Promise<void> {
  const texts = savingTexts[isValidLocale(locale) ? locale : 'en']
  const url = formatUrl(media.url?.trim())
  if (!url) return toast.error(texts.invalidUrl)
  if (!isNativeShell()) return downloadInBrowser(url, media.filename)

  if (!/^https?:\/\//i.test(url)) return toast.error(texts.invalidUrl)
  try {
    const { saveToPhone } = await import('./saveToPhone')
    toast.success(texts[await saveToPhone({ ...media, url })])
  } catch (error) {
    console.error('Saving failed:', error)
    toast.error(texts.failed)
  }
}

async function downloadInBrowser(url: string, filename = '') {
  try {
    const answer = await fetch(url)
    if (!answer.ok) throw new Error(`HTTP ${answer.status}`)
    const link = document.createElement('a')
    link.href = URL.createObjectURL(await answer.blob())
    link.download = filename
    document.body.append(link)
    link.click()
    link.remove()
    URL.revokeObjectURL(link.href)
  } catch (error) {
    // Many media hosts let no script read their files; the browser itself can still show them.
    console.warn('Opening what cannot be downloaded:', error)
    openOutside(url)
  }
}
