import { useRef, useState } from 'react'
import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import { useReleaseVideosWhenTabChanges } from '#/media/release/useMediaRelease'
import { usePublishEntry } from '#/navigation/usePublishEntry'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { JoinBar } from '../JoinBar'
import { useScrolledPast } from '../useScrolledPast'
import { isJoinable } from './competitionFigures'
import { CompetitionHero, CompetitionHeroPlace } from './CompetitionHero'
import { MyEntries } from './MyEntries'
import { OngoingCompetition } from './OngoingCompetition'
import { useCompetitionEntries, useCompetitions, useMyEntries } from './useCompetitions'
import subTab from '../subTab.module.css'
import styles from './CommunityCompetitionTab.module.css'

/** The competition that runs now with its entries, the past ones, and what one has entered oneself. */
export default function CommunityCompetitionTab({ locale }: { locale: string }) {
  const t = useTexts('community.competition', locale)
  const [tab, setTab] = useState('ongoing')
  const [hasSeenMine, setHasSeenMine] = useState(false)
  useReleaseVideosWhenTabChanges(tab)

  const competitions = useCompetitions()
  const { list, featured } = competitions
  const competitionId = idOf(featured)
  const entries = useCompetitionEntries(competitionId)
  const mine = useMyEntries(competitionId, hasSeenMine)

  const publish = usePublishEntry(locale)
  const mark = useRef<HTMLDivElement>(null)
  const isPastHero = useScrolledPast(mark)
  const joinable = featured && isJoinable(featured)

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
        activeTabClassName={subTab.active}
      />
      {tab === 'my' ? (
        <MyEntries locale={locale} competitions={competitions} mine={mine} />
      ) : (
        <OngoingCompetition locale={locale} competitions={competitions} entries={entries} />
      )}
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
