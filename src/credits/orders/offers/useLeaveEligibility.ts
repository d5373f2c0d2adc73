import { useCallback, useEffect, useRef } from 'react'
import { inTime } from '#/core/requests/inTime'
import { shareWhileRunning } from '#/core/requests/shareWhileRunning'
import { getRechargeRetentionEligibility } from '#/data/credits/rechargeApi'
import { hadLeaveOffer } from './leaveOffer'

/** Nobody waits longer at the door for an answer. */
const PATIENCE_MS = 3000

const ask = shareWhileRunning((_userId: string, packageId: string) =>
  getRechargeRetentionEligibility({ scenario: 'leave', packageId }),
)

/** Asks ahead of time whether this person may have an offer when leaving the shop. */
export function useLeaveEligibility(userId: string, packageId: string | undefined) {
  /** Holds for all packages. A question that failed is asked again. */
  const known = useRef<{ userId: string; isEligible: boolean } | null>(null)

  const isEligible = useCallback(async () => {
    if (!userId || !packageId) return false
    if (known.current?.userId === userId) return known.current.isEligible
    const answer = ask(userId, packageId).then(({ success, data }) => {
      const isEligible = data?.eligible === true
      if (success && data) known.current = { userId, isEligible }
      return success && isEligible
    })
    return inTime(answer, PATIENCE_MS, false)
  }, [userId, packageId])

  useEffect(() => {
    if (userId && !hadLeaveOffer(userId)) void isEligible()
  }, [userId, isEligible])
  return isEligible
}
