/*
 * Draws a clock inside `HeaderIconButton`; the caller supplies both the spoken name and what a
 * press does.
 */
import { Clock4 } from 'lucide-react'
import { HeaderIconButton } from './HeaderIconButton'

/** Leads to the person's generations. */
export function HistoryButton({ onClick, ariaLabel }: { onClick: () => void; ariaLabel: string }) {
  return (
    <HeaderIconButton aria-label={ariaLabel} onClick={onClick}>
      <Clock4 size={22} aria-hidden />
    </HeaderIconButton>
  )
}
