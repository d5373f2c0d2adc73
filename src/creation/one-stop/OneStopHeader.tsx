/*
 * Draws the page's header in two forms, each in a container with its own class. Both carry the
 * same title and the same button to the creation tasks. The phone form is rendered in any case,
 * while the other is mounted only in the browser and while `isDesktop` holds.
 */
import { ChevronLeft } from 'lucide-react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { StudioSectionHeader } from '#/header/StudioSectionHeader'
import { homePath } from '#/navigation/paths/appPaths'
import { useStepBack } from '#/navigation/history/useStepBack'
import { BrowserOnly } from '#/ui/BrowserOnly'
import styles from './OneStopHeader.module.css'

/** The studio's header in wide windows, a page header on phones. */
export function OneStopHeader() {
  const locale = useLocale()
  const title = useTexts('creation.oneStopTools')('pageTitle')
  const t = useTexts('creation.common')
  const navigate = useNavigate()
  // Serves the button of the wide header alone; the phone header is handed no way back from here.
  const goBack = useStepBack(homePath(locale))
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  // Spread into both headers, so that the history button cannot lead to different places.
  const history = {
    showHistoryButton: true,
    // `navigate` may return a promise; `void` keeps it from becoming the handler's result.
    onHistoryClick: () => void navigate(localePath(locale, '/creation/tasks')),
  }
  return (
    <>
      <div className={styles.phone}>
        <MobilePageHeader locale={locale} title={title} {...history} />
      </div>
      <div className={styles.desktop}>
        <BrowserOnly>
          {/* Its widgets ask the backend for news: not on phones, which never see it. */}
          {isDesktop && (
            <StudioSectionHeader
              locale={locale}
              {...history}
              leftArea={
                <div className={styles.start}>
                  <button
                    type="button"
                    className={styles.back}
                    aria-label={t('back')}
                    onClick={goBack}
                  >
                    <ChevronLeft size={20} aria-hidden />
                  </button>
                  <h1 className={styles.title}>{title}</h1>
                </div>
              }
            />
          )}
        </BrowserOnly>
      </div>
    </>
  )
}
