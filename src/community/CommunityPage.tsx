import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { StudioSectionHeader } from '#/header/StudioSectionHeader'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { CommunityMobileHeader } from './CommunityMobileHeader'
import { CommunityTabBar, CommunityTabs } from './CommunityTabs'
import styles from './CommunityPage.module.css'

/** What people make and talk about, in five tabs that keep their place. */
export default function CommunityPage() {
  const locale = useLocale()
  const t = useTexts('community')
  return (
    <div className={styles.page}>
      <h1 className="visually-hidden">{t('title')}</h1>
      <div className={styles.wide}>
        <StudioSectionHeader locale={locale} showPublishButton />
      </div>
      <div className={styles.narrow}>
        <CommunityMobileHeader locale={locale} />
      </div>
      {/* Only the browser knows the tab: from the address, or from where the page was left. */}
      <BrowserOnly fallback={<CommunityTabBar activeKey="" onChange={() => {}} />}>
        <CommunityTabs key={locale} locale={locale} />
      </BrowserOnly>
    </div>
  )
}
