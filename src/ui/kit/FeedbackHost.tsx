import { App } from 'antd'
import type { ReactNode } from 'react'
import { useEffect } from 'react'
import type { AppMessage } from '../feedback'
import { Kit } from './Kit'

export interface ConfirmOptions {
  title: ReactNode
  content?: ReactNode
  okText: string
  cancelText: string
  danger?: boolean
}

export interface Feedback {
  message: AppMessage
  confirm: (options: ConfirmOptions) => Promise<boolean>
}

function Ready({ onReady }: { onReady: (feedback: Feedback) => void }) {
  const { message, modal } = App.useApp()
  useEffect(() => {
    onReady({
      message: {
        success: (text) => void message.success(text),
        error: (text) => void message.error(text),
        info: (text) => void message.info(text),
        warning: (text) => void message.warning(text),
      },
      confirm: async ({ danger, ...options }) =>
        modal.confirm({
          centered: true,
          icon: null,
          mask: { closable: true },
          okButtonProps: { danger, size: 'large' },
          cancelButtonProps: { size: 'large' },
          ...options,
        }),
    })
  }, [message, modal, onReady])
  return null
}

/** Holds toasts and confirm dialogs beside the screens, never around them. */
export function FeedbackHost({ onReady }: { onReady: (feedback: Feedback) => void }) {
  return (
    <Kit>
      <App component={false}>
        <Ready onReady={onReady} />
      </App>
    </Kit>
  )
}
