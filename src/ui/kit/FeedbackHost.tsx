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
    // The same words again stay one toast: three calls can fail for one reason.
    const show = (type: keyof AppMessage) => (content: string) =>
      void message.open({ type, content, key: `${type} ${content}` })
    onReady({
      message: {
        success: show('success'),
        error: show('error'),
        info: show('info'),
        warning: show('warning'),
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
