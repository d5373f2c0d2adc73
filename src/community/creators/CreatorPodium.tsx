import { Crown, Gem } from 'lucide-react'
import { useTexts } from '#/core/language/texts'
import { UserAvatar } from '#/ui/people/UserAvatar'
import { onRank, type CreatorRankRow } from './creatorRanking'
import styles from './CreatorPodium.module.css'

interface Props {
  locale: string
  rows: CreatorRankRow[]
  prizes: string[]
  onOpen: (id: string) => void
}

/** The three best, the first in the middle. A place that nobody has taken stands empty. */
export function CreatorPodium({ locale, rows, prizes, onOpen }: Props) {
  const t = useTexts('community.creator', locale)
  return (
    <div className={styles.podium}>
      {[2, 1, 3].map((rank) => {
        const row = onRank(rows, rank)
        const prize = row ? prizes[rank - 1] : '-'
        return (
          <div key={rank} className={`${styles.place} ${row ? '' : styles.free}`} data-rank={rank}>
            <Crown size={28} aria-hidden fill="currentColor" className={styles.crown} />
            <div className={styles.ring}>
              {row ? (
                <button
                  type="button"
                  className={styles.face}
                  aria-label={row.name}
                  onClick={() => onOpen(row.id)}
                >
                  <UserAvatar src={row.avatar} name={row.name} alt="" className={styles.picture} />
                </button>
              ) : (
                <span className={styles.face} />
              )}
              <span className={styles.badge}>{rank}</span>
            </div>
            <bdi className={styles.name}>{row ? row.name : t('noPodiumCreator')}</bdi>
            {prize && (
              <span className={styles.prize}>
                <Gem size={12} aria-hidden />
                {prize}
              </span>
            )}
          </div>
        )
      })}
    </div>
  )
}
