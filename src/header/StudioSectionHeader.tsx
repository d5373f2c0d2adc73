/*
 * Fills `MobilePageHeader` with a row of its own: search or the caller's area at the start, tabs
 * or logo for phones, and the controls at the end. Because that row is passed as children, the bar
 * draws neither its title nor its history button, so the history button is placed here. The
 * session decides on the bell. Unless `leftArea` is given, `SearchWidget` stands in the row twice
 * under different classes, and the two do not share their text. `RechargeButton` takes its
 * language from the route and not from `locale`.
 */
import { Plus } from 'lucide-react'
import type { ReactNode } from 'react'
import { useTexts } from '#/core/language/texts'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { AdSlotEnum } from '#/data/ads/adSlotEnum'
import { useAdVisible } from '#/data/ads/useAdVisible'
import { AppNavLink } from '#/navigation/AppNavLink'
import { homePath } from '#/navigation/paths/appPaths'
import { usePublishEntry } from '#/navigation/usePublishEntry'
import { ContactOfficialHeaderButton } from './ContactOfficialHeaderButton'
import { HeaderAccountMenu } from './HeaderAccountMenu'
import { HistoryButton } from './HistoryButton'
import { MobilePageHeader } from './MobilePageHeader'
import { NotificationBellButton } from './NotificationBellButton'
import { RechargeButton } from './RechargeButton'
import { SearchWidget } from './SearchWidget'
import { StudioTabs } from './StudioTabs'
import styles from './StudioSectionHeader.module.css'

interface Props {
  /** The route's locale. */
  locale: string
  /** In place of the search box. */
  leftArea?: ReactNode
  /** Before the header's own controls. */
  rightArea?: ReactNode
  /** Needs `onHistoryClick` as well. */
  showHistoryButton?: boolean
  onHistoryClick?: () => void
  showPublishButton?: boolean
  /** Opens the publish page unless given. */
  onPublishClick?: () => void
  showContactOfficialButton?: boolean
  /**
   * Left out, it stays undefined, and `MobilePageHeader` applies its own default of true.
   */
  withStatusBarOffset?: boolean
}

/** The top bar of the creation home, the works wall, the community and the one-stop tool. */
export function StudioSectionHeader({
  locale,
  leftArea,
  rightArea,
  showHistoryButton = false,
  onHistoryClick,
  showPublishButton = false,
  onPublishClick,
  showContactOfficialButton = false,
  withStatusBarOffset,
}: Props) {
  const t = useTexts('creation', locale)
  // Read through a selector, so signing in or out redraws the header and the bell comes or goes.
  const signedIn = useUserStore(isSignedIn)
  // True puts `StudioTabs` in the phone's place; false puts the logo that links home there.
  const withTabs = useAdVisible(AdSlotEnum.AD_PAGE)
  return (
    <MobilePageHeader locale={locale} hiddenBackButton withStatusBarOffset={withStatusBarOffset}>
      <div className={styles.row}>
        {leftArea ?? (
          <div className={styles.search}>
            <SearchWidget />
          </div>
        )}
        <div className={styles.phone}>
          {withTabs ? (
            <StudioTabs locale={locale} />
          ) : (
            <AppNavLink href={homePath(locale)} className={styles.logo}>
              <img
                src="/logo-transparent.webp"
                alt="AI Lunaro"
                width={40}
                height={40}
                fetchPriority="high"
              />
            </AppNavLink>
          )}
        </div>
        <div className={styles.controls}>
          {rightArea}
          {showContactOfficialButton && <ContactOfficialHeaderButton locale={locale} />}
          <RechargeButton />
          {showPublishButton && <PublishButton locale={locale} onClick={onPublishClick} />}
          <div className={styles.phone}>
            <SearchWidget />
          </div>
          {showHistoryButton && onHistoryClick && (
            <HistoryButton ariaLabel={t('history')} onClick={onHistoryClick} />
          )}
          {signedIn && <NotificationBellButton locale={locale} />}
          <HeaderAccountMenu locale={locale} />
        </div>
      </div>
    </MobilePageHeader>
  )
}

/**
 * A given `onClick` replaces the publish entry wholly, including the sign-in prompt that guests
 * get from it.
 */
function PublishButton({ locale, onClick }: { locale: string; onClick?: () => void }) {
  const t = useTexts('community', locale)
  // Called even when `onClick` is given and its result goes unused, since hooks must run on each
  // render.
  const publish = usePublishEntry(locale)
  return (
    <button type="button" className={styles.publish} onClick={onClick ?? (() => void publish())}>
      <Plus size={14} aria-hidden />
      {t('publish')}
    </button>
  )
}
