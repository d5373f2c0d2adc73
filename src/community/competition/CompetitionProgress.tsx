import { useTexts } from '#/core/language/texts'
import styles from './CompetitionProgress.module.css'

export const HotBadge = ({ locale }: { locale: string }) => (
  <span className={styles.badge}>
    🔥 {useTexts('community.competition', locale)('hotCompetition')}
  </span>
)

interface Props {
  locale: string
  percent: number
  deadline: string
}

export function CompetitionProgress({ locale, percent, deadline }: Props) {
  const t = useTexts('community.competition', locale)
  return (
    <div>
      <div className={styles.track}>
        <div className={styles.done} style={{ width: `${percent.toFixed(1)}%` }} />
      </div>
      <p className={styles.line}>
        <span>{t('collectedPercent', { percent: Math.round(percent) })}</span>
        <span>{t('deadline', { date: deadline })}</span>
      </p>
    </div>
  )
}
