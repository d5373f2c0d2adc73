import { useEffect, useState } from 'react'
import { getCreatorsLeaderboardGrowthPrizeTiers } from '#/data/creators/creatorApi'
import { useKeptAnswer } from '../useKeptAnswer'
import { prizeTexts } from './creatorRanking'

const LONGEST_WAIT_MS = 2000

/**
 * The prize of each rank. A ranking that is there waits for them, since they would move it under the
 * finger: those that take too long are left out. `kept` are those that the pane was left with.
 */
export function useCreatorPrizes(isRanked: boolean, kept: string[] | null) {
  const { data, loading } = useKeptAnswer(
    async () => {
      const answer = await getCreatorsLeaderboardGrowthPrizeTiers()
      return { ...answer, data: prizeTexts(answer.data) }
    },
    'prizes',
    kept,
  )
  const [isTooLate, setTooLate] = useState(false)
  const isWaiting = loading && !isTooLate
  useEffect(() => {
    if (!isRanked || !isWaiting) return
    const timer = setTimeout(setTooLate, LONGEST_WAIT_MS, true)
    return () => clearTimeout(timer)
  }, [isRanked, isWaiting])
  return { prizes: (!isTooLate && data) || [], isWaiting }
}
