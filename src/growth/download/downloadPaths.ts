import { localePath } from '#/core/language/locale'

const userAgent = () => (typeof navigator === 'undefined' ? '' : navigator.userAgent)

/** iPads that ask for desktop pages call themselves a Mac, but no Mac has a touch screen. */
export const isIOSWeb = () =>
  /iPad|iPhone|iPod/.test(userAgent()) ||
  (userAgent().includes('Macintosh') && navigator.maxTouchPoints > 1)

export const isAndroidWeb = () => /android/i.test(userAgent())

export const buildDownloadPagePath = (locale: string, autoDownload = false) =>
  localePath(locale, '/download') + (autoDownload ? '?auto_download=1' : '')

/** On phones the download starts by itself, elsewhere it waits for a click. */
export const buildDownloadPageNavigationPath = (locale: string) =>
  buildDownloadPagePath(locale, isIOSWeb() || isAndroidWeb())
