import { CANCELLED, type ApiResponse } from '#/core/http/apiResponse'
import type { ConfirmOptions } from './layers/askToConfirm'
import { showToast, type ToastKind } from './showToast'

export type AppMessage = Record<ToastKind, (text: string) => void>

const plain: AppMessage = {
  success: (text) => showToast('success', text),
  error: (text) => showToast('error', text),
  info: (text) => showToast('info', text),
  warning: (text) => showToast('warning', text),
}
let instance: AppMessage | null = null

/** The app-wide toasts, for code outside screens as well. */
export const getAppMessage = (): AppMessage => instance ?? plain

export const setAppMessage = (message: AppMessage | null) => {
  instance = message
}

export const toast: AppMessage = {
  success: (text) => getAppMessage().success(text),
  error: (text) => getAppMessage().error(text),
  info: (text) => getAppMessage().info(text),
  warning: (text) => getAppMessage().warning(text),
}

/** Asks before something that cannot be undone; true when the person agreed. */
export const confirm = (options: ConfirmOptions): Promise<boolean> =>
  import('./layers/askToConfirm').then(
    ({ askToConfirm }) => askToConfirm(options),
    // The browser's own question needs no line.
    () => window.confirm([options.title, options.content].filter(Boolean).join('\n\n')),
  )

/** Shows why a call failed: the server's words, else the given text; nothing for a cancelled one. */
export function showFailure(answer: ApiResponse, text: string) {
  if (!answer.success && answer.error?.code !== CANCELLED)
    toast.error(answer.error?.message || text)
}
