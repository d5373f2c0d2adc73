/*
 * Shows a route's error with a retry and a link home. Retry reloads the page; when the error is
 * missing code, an effect also asks for a reload unprompted and waits for the connection to
 * return.
 */
import { useEffect } from 'react'
import { useRouteError } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { isMissingCode, reloadForCode, reloadPage } from '#/core/missingCode'
import { useTexts } from '#/core/language/texts'
import { PageLink } from '#/navigation/PageLink'
import { homePath } from '#/navigation/paths/appPaths'
import { ScreenState } from '#/ui/states/ScreenState'
import styles from './ScreenError.module.css'

/** What a person sees and can do when a screen throws or its code does not come. */
export function ScreenError() {
  const error = useRouteError()
  const locale = useLocale()
  const t = useTexts('components.common')
  useEffect(() => {
    // Other errors, such as one thrown while drawing, wait for the person to act.
    if (!isMissingCode(error)) return
    void reloadForCode()
    // The cleanup drops this listener when the error changes or the screen goes.
    window.addEventListener('online', reloadPage)
    return () => window.removeEventListener('online', reloadPage)
  }, [error])
  return (
    <div className={styles.page} role="alert">
      <ScreenState is="error" onRetry={() => void reloadPage()} />
      <PageLink to={homePath(locale)} className={styles.home}>
        {t('home')}
      </PageLink>
    </div>
  )
}
