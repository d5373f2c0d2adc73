import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { localePath } from '#/core/locale'
import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/texts'
import { useReleaseVideosWhenTabChanges } from '#/media/release/useMediaRelease'
import { registerCommunityTabCapture } from '#/navigation/communityProfileHandoff'
import { PagedItems } from '#/ui/lists/PagedItems'
import type { CommunityPaneProps, CommunityPrimaryTab } from '../communityTabs'
import { useOpenCommunityMediaViewer } from '../useOpenCommunityMediaViewer'
import { usePostActions } from '../usePostActions'
import { DiscoverFeedList } from './DiscoverFeedList'
import { discoverFeeds, discoverSecondaryTabs } from './discoverFeeds'
import { readDiscoverHandoff, type DiscoverTabHandoff } from './discoverHandoff'
import { useDiscoverFeed } from './useDiscoverFeed'
import styles from './CommunityDiscoverTab.module.css'

interface Props extends CommunityPaneProps {
  onTabChange: (tab: CommunityPrimaryTab) => void
}

/** What is new and liked in the community, post by post. */
export default function CommunityDiscoverTab({ locale, initialHandoff }: Props) {
  const t = useTexts('community.discovery', locale)
  const [before] = useState(() => readDiscoverHandoff(initialHandoff))
  const { tab, setTab, list } = useDiscoverFeed(before)
  const { items } = list
  useReleaseVideosWhenTabChanges(tab)

  const actions = usePostActions(list.setItems)
  const { openPost } = useOpenCommunityMediaViewer(locale)
  const open = (postId: string, options?: { focusComments?: boolean }) => {
    const post = items.find((item) => idOf(item) === postId)
    if (!post) return
    const source = discoverFeeds[tab].viewerSource
    openPost(post, { ...options, source, backTo: localePath(locale, '/community') })
  }

  const capture = (): DiscoverTabHandoff => ({
    secondaryTab: tab,
    feedItems: items,
    currentPage: list.nextPage - 1,
    hasMore: list.hasMore,
    sideRailFollowOverrides: {},
    feedReady: items.length > 0 || !(list.loading || list.error),
  })

  // Anew with every change: it gives what is shown now.
  useEffect(() => registerCommunityTabCapture('discover', capture))

  // The cards keep their handler, or every change of the list would draw them all anew.
  const latest = useRef(open)
  useLayoutEffect(() => {
    latest.current = open
  })
  const onOpenItem = useCallback<typeof open>((...post) => latest.current(...post), [])

  return (
    <div className={styles.pane}>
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
        <DiscoverFeedList items={items} locale={locale} onOpenItem={onOpenItem} {...actions} />
      </PagedItems>
    </div>
  )
}
