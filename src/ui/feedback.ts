import { CANCELLED, type ApiResponse } from '#/core/http/apiResponse'
import type { ConfirmOptions } from './kit/FeedbackHost'

export interface AppMessage {
  success: (text: string) => void
  error: (text: string) => void
  info: (text: string) => void
  warning: (text: string) => void
}

let instance: AppMessage | null = null
const host = () =>
  import('./kit/showFeedbackHost').then(({ showFeedbackHost }) => showFeedbackHost())

const later = (kind: keyof AppMessage) => (text: string) =>
  void host().then(({ message }) => message[kind](text))

/** Shows the toast as soon as the holder, which loads with the first one, is there. */
const standIn: AppMessage = {
  success: later('success'),
  error: later('error'),
  info: later('info'),
  warning: later('warning'),
}

/** The app-wide toasts, for code outside screens as well. */
export const getAppMessage = (): AppMessage => instance ?? standIn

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
  host().then((feedback) => feedback.confirm(options))

/** Shows why a call failed: the server's words, else the given text; nothing for a cancelled one. */
export function showFailure(answer: ApiResponse, text: string) {
  if (!answer.success && answer.error?.code !== CANCELLED)
    toast.error(answer.error?.message || text)
}
