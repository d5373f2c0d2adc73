import type { ButtonHTMLAttributes, MouseEvent } from 'react'

function swallow(event: MouseEvent) {
  event.preventDefault()
  event.stopPropagation()
}

interface Props extends ButtonHTMLAttributes<HTMLButtonElement> {
  /** It has nothing to do for now, such as while its last press is being sent. */
  resting?: boolean
}

/** A button that rests without `disabled`, which would take the keyboard away from it. */
export const SteadyButton = ({ resting = false, onClick, ...props }: Props) => (
  <button type="button" {...props} aria-disabled={resting} onClick={resting ? swallow : onClick} />
)
