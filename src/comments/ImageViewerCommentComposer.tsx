import { SendHorizontal } from 'lucide-react'
import { useEffect, useRef, type MouseEvent, type RefObject } from 'react'
import { useUserStore } from '#/core/session/useUserStore'
import { isComposing } from '#/ui/controls/isComposing'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { UserAvatar } from '#/ui/people/UserAvatar'
import { KvSpin } from '#/ui/states/KvSpin'
import { useWritingGate } from './useWritingGate'
import styles from './ImageViewerCommentComposer.module.css'

const EmailVerificationModal = lazyLayer(
  () => import('#/auth/email-verification/EmailVerificationModal'),
)

const BUSY = '内容审核中'

interface Props {
  value: string
  /** For people who may write; others are told what they lack. */
  placeholder?: string
  submitting?: boolean
  onChange: (text: string) => void
  onSubmit: () => void
  onFocus?: () => void
  /** Picture of the signed-in user. */
  avatarUrl?: string
  showAvatar?: boolean
  /** Takes the keyboard as it appears. */
  autoFocus?: boolean
  /** The comment that is answered here. */
  composerId?: string
  inputRef?: RefObject<HTMLInputElement | null>
  className?: string
}

/** The line in which comments and replies are written. */
export function ImageViewerCommentComposer({
  value,
  submitting = false,
  onSubmit,
  showAvatar = true,
  autoFocus = false,
  className = '',
  ...props
}: Props) {
  const name = useUserStore(({ user }) => user?.nickname || user?.username)
  const root = useRef<HTMLDivElement>(null)
  const ownField = useRef<HTMLInputElement>(null)
  const field = props.inputRef ?? ownField
  const { access, enter, isVerifying, stopVerifying } = useWritingGate(field)
  const isBlocked = access !== 'verified'
  const placeholder =
    access === 'guest'
      ? '请先登录/注册，点此登录/注册'
      : access === 'unverified'
        ? '请先绑定邮箱，点此绑定'
        : props.placeholder

  /**
   * The field must not be what had the keyboard last: a dialog gives it back there when it closes,
   * and would open again at once.
   */
  const mayWrite = () => {
    if (isBlocked) root.current?.focus({ preventScroll: true })
    return enter()
  }
  const submit = () => {
    if (!submitting && mayWrite()) onSubmit()
  }
  const holdBack = (event: MouseEvent) => {
    if (!isBlocked) return false
    event.preventDefault()
    event.stopPropagation()
    return true
  }

  useEffect(() => {
    if (!autoFocus) return
    // The line is being scrolled into view already.
    const timer = setTimeout(() => field.current?.focus({ preventScroll: true }), 80)
    return () => clearTimeout(timer)
  }, [autoFocus, field])

  return (
    <div
      ref={root}
      tabIndex={-1}
      className={`${styles.composer} ${className}`}
      data-reply-composer={props.composerId || undefined}
    >
      {showAvatar && props.avatarUrl && (
        <UserAvatar
          src={props.avatarUrl}
          name={name}
          alt=""
          aria-hidden
          draggable={false}
          className={styles.avatar}
        />
      )}
      <label className={styles.pill}>
        <input
          ref={field}
          className={styles.field}
          dir="auto"
          value={value}
          placeholder={placeholder}
          aria-label={placeholder}
          enterKeyHint="send"
          autoComplete="off"
          readOnly={submitting}
          onPointerDown={holdBack}
          onMouseDown={holdBack}
          onClick={(event) => holdBack(event) && mayWrite()}
          onFocus={() => mayWrite() && props.onFocus?.()}
          onChange={(event) => props.onChange(event.target.value)}
          onKeyDown={(event) => {
            if (event.key !== 'Enter' || isComposing(event)) return
            event.preventDefault()
            submit()
          }}
        />
        <SteadyButton
          className={styles.send}
          aria-label={submitting ? BUSY : 'send comment'}
          aria-busy={submitting}
          resting={submitting || !value.trim()}
          onClick={submit}
        >
          {submitting ? (
            <>
              <KvSpin size={14} />
              {BUSY}
            </>
          ) : (
            <SendHorizontal size={16} aria-hidden />
          )}
        </SteadyButton>
      </label>
      <WhenFirst wanted={isVerifying} onClose={stopVerifying}>
        <EmailVerificationModal open={isVerifying} onClose={stopVerifying} />
      </WhenFirst>
    </div>
  )
}
