import { useTexts } from '#/core/texts'
import { useReleaseVideosWhenTabChanges } from '#/media/release/useMediaRelease'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { SearchFeed } from './SearchFeed'
import { SearchForm } from './SearchForm'
import { SearchHistory } from './SearchHistory'
import { searchResultTabs, type SearchResultTab } from './searchAddress'
import { useCommunitySearch } from './useCommunitySearch'
import styles from './CommunitySearch.module.css'

export function CommunitySearch({ locale }: { locale: string }) {
  const t = useTexts('community.searchPage', locale)
  const { keyword, tab, list, history, changeTab, submit } = useCommunitySearch()
  useReleaseVideosWhenTabChanges(tab)
  return (
    <>
      <MobilePageHeader locale={locale} className={styles.header}>
        <SearchForm locale={locale} keyword={keyword} onSubmit={submit} />
      </MobilePageHeader>
      <div className={`overflow-y-auto ${styles.content}`}>
        <div className={styles.column}>
          <SearchHistory locale={locale} {...history} onChoose={submit} />
          {keyword ? (
            <SlidingTabBar
              sticky
              tabs={searchResultTabs.map((id) => ({ id, label: t(id) }))}
              activeKey={tab}
              onChange={(id) => changeTab(id as SearchResultTab)}
              navClassName={styles.tabs}
            />
          ) : (
            <h2 className={styles.heading}>{t('recommend')}</h2>
          )}
          <SearchFeed key={`${tab} ${keyword}`} {...{ locale, keyword, tab, list }} />
        </div>
      </div>
    </>
  )
}
