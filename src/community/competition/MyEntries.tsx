import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import { ScreenState } from '#/ui/states/ScreenState'
import { CompetitionEntries } from './CompetitionEntries'
import type { Competitions, useMyEntries } from './useCompetitions'
import styles from './CommunityCompetitionTab.module.css'

interface Props {
  locale: string
  competitions: Competitions
  mine: ReturnType<typeof useMyEntries>
}

/** What the signed-in person has entered, now and before. */
export function MyEntries({ locale, competitions: { list, featured }, mine }: Props) {
  const t = useTexts('community.competition', locale)
  const competitionId = idOf(featured)
  return (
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
}
