import type { ReactNode } from 'react'
import { useNavigate } from 'react-router'
import { useTexts } from '#/core/language/texts'
import { AuthScreenChrome } from './AuthScreenChrome'

interface Props {
  /** Where closing the page leads, wherever the visitor came from. */
  exit: string
  showLogo?: boolean
  legal?: ReactNode
  children: ReactNode
}

/** The screen of a sign-in page. */
export function AuthPageChrome({ exit, ...screen }: Props) {
  const t = useTexts('login')
  const navigate = useNavigate()
  return (
    <AuthScreenChrome
      closeLabel={t('close')}
      exitFallbackHref={exit}
      onExit={() => void navigate(exit)}
      {...screen}
    />
  )
}
