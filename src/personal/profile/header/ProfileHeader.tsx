import { ChevronLeft } from 'lucide-react'
import type { ReactNode } from 'react'
import styles from './ProfileHeader.module.css'

export interface ProfileStat {
  /** Names the figure and tells it from the others. */
  label: string
  value: string
  onClick?: () => void
}

interface Props {
  /** The person's picture; the header gives it its size. */
  picture: ReactNode
  nickname: string
  displayIdText: string
  bio?: string
  bioFallback: string
  stats: ProfileStat[]
  /** 3, or 4 for everything else. */
  statsGridCols?: number
  /** What a press on picture and name does. */
  onPress?: () => void
  /** One control at the end of the row. */
  actionSlot?: ReactNode
  /** Without it there is no back button. */
  onBack?: () => void
  backAriaLabel?: string
}

/** The top of a person's page. */
export function ProfileHeader({
  picture,
  nickname,
  displayIdText,
  bio,
  bioFallback,
  stats,
  statsGridCols = 4,
  onPress,
  actionSlot,
  onBack,
  backAriaLabel = 'Back',
}: Props) {
  return (
    <section className={styles.header}>
      <img src="/images/personal/profile-bg.webp" alt="" className={styles.ground} />
      {onBack && (
        <button type="button" className={styles.back} aria-label={backAriaLabel} onClick={onBack}>
          <ChevronLeft size={20} aria-hidden />
        </button>
      )}
      <div className={styles.person}>
        <div className={styles.who}>
          {picture}
          <div className={styles.names}>
            <h1 className={styles.name}>
              {onPress ? (
                <button type="button" className={styles.press} onClick={onPress}>
                  {nickname}
                </button>
              ) : (
                nickname
              )}
            </h1>
            <p className={styles.id}>{displayIdText}</p>
          </div>
        </div>
        {actionSlot}
      </div>
      <p className={styles.bio}>{bio || bioFallback}</p>
      <div className={`${styles.stats} ${statsGridCols === 3 ? styles.three : ''}`}>
        {stats.map(({ label, value, onClick }) => (
          <button
            key={label}
            type="button"
            className={styles.stat}
            disabled={!onClick}
            onClick={onClick}
          >
            <strong>{value}</strong>
            <span>{label}</span>
          </button>
        ))}
      </div>
    </section>
  )
}
