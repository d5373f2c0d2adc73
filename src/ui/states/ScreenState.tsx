/*
 * Picks what a screen shows while it loads, has nothing, failed or needs a sign-in. Loading draws
 * a spinner; the other three go through `KvEmpty` and differ in picture, title and what stands
 * below. The caller's `text` goes before the translated words in each state.
 */
import type { ReactNode } from 'react'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { KvButton } from '#/ui/controls/KvButton'
import { KvEmpty } from './KvEmpty'
import { KvSpin } from './KvSpin'
import noConnection from './noConnection.svg?inline'
import signedOut from './signedOut.svg?inline'
import styles from './ScreenState.module.css'

/**
 * The value of `is` decides what else may be given: an error cannot be drawn without `onRetry`,
 * and only an empty screen takes `children`.
 */
type Props = {
  /** Every state has words of its own; a screen may know better ones. */
  text?: string
  locale?: string
  className?: string
} & (
  | { is: 'loading' | 'signed-out' }
  | { is: 'empty'; /** A way on: a button or a link. */ children?: ReactNode }
  | { is: 'error'; onRetry: () => void }
)

/** What stands in place of a screen's content while there is none. */
export function ScreenState({ locale, text, className = '', ...state }: Props) {
  // All hooks run before the switch, since React needs them in the same order when `is` changes
  // between renders.
  const t = useTexts('components.common', locale)
  const words = useTexts('creation.common', locale)
  const account = useTexts('personal.home', locale)
  const login = useTexts('login', locale)
  const showLoginPromptDrawer = useUIStore((ui) => ui.showLoginPromptDrawer)
  const look = { locale, imageSize: 96, className: `${styles.state} ${className}` }

  switch (state.is) {
    // The label is there even without `text`, as `KvSpin` is hidden from screen readers.
    case 'loading':
      return (
        <div className={look.className} role="status" aria-label={text || t('loading')}>
          <KvSpin size={28} />
          {text && <p className={styles.words}>{text}</p>}
        </div>
      )
    // Without `text`, `KvEmpty` puts in its own title.
    case 'empty':
      return <KvEmpty {...look} title={text} extra={state.children} />
    case 'error':
      return (
        <KvEmpty
          {...look}
          image={noConnection}
          title={text || t('networkErrorRetry')}
          extra={<KvButton onClick={state.onRetry}>{words('retry')}</KvButton>}
        />
      )
    case 'signed-out':
      return (
        <KvEmpty
          {...look}
          image={signedOut}
          title={text || account('loggedOutTitle')}
          extra={
            <KvButton look="primary" onClick={showLoginPromptDrawer}>
              {login('loginSubmit')}
            </KvButton>
          }
        />
      )
  }
}
