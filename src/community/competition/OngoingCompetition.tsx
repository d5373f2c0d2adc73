import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import type { PagedList } from '#/core/requests/usePagedList'
import type { CompetitionEntry } from '#/data/posts/postTypes'
import { PagedItems } from '#/ui/lists/PagedItems'
import { ScreenState } from '#/ui/states/ScreenState'
import { CompetitionEntries } from './CompetitionEntries'
import { PastCompetitionCard } from './PastCompetitionCard'
import type { Competitions } from './useCompetitions'
import styles from './CommunityCompetitionTab.module.css'

interface Props {
  locale: string
  competitions: Competitions
  entries: PagedList<CompetitionEntry>
}

/** The entries of the competition that runs now, and the competitions before it. */
export function OngoingCompetition({ locale, competitions, entries }: Props) {
  const t = useTexts('community.competition', locale)
  const { list, featured, past } = competitions
  const competitionId = idOf(featured)
  const texts = {
    loadMoreText: t('loading'),
    failedText: t('errors.fetchCompetitionFailed'),
  }
  // One state for the whole pane: without the competition nothing else can be asked for.
  if (!featured && (list.loading || list.error)) {
    return <PagedItems list={list} locale={locale} {...texts} children={null} />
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
        {...texts}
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
