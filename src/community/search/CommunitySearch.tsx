import { useTexts } from '#/core/language/texts'
import { useReleaseVideosWhenTabChanges } from '#/media/release/useMediaRelease'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { SearchHeader } from '../SearchHeader'
import { SearchFeed } from './SearchFeed'
import { SearchForm } from './SearchForm'
import { SearchHistory } from './SearchHistory'
import { searchResultTabs, type SearchResultTab } from './searchAddress'
import { useCommunitySearch } from './useCommunitySearch'
import subTab from '../subTab.module.css'
import styles from './CommunitySearch.module.css'

export function CommunitySearch({ locale }: { locale: string }) {
  const t = useTexts('community.searchPage', locale)
  const { keyword, tab, list, history, changeTab, submit } = useCommunitySearch()
  useReleaseVideosWhenTabChanges(tab)
  return (
    <>
      <SearchHeader locale={locale}>
        <SearchForm locale={locale} keyword={keyword} onSubmit={submit} />
      </SearchHeader>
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
              activeTabClassName={subTab.active}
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
