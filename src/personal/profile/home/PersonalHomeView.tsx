/*
 * Lays out the signed-in user's page as one scrolling column whose lower part changes with the
 * active tab. The tab picks which pane function runs, and the scroller is handed to that pane as
 * its root. Choosing a favourite fills opened, which feeds the viewer and makes the column inert
 * until opened is null again.
 */
import { useRef } from 'react'
import { useOpened } from '#/navigation/handoff/useOpened'
import { FavoritesTab } from '../tabs/FavoritesTab'
import { FavoriteViewer, type OpenedFavorite } from '../tabs/FavoriteViewer'
import { HistoryTab } from '../tabs/HistoryTab'
import { WorksTab } from '../tabs/WorksTab'
import { OwnProfileHeader } from './OwnProfileHeader'
import { OwnQuickActions } from './OwnQuickActions'
import { PersonalOffers } from './PersonalOffers'
import { PersonalTabStrip } from './PersonalTabStrip'
import { usePersonalLists } from './usePersonalLists'
import { usePersonalTabState } from './usePersonalTabState'
import styles from './PersonalViews.module.css'

/** The signed-in user's personal page. */
export function PersonalHomeView() {
  const { activeTab, setActiveTab, viewerBackTo } = usePersonalTabState()
  const scroller = useRef<HTMLDivElement>(null)
  const [opened, setOpened, keptAt] = useOpened<OpenedFavorite>('opened favourite')

  const { works, favorites, history } = usePersonalLists(activeTab)

  const common = { viewerBackTo, rootRef: scroller }
  // These are functions and not elements, so only the active tab's pane is built.
  const panes = {
    works: () => <WorksTab list={works} {...common} />,
    favorites: () => <FavoritesTab list={favorites} {...common} onOpenWork={setOpened} />,
    history: () => <HistoryTab list={history} rootRef={scroller} />,
  }
  // The viewer stands outside the scroller because anything inside an inert element cannot be
  // used. The key on the pane makes React mount it afresh when the tab changes.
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
      <FavoriteViewer opened={opened} onChange={setOpened} keptAt={keptAt} />
    </>
  )
}
