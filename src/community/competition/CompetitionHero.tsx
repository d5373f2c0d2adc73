import { Gift } from 'lucide-react'
import type { ReactNode } from 'react'
import { localePath } from '#/core/language/locale'
import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import type { Competition } from '#/data/posts/postTypes'
import { AppNavLink } from '#/navigation/AppNavLink'
import { KvSpin } from '#/ui/states/KvSpin'
import { CompetitionCoverPicture } from './CompetitionCoverPicture'
import {
  competitionProgressPercent,
  daysLeft,
  deadlineDate,
  totalPrize,
} from './competitionFigures'
import { CompetitionProgress, HotBadge } from './CompetitionProgress'
import styles from './CompetitionHero.module.css'

interface Props {
  locale: string
  competition: Competition
}

/** The competition that runs now: what it is about, how long it goes on, what can be won. */
export function CompetitionHero({ locale, competition }: Props) {
  const t = useTexts('community.competition', locale)
  const { title, description, participantCount } = competition
  const percent = competitionProgressPercent(competition)
  return (
    <section>
      <div className={styles.cover}>
        <CompetitionCoverPicture competition={competition} className={styles.picture} />
      </div>
      <h2 className={styles.title}>
        {title} <HotBadge locale={locale} />
      </h2>
      {description && <p className={styles.description}>{description}</p>}
      <CompetitionProgress locale={locale} percent={percent} deadline={deadlineDate(competition)} />
      <div className={styles.figures}>
        <Figure name={t('totalPrize')}>
          <img src="/images/recharge-coin.webp" alt="" width={15} height={15} />
          {totalPrize(competition)?.toLocaleString() ?? '-'}
        </Figure>
        <Figure name={t('participantsLabel')}>{participantCount ?? 0}</Figure>
        <Figure name={t('remainingTime')}>
          {t('daysLeft', { days: daysLeft(competition) ?? '-' })}
        </Figure>
        <AppNavLink
          href={localePath(
            locale,
            `/community/reward-rules?id=${encodeURIComponent(idOf(competition))}`,
          )}
          className={styles.rules}
        >
          <span className={styles.gift}>
            <Gift size={18} aria-hidden />
          </span>
          {t('rewardRules')}
        </AppNavLink>
      </div>
    </section>
  )
}

const Figure = ({ name, children }: { name: string; children: ReactNode }) => (
  <p className={styles.figure}>
    <span className={styles.value}>{children}</span>
    {name}
  </p>
)

/** Keeps its room while nobody knows the competition yet: nothing below moves when it comes. */
export const CompetitionHeroPlace = () => (
  <div className={styles.place}>
    <div className={styles.cover}>
      <KvSpin size={32} />
    </div>
  </div>
)
