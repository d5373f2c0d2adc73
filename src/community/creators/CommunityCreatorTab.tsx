import { CircleArrowUp, Gift } from 'lucide-react'
import { localePath } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useReleaseVideosWhenTabChanges } from '#/media/release/useMediaRelease'
import { AppNavLink } from '#/navigation/AppNavLink'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import { ScreenState } from '#/ui/states/ScreenState'
import type { CommunityPaneProps } from '../communityTabs'
import { CreatorPodium } from './CreatorPodium'
import { CreatorRankListRow } from './CreatorRankListRow'
import { rowKey } from './creatorRanking'
import { useCreatorRanking } from './useCreatorRanking'
import styles from './CommunityCreatorTab.module.css'

/** Whose works have won the most hearts this week, and in the week before. */
export default function CommunityCreatorTab({ locale, initialHandoff }: CommunityPaneProps) {
  const t = useTexts('community.creator', locale)
  const ranking = useCreatorRanking(locale, initialHandoff)
  const { mode, rows, loading, problem, prizes } = ranking
  useReleaseVideosWhenTabChanges(mode)
  const viewerId = useCurrentUserId()
  const openProfile = useOpenUserProfile()

  const status = () => {
    if (loading) return <ScreenState is="loading" locale={locale} text={t('loading')} />
    if (rows.length) return null
    if (!problem) return <ScreenState is="empty" locale={locale} text={t('rankingEmpty')} />
    const text = `${t('loadFailed')}\n${problem}`
    return <ScreenState is="error" locale={locale} text={text} onRetry={ranking.retry} />
  }

  return (
    <div className={styles.pane}>
      <div className={styles.top}>
        <p className={styles.period}>{ranking.period || (loading ? '…' : '—')}</p>
        <AppNavLink
          href={localePath(locale, '/community/reward-rules?source=creator')}
          className={styles.rules}
        >
          <span className={styles.gift}>
            <Gift size={20} aria-hidden />
          </span>
          {t('rewardRules')}
        </AppNavLink>
        <button type="button" className={styles.mode} onClick={ranking.switchMode}>
          <CircleArrowUp
            size={16}
            aria-hidden
            className={`${styles.arrow} ${mode === 'previous' ? styles.turned : ''}`}
          />
          {t(mode === 'current' ? 'previousRanking' : 'currentRanking')}
        </button>
      </div>
      <CreatorPodium locale={locale} rows={rows} prizes={prizes} onOpen={openProfile} />
      {rows.length > 0 && (
        <ol key={mode} className={styles.list}>
          {rows.slice(0, 30).map((row) => (
            <CreatorRankListRow
              key={rowKey(row)}
              locale={locale}
              row={row}
              prize={prizes[row.rank - 1]}
              isOwn={row.id === viewerId}
              onOpen={openProfile}
              onFollow={ranking.toggleFollow}
            />
          ))}
        </ol>
      )}
      {status()}
    </div>
  )
}
