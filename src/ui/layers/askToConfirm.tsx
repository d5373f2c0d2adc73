import { useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import { createRoot } from 'react-dom/client'
import { useBusy } from '#/core/requests/useBusy'
import { useUserStore } from '#/core/session/useUserStore'
import { subscribeInSiteHistory } from '#/navigation/history/inSiteHistory'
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
  const hasLeft = useRef(false)
  const [visible, setVisible] = useState(true)
  const agree = () =>
    during(async () => {
      let isDone = false
      try {
        isDone = (await action?.()) !== false
      } finally {
        // Who has left is not there any more for another try.
        if (isDone || hasLeft.current) onAnswer(isDone)
      }
    })
  const onClose = busy ? undefined : refuse

  // It goes with the page that it is about, and what was agreed to is done all the same. News stays
  // to be read.
  const [page] = useState(() => window.location.pathname)
  const leave = () => {
    if (!cancelText || window.location.pathname === page) return
    hasLeft.current = true
    setVisible(false)
    onClose?.()
  }
  useClosedByStep(true, leave)
  const onStep = useEffectEvent(leave)
  // Not in the midst of a drawing that leads elsewhere.
  useEffect(() => subscribeInSiteHistory(() => queueMicrotask(() => onStep())), [])

  return (
    <KvModal
      visible={visible}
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
    // When another user signs in, the question closes: they would decide about the last one's things.
    const stop = useUserStore.subscribe(({ takeovers }, before) => {
      if (takeovers !== before.takeovers) onAnswer(false)
    })
    root.render(<Question {...options} onAnswer={onAnswer} />)
  })
