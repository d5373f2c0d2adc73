import { ChevronLeft, House } from 'lucide-react'
import { useId, useSyncExternalStore, type ReactNode } from 'react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { homePath } from '#/navigation/paths/appPaths'
import { canGoBackInSite, subscribeInSiteHistory } from '#/navigation/history/inSiteHistory'
import { HistoryButton } from './HistoryButton'
import styles from './MobilePageHeader.module.css'

interface Props {
  /** The route's locale. */
  locale?: string
  title?: string
  /** Takes the place of the title and of the history button. */
  children?: ReactNode
  /** The screen's own controls, at the end. */
  rightArea?: ReactNode
  hiddenBackButton?: boolean
  /** In place of a step back; not called where that would leave the product. */
  onBack?: () => void
  /** For what lies over a page: the back control always closes it, wherever people came from. */
  isLayer?: boolean
  /** Shown on the back control, such as the messages that wait behind it. */
  backBadge?: number
  showHistoryButton?: boolean
  onHistoryClick?: () => void
  historyAriaLabel?: string
  className?: string
  titleClassName?: string
  withStatusBarOffset?: boolean
  /** Pixels or a CSS length; the phone's own status bar unless given. */
  statusBarHeight?: number | string
}

const STATUS_BAR = 'var(--app-status-bar-height, env(safe-area-inset-top, 0px))'

/** The top bar of a screen, on phones and on desktops. */
export function MobilePageHeader({
  locale: givenLocale,
  title,
  children,
  rightArea,
  hiddenBackButton = false,
  onBack,
  isLayer = false,
  backBadge = 0,
  showHistoryButton = false,
  onHistoryClick,
  historyAriaLabel = 'History',
  className = '',
  titleClassName = '',
  withStatusBarOffset = true,
  statusBarHeight = '',
}: Props) {
  const routeLocale = useLocale()
  const locale = givenLocale ?? routeLocale
  const navigate = useNavigate()
  const marginTop = String(statusBarHeight).trim() ? statusBarHeight : STATUS_BAR

  return (
    <header
      className={`${styles.header} ${children ? styles.own : ''} ${className}`}
      style={withStatusBarOffset ? { marginTop } : undefined}
      data-skip-media-release
    >
      <div className={styles.start}>
        {!hiddenBackButton && (
          <BackButton locale={locale} badge={backBadge} onBack={onBack} isLayer={isLayer} />
        )}
      </div>
      {children ? (
        <div className={styles.middle}>{children}</div>
      ) : (
        <h1 className={`${styles.title} ${titleClassName}`}>{title}</h1>
      )}
      <div className={styles.end}>
        {!children && showHistoryButton && (
          <HistoryButton
            ariaLabel={historyAriaLabel}
            onClick={onHistoryClick ?? (() => void navigate(localePath(locale, '/creation/tasks')))}
          />
        )}
        {rightArea}
      </div>
    </header>
  )
}

interface BackProps {
  locale: string
  badge: number
  onBack?: () => void
  isLayer: boolean
}

/** A step back, or the way home for somebody who came here from elsewhere. */
function BackButton({ locale, badge, onBack, isLayer }: BackProps) {
  const t = useTexts('components.common', locale)
  const navigate = useNavigate()
  const badgeId = useId()
  const hasStep = useSyncExternalStore(subscribeInSiteHistory, canGoBackInSite, () => true)
  const canGoBack = isLayer || hasStep

  const press = () => {
    if (!isLayer && !canGoBackInSite()) void navigate(homePath(locale), { replace: true })
    else if (onBack) onBack()
    else void navigate(-1)
  }
  const Icon = canGoBack ? ChevronLeft : House
  return (
    <button
      type="button"
      className={styles.back}
      aria-label={canGoBack ? t('back') : t('home')}
      aria-describedby={badge > 0 ? badgeId : undefined}
      onClick={press}
    >
      <Icon size={20} aria-hidden />
      {badge > 0 && (
        <span id={badgeId} className={styles.badge}>
          {badge > 99 ? '99+' : badge}
        </span>
      )}
    </button>
  )
}
