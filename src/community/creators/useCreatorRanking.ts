import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { failure } from '#/core/http/apiResponse'
import { useCurrentUserId } from '#/core/session/currentUser'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { useTexts } from '#/core/language/texts'
import { unlessChanged } from '#/core/requests/optimistic'
import { usePagedList } from '#/core/requests/usePagedList'
import { getCreatorsLeaderboard } from '#/data/creators/creatorApi'
import { toggleFollow, useFollowChanges } from '#/data/users/followMarks'
import { registerCommunityTabCapture } from '#/navigation/handoff/communityProfileHandoff'
import { readCreatorHandoff, type CreatorTabHandoff, type RankMode } from './creatorHandoff'
import { readRanking, rowKey, weekBefore, type CreatorRankRow } from './creatorRanking'
import { useCreatorPrizes } from './useCreatorPrizes'

/** The ranking of the week that begins on `weekStart`; "" is this week, null one not known yet. */
function useRankedWeek(
  locale: string,
  weekStart: string | null,
  before: CreatorTabHandoff | null | undefined,
  mode: RankMode,
) {
  const t = useTexts('community.creator', locale)
  const [startAt, setStartAt] = useState(before?.firstCurrentPeriodStartAt ?? '')
  const [period, setPeriod] = useState(before?.rankingPeriodMap[mode] ?? '')

  const error = before?.rankingMetaMap[mode]?.error
  const list = usePagedList<CreatorRankRow>(
    async ({ page, size, signal }) => {
      const query = { page, size, weekStart: weekStart || undefined }
      const answer = await unlessChanged(() => getCreatorsLeaderboard(query))
      if (!answer.success || signal.aborted) return { ...answer, data: null }
      const ranking = readRanking(answer.data, (id) => t('userFallback', { id }))
      if (!ranking) return failure(500, '')
      setStartAt(ranking.startAt)
      if (ranking.period) setPeriod(ranking.period)
      return { ...answer, data: ranking.rows }
    },
    weekStart,
    {
      size: 30,
      idOf: rowKey,
      hasMore: () => false,
      saved: before && {
        items: mode === 'current' ? before.currentCreators : before.previousCreators,
        hasMore: false,
        error: error ? failure(500, error).error : null,
      },
    },
  )
  return { ...list, startAt, period }
}

/** This week's and last week's ranking with the prizes, as they were left if `payload` tells. */
export function useCreatorRanking(locale: string, payload: unknown) {
  const t = useTexts('community.creator', locale)
  const [before] = useState(() => readCreatorHandoff(payload))
  const [mode, setMode] = useState<RankMode>(before?.rankMode ?? 'current')
  const [wantsPrevious, setWantsPrevious] = useState(
    before?.previousRankLoaded === true || mode === 'previous',
  )

  const known = before?.currentReady ? before : null
  const current = useRankedWeek(locale, '', known, 'current')
  const lastWeek = weekBefore(current.startAt)
  const previous = useRankedWeek(
    locale,
    (wantsPrevious && lastWeek) || null,
    known?.previousRankLoaded ? known : null,
    'previous',
  )
  useFollowChanges((id, isFollowing) => {
    for (const week of [current, previous]) {
      week.setItems((rows) => rows.map((row) => (row.id === id ? { ...row, isFollowing } : row)))
    }
  }, known?.savedAt)
  const shown = mode === 'current' ? current : previous
  const isRanked = shown.items.length > 0
  const { prizes, isWaiting } = useCreatorPrizes(
    isRanked,
    before?.prizesReady ? before.prizeRewards : null,
  )

  // Whom one follows depends on who one is.
  const viewerId = useCurrentUserId()
  const loadedFor = useRef(known?.marksOf ?? viewerId)
  const refresh = useEffectEvent(() => {
    // A ranking that has failed is asked for again anyway.
    if (!current.error) void current.refresh()
    if (wantsPrevious && lastWeek && !previous.error) void previous.refresh()
  })
  useEffect(() => {
    if (loadedFor.current === viewerId) return
    loadedFor.current = viewerId
    refresh()
  }, [viewerId])

  const capture = useEffectEvent((): CreatorTabHandoff => {
    const stateOf = ({ error }: typeof current) => ({
      loading: false,
      error: error && (error.message || t('fetchDataFailed')),
    })
    return {
      savedAt: Date.now(),
      marksOf: viewerId,
      rankMode: mode,
      currentCreators: current.items,
      previousCreators: previous.items,
      rankingMetaMap: { current: stateOf(current), previous: stateOf(previous) },
      rankingPeriodMap: { current: current.period, previous: previous.period },
      prizeRewards: prizes,
      firstCurrentPeriodStartAt: current.startAt || null,
      previousRankLoaded: wantsPrevious && !previous.loading,
      currentReady: !current.loading,
      prizesReady: !isWaiting,
    }
  })
  useEffect(() => registerCommunityTabCapture('creator', () => capture()), [])

  /** Why last week cannot be asked for: its days are counted from this week's. */
  const unknownWeek = () => {
    if (mode === 'current' || lastWeek) return ''
    return t(current.startAt ? 'invalidCurrentPeriod' : 'previousUnavailable')
  }
  const problem = unknownWeek() || (shown.error && (shown.error.message || t('fetchDataFailed')))

  return {
    mode,
    switchMode() {
      setMode(mode === 'current' ? 'previous' : 'current')
      setWantsPrevious(true)
    },
    rows: isWaiting ? [] : shown.items,
    period: shown.period,
    loading: (shown.loading || (isRanked && isWaiting)) && !problem,
    problem,
    retry() {
      if (!unknownWeek()) void shown.reload()
      else if (!current.loading) void current.reload()
    },
    prizes,

    /** Shown at once in both weeks, and taken back without a word when the server refuses. */
    toggleFollow({ id, isFollowing }: CreatorRankRow) {
      if (mayMarkPosts()) void toggleFollow(id, isFollowing)
    },
  }
}
