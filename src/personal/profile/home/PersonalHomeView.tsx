import { useCallback, useRef, useState } from 'react'
import { useLocale } from '#/core/language/locale'
import { useUserStore } from '#/core/session/useUserStore'
import { getAiGenerationHistory } from '#/data/generations/aiGenerationApi'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { usePostMarks } from '#/data/posts/postMarks'
import type { CommunityPost } from '#/data/posts/postTypes'
import { userProfileApi } from '#/data/users/userProfileApi'
import { FavoritesTab } from '../tabs/FavoritesTab'
import { FavoriteViewer, type OpenedFavorite } from '../tabs/FavoriteViewer'
import { HistoryTab } from '../tabs/HistoryTab'
import { isLetGo, readMixedFavorite, type MixedFavoriteItem } from '../tabs/mixedFavorites'
import { usePersonalList } from '../tabs/usePersonalList'
import { WorksTab } from '../tabs/WorksTab'
import { OwnProfileHeader } from './OwnProfileHeader'
import { OwnQuickActions } from './OwnQuickActions'
import { PersonalOffers } from './PersonalOffers'
import { PersonalTabStrip } from './PersonalTabStrip'
import { usePersonalTabState } from './usePersonalTabState'
import styles from './PersonalViews.module.css'

/** The personal page of whoever is signed in. */
export function PersonalHomeView() {
  const locale = useLocale()
  const { activeTab, setActiveTab, viewerBackTo } = usePersonalTabState()
  const scroller = useRef<HTMLDivElement>(null)
  const [opened, setOpened] = useState<OpenedFavorite | null>(null)
  const closeViewer = useCallback(() => setOpened(null), [])

  const works = usePersonalList<CommunityPost>(
    ({ page, size, signal }) => userProfileApi.myPosts({ page, size }, { signal }),
    'works',
    activeTab,
  )
  const favorites = usePersonalList<MixedFavoriteItem>(
    async ({ page, size, signal }) => {
      const answer = await userProfileApi.mixedFavorites({ page, size }, { signal })
      const entries = answer.data ?? []
      return { ...answer, data: entries.flatMap((entry) => readMixedFavorite(entry, locale)) }
    },
    'favorites',
    activeTab,
    { isGone: isLetGo },
  )
  const history = usePersonalList<AiGeneration>(
    ({ page, size }) => getAiGenerationHistory({ status: 'completed', page, size }),
    'history',
    activeTab,
    // What has been made since has cost coins.
    { version: useUserStore((session) => session.creditsBalance) },
  )
  usePostMarks(works.setItems, works.keptAt)
  usePostMarks(favorites.setItems, favorites.keptAt)

  const common = { viewerBackTo, rootRef: scroller }
  const panes = {
    works: () => <WorksTab list={works} {...common} />,
    favorites: () => <FavoritesTab list={favorites} {...common} onOpenWork={setOpened} />,
    history: () => <HistoryTab list={history} rootRef={scroller} />,
  }
  return (
    <>
      <div ref={scroller} className={`${styles.view} overflow-y-auto`} inert={opened !== null}>
        <OwnProfileHeader />
        <OwnQuickActions />
        <PersonalOffers />
        <PersonalTabStrip active={activeTab} onChoose={setActiveTab} />
        <div key={activeTab} className={styles.pane}>
          {panes[activeTab]()}
        </div>
      </div>
      <FavoriteViewer opened={opened} onClose={closeViewer} />
    </>
  )
}
