import type { KeyboardEvent } from 'react'

/** For a row of buttons: the arrow keys, Home and End lead to the others, a press chooses. */
export function moveFocusByArrow(event: KeyboardEvent<HTMLElement>) {
  const buttons = [...event.currentTarget.querySelectorAll('button')]
  const place = buttons.indexOf(event.target as HTMLButtonElement)
  const next = {
    ArrowRight: (place + 1) % buttons.length,
    ArrowLeft: (place || buttons.length) - 1,
    Home: 0,
    End: buttons.length - 1,
  }[event.key]
  if (place < 0 || next === undefined) return
  event.preventDefault()
  buttons[next]!.focus()
}
