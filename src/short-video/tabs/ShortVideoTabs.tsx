import { Search } from 'lucide-react'
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { useSearchParams } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { usePageCovered } from '#/navigation/pageCover'
import { PageLink } from '#/navigation/PageLink'
import { takeDramaReturnTab } from '#/short-video/drama/dramaPlace'
import { ShortVideoFeedPanel } from '#/short-video/ShortVideoFeedPanel'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { useHomepageTabs } from './useHomepageTabs'
import { useTabSwipe } from './useTabSwipe'
import styles from './ShortVideoTabs.module.css'

/** The feeds of the short video page side by side. One that has been seen stays as it was left. */
export function ShortVideoTabs() {
  const t = useTexts('shortVideo')
  const locale = useLocale()
  const covered = usePageCovered()
  const [query, setQuery] = useSearchParams()
  const [hasFollowed, setHasFollowed] = useState(false)
  const { tabs, known } = useHomepageTabs(hasFollowed)

  const asked = query.get('tab')
  const last = tabs.length - 1
  const found = tabs.findIndex(({ id }) => id === asked)
  const place = found < 0 ? last : found
  const activeId = tabs[place]!.id

  const choose = (id: string | undefined) => {
    if (!id || id === asked) return
    const next = new URLSearchParams(query)
    next.set('tab', id)
    setQuery(next, { replace: true, preventScrollReset: true })
  }
  const correct = useEffectEvent(() => {
    if (!known) return
    const back = takeDramaReturnTab()
    if (tabs.some(({ id }) => id === back)) choose(back)
    else if (asked) choose(activeId)
  })
  useEffect(() => {
    if (!covered) correct()
  }, [covered, known, asked])

  const bar = useRef<HTMLElement>(null)
  useLayoutEffect(() => {
    const tab = bar.current?.querySelector('[aria-selected="true"]')
    tab?.scrollIntoView({ block: 'nearest', inline: 'nearest' })
  }, [activeId, known])

  const [visited, setVisited] = useState<string[]>([])
  if (!visited.includes(activeId)) setVisited([...visited, activeId])
  const onFollowed = () => {
    if (!tabs.some(({ id }) => id === 'following')) setHasFollowed(true)
    // The feed of followed people is out of date: it loads anew when its tab is opened next.
    if (activeId !== 'following') setVisited((now) => now.filter((id) => id !== 'following'))
  }
  const [hasSheet, setHasSheet] = useState(false)
  const track = useTabSwipe(place, tabs.length, (next) => choose(tabs[next]?.id))

  return (
    <div className={styles.page}>
      <div ref={track} className={styles.track}>
        {tabs.map(
          ({ id, label: _, ...feed }, at) =>
            visited.includes(id) && (
              <div
                key={id}
                className={styles.panel}
                style={{ left: `${(at - place) * 100}%` }}
                inert={at !== place}
                aria-hidden={at !== place}
              >
                <ShortVideoFeedPanel
                  {...feed}
                  variant="tab"
                  isChosen={at === place}
                  videoElementIdPrefix={id}
                  onFollowingUsersChanged={onFollowed}
                  onSheetChange={setHasSheet}
                />
              </div>
            ),
        )}
      </div>
      <header ref={bar} className={`${styles.bar} ${hasSheet ? styles.underSheet : ''}`}>
        {/* Its last tab is there before the others, and would jump. */}
        <SlidingTabBar
          tabs={known ? tabs : []}
          activeKey={activeId}
          onChange={choose}
          navClassName={styles.tabs}
        />
        <PageLink
          className={styles.search}
          to={localePath(locale, '/community/search')}
          aria-label={t('search')}
        >
          <Search size={22} aria-hidden />
        </PageLink>
      </header>
    </div>
  )
}
