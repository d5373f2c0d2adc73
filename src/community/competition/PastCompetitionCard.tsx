import { useTexts } from '#/core/language/texts'
import type { Competition } from '#/data/posts/postTypes'
import { CompetitionCoverPicture } from './CompetitionCoverPicture'
import { deadlineDate } from './competitionFigures'
import { CompetitionProgress, HotBadge } from './CompetitionProgress'
import styles from './PastCompetitionCard.module.css'

export function PastCompetitionCard({
  locale,
  competition,
}: {
  locale: string
  competition: Competition
}) {
  const t = useTexts('community.competition', locale)
  const { title, description, participantCount } = competition
  return (
    <article className={styles.card}>
      <CompetitionCoverPicture
        competition={competition}
        loading="lazy"
        className={styles.picture}
      />
      <div className={styles.words}>
        <HotBadge locale={locale} />
        <h3 className={styles.title}>{title}</h3>
        <p className={styles.description}>
          {description || t('participants', { count: (participantCount ?? 0).toLocaleString() })}
        </p>
        <CompetitionProgress locale={locale} percent={100} deadline={deadlineDate(competition)} />
      </div>
    </article>
  )
}
