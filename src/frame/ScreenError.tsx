import { useEffect } from 'react'
import { useRouteError } from 'react-router'
import { isMissingCode, reloadForCode, reloadPage } from '#/core/missingCode'
import { ScreenState } from '#/ui/states/ScreenState'
import styles from './ScreenError.module.css'

/** What a person sees and can do when a screen throws or its code does not come. */
export function ScreenError() {
  const error = useRouteError()
  useEffect(() => {
    if (!isMissingCode(error)) return
    void reloadForCode()
    window.addEventListener('online', reloadPage)
    return () => window.removeEventListener('online', reloadPage)
  }, [error])
  return (
    <div className={styles.page} role="alert">
      <ScreenState is="error" onRetry={() => void reloadPage()} />
    </div>
  )
}
