import { Eye, Gem, Image } from 'lucide-react'
import { useIsSending } from '#/core/requests/optimistic'
import { useTexts } from '#/core/language/texts'
import { followKey } from '#/data/users/followMarks'
import { UserAvatar } from '#/ui/people/UserAvatar'
import { FollowButton } from '../FollowButton'
import type { CreatorRankRow } from './creatorRanking'
import styles from './CreatorRankListRow.module.css'

interface Props {
  locale: string
  row: CreatorRankRow
  prize?: string
  isOwn: boolean
  onOpen: (id: string) => void
  onFollow: (row: CreatorRankRow) => void
}

export function CreatorRankListRow({ locale, row, prize, isOwn, onOpen, onFollow }: Props) {
  const t = useTexts('community.creator', locale)
  const isPending = useIsSending(followKey(row.id))
  return (
    <li className={styles.row}>
      <span className={styles.rank}>{row.rank}</span>
      <button
        type="button"
        className={styles.face}
        aria-label={row.name}
        disabled={isOwn || !row.id}
        onClick={() => onOpen(row.id)}
      >
        <UserAvatar src={row.avatar} name={row.name} alt="" loading="lazy" />
      </button>
      <bdi className={styles.name}>{row.name}</bdi>
      <div className={styles.lines}>
        {prize && (
          <span className={styles.prize}>
            <Gem size={12} aria-hidden />
            {t('rewardPoints', { points: prize })}
          </span>
        )}
        <span className={styles.handle}>{row.description}</span>
        <span className={styles.figures}>
          <span>
            <i className={styles.flame} />
            {row.growthScore}
          </span>
          <span>
            <Image size={14} aria-hidden />
            {row.works}
          </span>
          <span>
            <Eye size={14} aria-hidden />
            {row.views}
          </span>
        </span>
      </div>
      {!isOwn && row.id && (
        <span className={styles.follow}>
          <FollowButton
            isFollowing={row.isFollowing}
            labels={{
              follow: isPending ? '…' : `+ ${t('follow')}`,
              following: isPending ? '…' : `✓ ${t('following')}`,
            }}
            name={row.name}
            isPending={isPending}
            onClick={() => onFollow(row)}
          />
        </span>
      )}
    </li>
  )
}
