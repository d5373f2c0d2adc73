import { CANCELLED, type ApiResponse } from '#/core/http/apiResponse'
import type { ConfirmOptions } from './layers/askToConfirm'
import { showToast, type ToastKind } from './showToast'

type AppMessage = Record<ToastKind, (text: string) => void>

const toasts = (show: (kind: ToastKind, text: string) => void): AppMessage => ({
  success: (text) => show('success', text),
  error: (text) => show('error', text),
  info: (text) => show('info', text),
  warning: (text) => show('warning', text),
})

const plain = toasts(showToast)
let instance: AppMessage | null = null

/** The app-wide toasts, for code outside screens as well. */
export const getAppMessage = (): AppMessage => instance ?? plain

export const setAppMessage = (message: AppMessage | null) => {
  instance = message
}

export const toast = toasts((kind, text) => getAppMessage()[kind](text))

const asked = new Set<string>()

/**
 * Asks before something that cannot be undone; true when the person agreed. A double tap on what
 * asks is one question: its second half counts as a no.
 */
export async function confirm(options: ConfirmOptions): Promise<boolean> {
  const words = [options.title, options.content].filter(Boolean).join('\n\n')
  if (asked.has(words)) return false
  asked.add(words)
  const { pathname } = window.location
  try {
    const layer = await import('./layers/askToConfirm').catch(() => null)
    // The user has left the page meanwhile: the question would stand over another one.
    if (options.cancelText && window.location.pathname !== pathname) return false
    if (layer) return await layer.askToConfirm(options)
    // The browser's own question needs no line.
    return window.confirm(words) && (await options.action?.()) !== false
  } finally {
    asked.delete(words)
  }
}

/** Shows why a call failed: the server's words, else the given text; nothing for a cancelled one. */
export function showFailure(answer: ApiResponse, text: string) {
  if (!answer.success && answer.error?.code !== CANCELLED)
    toast.error(answer.error?.message || text)
}
