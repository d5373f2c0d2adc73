import { lazy, Suspense, type ComponentProps } from 'react'
import { useTexts } from '#/core/language/texts'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { ScreenState } from '#/ui/states/ScreenState'
import { communityTabs } from './communityTabs'
import { useCommunityTab } from './useCommunityTab'
import styles from './CommunityTabs.module.css'

const CommunityDiscoverTab = lazy(() => import('./discover/CommunityDiscoverTab'))
const CommunityTopicTab = lazy(() => import('./topic/CommunityTopicTab'))
const CommunityCompetitionTab = lazy(() => import('./competition/CommunityCompetitionTab'))
const CommunityDynamicTab = lazy(() => import('./dynamic/CommunityDynamicTab'))
const CommunityCreatorTab = lazy(() => import('./creators/CommunityCreatorTab'))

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
      renderContent={(id) => (
        <Suspense fallback={<ScreenState is="loading" locale={locale} />}>{pane(id)}</Suspense>
      )}
    />
  )
}
