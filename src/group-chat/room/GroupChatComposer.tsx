import { SendHorizontal } from 'lucide-react'
import { useEffect, useLayoutEffect, useRef, type KeyboardEvent } from 'react'
import { flushSync } from 'react-dom'
import { isComposing } from '#/ui/controls/isComposing'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import styles from './GroupChatComposer.module.css'

interface Props {
  value: string
  placeholder: string
  disabled?: boolean
  /** Every new value above 0 takes the keyboard here. */
  writeSignal?: number
  onChange: (text: string) => void
  onSubmit: () => void
}

const LEAST_HEIGHT = 28
const MOST_HEIGHT = 64

const isEnter = ({ key, code }: KeyboardEvent) =>
  key === 'Enter' || code === 'Enter' || code === 'NumpadEnter'

/** Where messages are written: Enter sends, Shift and Enter begin a new line. */
export function GroupChatComposer({ value, placeholder, disabled = false, ...props }: Props) {
  const { onChange, onSubmit, writeSignal = 0 } = props
  const field = useRef<HTMLTextAreaElement>(null)
  const canSend = !disabled && value.trim() !== ''

  useLayoutEffect(() => {
    const { style } = field.current!
    style.height = '0'
    const { scrollHeight } = field.current!
    style.height = `${Math.min(MOST_HEIGHT, Math.max(LEAST_HEIGHT, scrollHeight))}px`
  }, [value])

  useEffect(() => {
    // A group can take long to load: the focus stays with a user who is typing elsewhere by then.
    const isBusy = document.activeElement?.closest('input, textarea, [role=dialog]')
    if (writeSignal > 0 && !isBusy) field.current!.focus({ preventScroll: true })
  }, [writeSignal])

  // The Enter key of a phone may come as text only, without a key press.
  useEffect(() => {
    const element = field.current!
    const keepLine = (event: InputEvent) => {
      const isBreak = ['insertLineBreak', 'insertParagraph'].includes(event.inputType)
      if (isBreak && !event.isComposing) event.preventDefault()
    }
    element.addEventListener('beforeinput', keepLine)
    return () => element.removeEventListener('beforeinput', keepLine)
  }, [])

  const breakLine = ({ selectionStart, selectionEnd }: HTMLTextAreaElement) => {
    // Drawn at once: the caret cannot stand behind what is not there yet.
    flushSync(() => onChange(`${value.slice(0, selectionStart)}\n${value.slice(selectionEnd)}`))
    field.current?.setSelectionRange(selectionStart + 1, selectionStart + 1)
  }
  const press = (event: KeyboardEvent<HTMLTextAreaElement>) => {
    if (!isEnter(event) || isComposing(event)) return
    event.preventDefault()
    event.stopPropagation()
    if (event.shiftKey) breakLine(event.currentTarget)
    else if (canSend && !event.repeat) onSubmit()
  }

  return (
    <div className={styles.composer}>
      <textarea
        ref={field}
        className={styles.field}
        rows={1}
        value={value}
        placeholder={placeholder}
        aria-label={placeholder}
        disabled={disabled}
        enterKeyHint="send"
        onChange={(event) => onChange(event.target.value)}
        onKeyDown={press}
      />
      <SteadyButton
        className={styles.send}
        aria-label="send"
        resting={!canSend}
        // The field keeps the focus, and with it a phone its keyboard.
        onMouseDown={(event) => event.preventDefault()}
        onClick={onSubmit}
      >
        <SendHorizontal size={16} aria-hidden />
      </SteadyButton>
    </div>
  )
}
