/*
 * Draws a coming-soon notice under a header that depends on the address. The path without its
 * locale picks both header and title: three studio sections get the studio header with the title
 * in the page body, other addresses get the mobile header with the title in it.
 */
import { Sparkles } from 'lucide-react'
import { useLocation, useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/locale'
import { useTexts } from '#/core/texts'
import { getTranslations } from '#/core/translations'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { StudioSectionHeader } from '#/header/StudioSectionHeader'
import { matchRouteEntry, stripLocaleFromPathname } from '#/navigation/documentTitle'
import styles from './NotBuiltYetPage.module.css'

/** Stands at the address of a screen that is still being made. */
export default function NotBuiltYetPage() {
  const locale = useLocale()
  const t = useTexts('creation.oneStopTools')
  const route = stripLocaleFromPathname(useLocation().pathname, locale)
  // Without a matching entry the title is undefined, and the page still draws.
  const title = matchRouteEntry(route, getTranslations(locale).metadata.routes)?.title
  const navigate = useNavigate()
  // The whole route must match: 'creation' counts as a studio section, 'creation/tasks' does not
  // and gets the mobile header.
  const isStudio = ['creation', 'works-wall', 'community'].includes(route)
  return (
    <div className={styles.screen}>
      {isStudio ? (
        <StudioSectionHeader
          locale={locale}
          showHistoryButton
          onHistoryClick={() => void navigate(localePath(locale, '/creation/tasks'))}
        />
      ) : (
        <MobilePageHeader locale={locale} title={title} />
      )}
      <div className={styles.page}>
        <span className={styles.mark}>
          <Sparkles size={34} strokeWidth={1.5} aria-hidden />
        </span>
        {isStudio && <h1 className={styles.title}>{title}</h1>}
        <p className={styles.text}>{t('comingSoon')}</p>
      </div>
    </div>
  )
}
