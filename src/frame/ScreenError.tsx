import { useEffect } from 'react'
import { useRouteError } from 'react-router'
import { ScreenState } from '#/ui/ScreenState'
import { isMissingCode, reloadForCode } from './missingCode'
import styles from './ScreenError.module.css'

const reload = () => window.location.reload()

/** What a person sees and can do when a screen throws or its code does not come. */
export function ScreenError() {
  const error = useRouteError()
  useEffect(() => {
    if (!isMissingCode(error)) return
    reloadForCode()
    window.addEventListener('online', reload)
    return () => window.removeEventListener('online', reload)
  }, [error])
  return (
    <div className={styles.page} role="alert">
      <ScreenState is="error" onRetry={reload} />
    </div>
  )
}
