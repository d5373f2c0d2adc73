import { useEffect, useRef, useState } from 'react'
import { lazyExtra } from '#/core/lazyExtra'
import { localePath } from '#/core/language/locale'
import { idOf } from '#/core/normalizeIdText'
import { currentUserId } from '#/core/session/currentUser'
import { useTexts } from '#/core/language/texts'
import { useStableCallback } from '#/core/useStableCallback'
import { useMarksAfterSignIn } from '#/data/engagement/useMarksAfterSignIn'
import { readPostMarks } from '#/data/posts/postMarks'
import { useReleaseVideosWhenTabChanges } from '#/media/release/useMediaRelease'
import { registerCommunityTabCapture } from '#/navigation/handoff/communityProfileHandoff'
import { PagedItems } from '#/ui/lists/PagedItems'
import { placeInView } from '#/ui/lists/placeInView'
import { useMediaQuery } from '#/ui/useMediaQuery'
import type { CommunityPaneProps, CommunityPrimaryTab } from '../communityTabs'
import { useOpenCommunityMediaViewer } from '../useOpenCommunityMediaViewer'
import { usePostActions } from '../usePostActions'
import { TopicsCard } from './around-feed/TopicsCard'
import { useAroundFeed } from './around-feed/useAroundFeed'
import { DiscoverFeedList } from './DiscoverFeedList'
import { discoverFeeds, discoverSecondaryTabs } from './discoverFeeds'
import { InPlaceImage } from './InPlaceImage'
import { readDiscoverHandoff, type DiscoverTabHandoff } from './discoverHandoff'
import { useDiscoverFeed } from './useDiscoverFeed'
import { useInPlaceImage } from './useInPlaceImage'
import styles from './CommunityDiscoverTab.module.css'

const AboveFeed = lazyExtra(
  () => import('./around-feed/AboveFeed'),
  <div className={styles.abovePlace} />,
)
const SideRail = lazyExtra(() => import('./around-feed/SideRail'))

interface Props extends CommunityPaneProps {
  onTabChange: (tab: CommunityPrimaryTab) => void
}

/** What is new and liked in the community, post by post. */
export default function CommunityDiscoverTab({ locale, initialHandoff, onTabChange }: Props) {
  const t = useTexts('community.discovery', locale)
  const [before] = useState(() => readDiscoverHandoff(initialHandoff))
  const { tab, setTab, list } = useDiscoverFeed(before)
  const { items } = list
  useReleaseVideosWhenTabChanges(tab)

  const actions = usePostActions(list.setItems, before?.savedAt)
  const { openPost } = useOpenCommunityMediaViewer(locale)
  const backTo = localePath(locale, '/community')
  const inPlace = useInPlaceImage(before?.nativeImageViewer)
  const open = useStableCallback((postId: string, options?: { focusComments?: boolean }) => {
    const post = items.find((item) => idOf(item) === postId)
    if (!post || inPlace.open(post, options?.focusComments)) return
    openPost(post, { ...options, source: discoverFeeds[tab].viewerSource, backTo })
  })

  const listRef = useRef<HTMLDivElement>(null)
  useMarksAfterSignIn({
    items,
    read: readPostMarks,
    inView: () => placeInView(listRef.current, items.length),
    marksOf: before?.marksOf,
  })
  const heightOf = (place: number) => {
    const element = listRef.current?.children[place]
    return element instanceof HTMLElement ? element.offsetHeight : undefined
  }
  const [openedCaptions] = useState(() => new Set(before?.openedCaptions))
  const capture = (): DiscoverTabHandoff => ({
    savedAt: Date.now(),
    marksOf: currentUserId(),
    secondaryTab: tab,
    feedItems: items,
    currentPage: list.nextPage - 1,
    hasMore: list.hasMore,
    feedReady: items.length > 0 || !(list.loading || list.error),
    heights: Object.fromEntries(items.map((post, place) => [idOf(post), heightOf(place)])),
    openedCaptions: [...openedCaptions],
    nativeImageViewer: inPlace.opened,
  })

  // Anew with every change: it gives what is shown now.
  useEffect(() => registerCommunityTabCapture('discover', capture))

  const around = useAroundFeed()
  const isDesktop = useMediaQuery('(min-width: 1024px)')
  return (
    <div className={styles.pane} inert={inPlace.opened !== null}>
      <div className={styles.main}>
        {isDesktop ? (
          <AboveFeed
            around={around}
            locale={locale}
            onOpenPost={(post) => openPost(post, { source: 'discovery-top-weekly', backTo })}
          />
        ) : (
          <TopicsCard
            background={around.background}
            locale={locale}
            onClick={() => onTabChange('topic')}
          />
        )}
        <h2 className={styles.heading}>{t(`titles.${discoverFeeds[tab].text}`)}</h2>
        <div className={styles.tabs}>
          {discoverSecondaryTabs.map((key) => (
            <button
              key={key}
              type="button"
              aria-pressed={key === tab}
              className={styles.tab}
              onClick={() => setTab(key)}
            >
              {t(`tabs.${discoverFeeds[key].text}`)}
            </button>
          ))}
        </div>
        <PagedItems
          list={list}
          locale={locale}
          rootMargin="240px 0px"
          empty={t('empty')}
          failedText={t(items.length ? 'errors.loadMoreFailed' : 'errors.loadFailed')}
        >
          <DiscoverFeedList
            items={items}
            listRef={listRef}
            heights={before?.heights}
            openedCaptions={openedCaptions}
            locale={locale}
            onOpenItem={open}
            {...actions}
          />
        </PagedItems>
      </div>
      {isDesktop && (
        <aside className={`${styles.rail} overflow-y-auto`}>
          <SideRail around={around} locale={locale} />
        </aside>
      )}
      <InPlaceImage opened={inPlace.opened} locale={locale} onClose={inPlace.close} />
    </div>
  )
}
