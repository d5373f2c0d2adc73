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

/** Asks before something that cannot be undone; true when the person agreed. */
export const confirm = (options: ConfirmOptions): Promise<boolean> =>
  import('./layers/askToConfirm').then(
    ({ askToConfirm }) => askToConfirm(options),
    // The browser's own question needs no line.
    async () => {
      const agreed = window.confirm([options.title, options.content].filter(Boolean).join('\n\n'))
      return agreed && (await options.action?.()) !== false
    },
  )

/** Shows why a call failed: the server's words, else the given text; nothing for a cancelled one. */
export function showFailure(answer: ApiResponse, text: string) {
  if (!answer.success && answer.error?.code !== CANCELLED)
    toast.error(answer.error?.message || text)
}
