import { Plus } from 'lucide-react'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { NotificationBellButton } from '#/header/NotificationBellButton'
import { SearchWidget } from '#/header/SearchWidget'
import { usePublishEntry } from '#/navigation/usePublishEntry'
import styles from './CommunityMobileHeader.module.css'

export function CommunityMobileHeader({ locale }: { locale: string }) {
  const t = useTexts('community', locale)
  const signedIn = useUserStore(isSignedIn)
  const publish = usePublishEntry(locale)
  return (
    <MobilePageHeader locale={locale} hiddenBackButton>
      <div className={styles.row}>
        <div className={styles.search}>
          <SearchWidget />
        </div>
        <span aria-hidden className={styles.title}>
          {t('title')}
        </span>
        <div className={styles.controls}>
          {signedIn && <NotificationBellButton locale={locale} />}
          <button type="button" className={styles.publish} onClick={() => void publish()}>
            <Plus size={14} aria-hidden />
            {t('publish')}
          </button>
        </div>
      </div>
    </MobilePageHeader>
  )
}
