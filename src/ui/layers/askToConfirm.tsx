import { useId, useState } from 'react'
import { createRoot } from 'react-dom/client'
import { useBusy } from '#/core/requests/useBusy'
import { useUserStore } from '#/core/session/useUserStore'
import { KvButton } from '#/ui/controls/KvButton'
import { DialogCard } from './DialogCard'
import { KvModal } from './KvModal'
import { useClosedByStep } from './useClosedByStep'
import styles from './askToConfirm.module.css'

export interface ConfirmOptions {
  title: string
  content?: string
  okText: string
  /** Left out where there is nothing to decide, only something to know. */
  cancelText?: string
  /** Ends or deletes something. */
  danger?: boolean
  /** What was agreed to: the dialog stays until it is done, and for another try when it gives false. */
  action?: () => Promise<void | boolean>
}

type QuestionProps = ConfirmOptions & { onAnswer: (agreed: boolean) => void }

function Question({ title, content, okText, cancelText, danger, ...props }: QuestionProps) {
  const { action, onAnswer } = props
  const contentId = useId()
  const [busy, during] = useBusy()
  const refuse = () => onAnswer(false)
  const agree = () =>
    during(async () => {
      if ((await action?.()) !== false) onAnswer(true)
    })
  const onClose = busy ? undefined : refuse

  // Only with the page that the question is about. News stays to be read.
  const [pathname] = useState(() => window.location.pathname)
  useClosedByStep(Boolean(cancelText), () => {
    if (window.location.pathname !== pathname) onClose?.()
  })

  return (
    <KvModal
      visible
      maskClosable
      closesOnEscape
      onClose={onClose}
      style={{ zIndex: 'var(--layer-draft-dialog)' }}
    >
      <DialogCard
        title={title}
        aria-describedby={content ? contentId : undefined}
        buttons={
          <>
            {cancelText && (
              <KvButton disabled={busy} onClick={refuse}>
                {cancelText}
              </KvButton>
            )}
            <KvButton
              look={danger ? 'danger' : 'primary'}
              autoFocus
              busy={busy}
              onClick={() => void agree()}
            >
              {okText}
            </KvButton>
          </>
        }
      >
        {content && (
          <p id={contentId} className={styles.content}>
            {content}
          </p>
        )}
      </DialogCard>
    </KvModal>
  )
}

/** Stands beside the app, so that code outside screens can ask as well. */
export const askToConfirm = (options: ConfirmOptions): Promise<boolean> =>
  new Promise((resolve) => {
    const root = createRoot(document.createElement('div'))
    const onAnswer = (agreed: boolean) => {
      stop()
      root.unmount()
      resolve(agreed)
    }
    // The next person is not asked about what was the last one's.
    const stop = useUserStore.subscribe(({ turn }, before) => {
      if (turn !== before.turn) onAnswer(false)
    })
    root.render(<Question {...options} onAnswer={onAnswer} />)
  })
