import { useRef, useState } from 'react'
import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/texts'
import { useReleaseVideosWhenTabChanges } from '#/media/release/useMediaRelease'
import { usePublishEntry } from '#/navigation/usePublishEntry'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { PagedItems } from '#/ui/lists/PagedItems'
import { ScreenState } from '#/ui/states/ScreenState'
import { JoinBar } from '../JoinBar'
import { useScrolledPast } from '../useScrolledPast'
import { CompetitionEntries } from './CompetitionEntries'
import { isJoinable } from './competitionFigures'
import { CompetitionHero, CompetitionHeroPlace } from './CompetitionHero'
import { PastCompetitionCard } from './PastCompetitionCard'
import { useCompetitionEntries, useCompetitions, useMyEntries } from './useCompetitions'
import styles from './CommunityCompetitionTab.module.css'

/** The competition that runs now with its entries, the past ones, and what one has entered oneself. */
export default function CommunityCompetitionTab({ locale }: { locale: string }) {
  const t = useTexts('community.competition', locale)
  const [tab, setTab] = useState('ongoing')
  const [hasSeenMine, setHasSeenMine] = useState(false)
  useReleaseVideosWhenTabChanges(tab)

  const { list, featured, past } = useCompetitions()
  const competitionId = idOf(featured)
  const entries = useCompetitionEntries(competitionId)
  const mine = useMyEntries(competitionId, hasSeenMine)

  const publish = usePublishEntry(locale)
  const mark = useRef<HTMLDivElement>(null)
  const isPastHero = useScrolledPast(mark)
  const joinable = featured && isJoinable(featured)

  const ongoing = () => {
    if (!featured) {
      // One state for the whole pane: with no competition there is nothing else to show.
      return <PagedItems list={list} locale={locale} empty={t('noEntries')} children={null} />
    }
    return (
      <>
        {competitionId ? (
          <CompetitionEntries
            locale={locale}
            list={entries}
            source="competition-entries"
            competitionId={competitionId}
            empty={t('noEntries')}
          />
        ) : (
          <ScreenState is="empty" locale={locale} text={t('noEntries')} />
        )}
        <h2 className={styles.heading}>{t('pastReview')}</h2>
        <PagedItems
          list={list}
          count={past.length}
          locale={locale}
          empty={t('noPastCompetitions')}
          loadMoreText={t('loading')}
          moreButton="加载更多"
          noMoreText="没有更多了"
        >
          <div className={styles.past}>
            {past.map((competition) => (
              <PastCompetitionCard
                key={idOf(competition)}
                locale={locale}
                competition={competition}
              />
            ))}
          </div>
        </PagedItems>
      </>
    )
  }

  const my = () => (
    <>
      <h2 className={styles.heading}>{t('myCurrentEntries')}</h2>
      {mine.isGuest ? (
        <ScreenState is="signed-out" locale={locale} text={t('noMyEntries')} />
      ) : !list.loading && !competitionId ? (
        <ScreenState is="empty" locale={locale} text={t('noMyEntries')} />
      ) : (
        <CompetitionEntries
          locale={locale}
          list={mine.current}
          source="competition-my-current"
          competitionId={competitionId}
          competitionOf={(entry) =>
            entry.competitionTitle || entry.competitionName || featured?.title || ''
          }
          empty={t('noMyEntries')}
        />
      )}
      <h2 className={styles.heading}>{t('myPastEntries')}</h2>
      {mine.isGuest ? (
        <p className={styles.none}>{t('noMyPastEntries')}</p>
      ) : (
        <CompetitionEntries
          locale={locale}
          list={mine.past}
          source="competition-my-past"
          competitionOf={(entry) =>
            entry.competitionTitle || entry.competitionName || t('myPastEntries')
          }
          empty={t('noMyPastEntries')}
        />
      )}
    </>
  )

  return (
    <div className={styles.pane}>
      {featured ? (
        <CompetitionHero locale={locale} competition={featured} />
      ) : (
        list.loading && <CompetitionHeroPlace />
      )}
      <div ref={mark} />
      <SlidingTabBar
        tabs={[
          { id: 'ongoing', label: t('tabs.ongoing') },
          { id: 'my', label: t('tabs.my') },
        ]}
        activeKey={tab}
        onChange={(key) => {
          setTab(key)
          if (key === 'my') setHasSeenMine(true)
        }}
        navClassName={styles.tabs}
      />
      {tab === 'my' ? my() : ongoing()}
      {tab === 'ongoing' && featured && (
        <JoinBar
          shown={isPastHero}
          disabled={!joinable}
          onClick={() => void publish('from=competition')}
        >
          {t(joinable ? 'joinNow' : 'joinEnded')}
        </JoinBar>
      )}
    </div>
  )
}
