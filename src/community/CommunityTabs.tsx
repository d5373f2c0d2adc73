import { useEffect, type ComponentProps } from 'react'
import { useTexts } from '#/core/language/texts'
import { whenQuiet } from '#/core/whenQuiet'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { lazyView } from '#/ui/states/lazyView'
import { communityTabs } from './communityTabs'
import { useCommunityTab } from './useCommunityTab'
import styles from './CommunityTabs.module.css'

const CommunityDiscoverTab = lazyView(() => import('./discover/CommunityDiscoverTab'))
const CommunityTopicTab = lazyView(() => import('./topic/CommunityTopicTab'))
const CommunityCompetitionTab = lazyView(() => import('./competition/CommunityCompetitionTab'))
const CommunityDynamicTab = lazyView(() => import('./dynamic/CommunityDynamicTab'))
const CommunityCreatorTab = lazyView(() => import('./creators/CommunityCreatorTab'))
const panes = [
  CommunityDiscoverTab,
  CommunityTopicTab,
  CommunityCompetitionTab,
  CommunityDynamicTab,
  CommunityCreatorTab,
]

// Most people see this one: it need not wait until the page is drawn.
CommunityDiscoverTab.fetch().catch(() => {})

export function CommunityTabBar(props: Omit<ComponentProps<typeof SlidingTabBar>, 'tabs'>) {
  const t = useTexts('community.tabs')
  return (
    <SlidingTabBar
      {...props}
      tabs={communityTabs.map((id) => ({ id, label: t(id) }))}
      navClassName={styles.strip}
    />
  )
}

/** The strip and the one scroll container of all panes. */
export function CommunityTabs({ locale }: { locale: string }) {
  const { tab, changeTab, handoffOf, containerRef, onScroll } = useCommunityTab(locale)

  // A tab is there when it is tapped.
  useEffect(() => panes.forEach((pane) => whenQuiet(pane.fetch)), [])

  const pane = (id: string) => {
    const props = { locale, initialHandoff: handoffOf(id) }
    switch (id) {
      case 'topic':
        return <CommunityTopicTab {...props} />
      case 'competition':
        return <CommunityCompetitionTab locale={locale} />
      case 'dynamic':
        return <CommunityDynamicTab {...props} />
      case 'creator':
        return <CommunityCreatorTab {...props} />
      default:
        return <CommunityDiscoverTab {...props} onTabChange={changeTab} />
    }
  }
  return (
    <CommunityTabBar
      activeKey={tab}
      onChange={changeTab}
      keepAlive
      animationDurationMs={360}
      contentWrapperClassName={styles.content}
      contentWrapperRef={containerRef}
      onContentScroll={onScroll}
      renderContent={pane}
    />
  )
}
